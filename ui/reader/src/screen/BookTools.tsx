import { ErrorBoundary } from '@velmora/framework/page';
import { Suspense } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { BOOK_TOOLS } from './bookTools.table.tsx';

/** One that fails takes neither the book nor the others with it. */
export function BookTools() {
  const { book } = useBookSession();
  return BOOK_TOOLS.filter(({ fits }) => fits?.(book) ?? true).map(({ name, Tool }) => (
    <ErrorBoundary key={name} fallback={null}>
      <Suspense>
        <Tool />
      </Suspense>
    </ErrorBoundary>
  ));
}
