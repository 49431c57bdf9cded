import { Suspense } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { ContentIndicatorBoundary } from './ContentIndicatorBoundary.tsx';
import { PAGE_TOOLS, type PageToolProps } from './pageTools.table.tsx';

/** The reader's tools for one page. One that fails takes neither the page nor the others with it. */
export function PageTools(props: PageToolProps) {
  const { book } = useBookSession();
  return PAGE_TOOLS.filter(({ fits }) => fits?.(book) ?? true).map(({ name, Tool }) => (
    <ContentIndicatorBoundary key={name}>
      <Suspense>
        <Tool {...props} />
      </Suspense>
    </ContentIndicatorBoundary>
  ));
}
