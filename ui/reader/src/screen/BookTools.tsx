import { ErrorBoundary } from '@velmora/framework/page';
import { Suspense } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { BOOK_TOOLS } from './bookTools.table.tsx';

/** One that fails takes neither the book nor the others with it. */
export function BookTools({ hasPage }: { hasPage: boolean }) {
  const { book } = useBookSession();
  const tools = BOOK_TOOLS.filter(
    ({ comesFirst, fits }) => (hasPage || comesFirst) && (fits?.(book) ?? true),
  );
  return tools.map(({ name, Tool }) => (
    <ErrorBoundary key={name} fallback={null}>
      <Suspense>
        <Tool />
      </Suspense>
    </ErrorBoundary>
  ));
}
