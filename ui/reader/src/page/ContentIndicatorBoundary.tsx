import { ErrorBoundary } from '@velmora/framework/page';
import type { ReactNode } from 'react';

/** Around each of the reader's additions to a page: one that fails is left out, and the page stays. */
export function ContentIndicatorBoundary({ children }: { children?: ReactNode }) {
  return (
    <ErrorBoundary
      fallback={null}
      onFailure={(error, { componentStack }) => console.error('content Indicator >', componentStack, error)}
    >
      {children}
    </ErrorBoundary>
  );
}
