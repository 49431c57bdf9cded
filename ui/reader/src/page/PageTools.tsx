import { ErrorBoundary } from '@velmora/framework/page';
import { Suspense } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { PAGE_TOOLS, type PageToolProps } from './pageTools.table.tsx';

/** The reader's tools for one page. One that fails takes neither the page nor the others with it. */
export function PageTools(props: PageToolProps) {
  const { book } = useBookSession();
  return PAGE_TOOLS.filter(({ fits }) => fits?.(book) ?? true).map(({ name, Tool }) => (
    <ErrorBoundary key={name} fallback={null}>
      <Suspense>
        <Tool {...props} />
      </Suspense>
    </ErrorBoundary>
  ));
}
