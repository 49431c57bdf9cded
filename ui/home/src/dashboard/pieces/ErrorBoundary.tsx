import { ErrorBoundary as PageErrorBoundary } from '@velmora/framework/page';
import type { ReactNode } from 'react';

/** A piece that fails leaves its place empty, and the others as they are. */
export function ErrorBoundary({ children = null }: { children?: ReactNode }) {
  return (
    <PageErrorBoundary
      fallback={null}
      onFailure={(error, info) => console.error('Component error >', ErrorBoundary, error, info)}
    >
      {children}
    </PageErrorBoundary>
  );
}
