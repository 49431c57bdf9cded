import { Suspense, useDeferredValue } from 'react';

import { ContentIndicatorBoundary } from './ContentIndicatorBoundary.tsx';
import type { PageToolProps } from './pageToolProps.ts';
import { PAGE_TOOLS } from './pageTools.table.tsx';

/** The reader's tools for one page. One that fails takes neither the page nor the others with it. */
export function PageTools(props: PageToolProps) {
  // The page is seen before what works in it is there.
  const isSeen = useDeferredValue(true, false);
  const tools = PAGE_TOOLS.filter(({ comesFirst }) => isSeen || comesFirst);
  return tools.map(({ name, Tool }) => (
    <ContentIndicatorBoundary key={name}>
      <Suspense>
        <Tool {...props} />
      </Suspense>
    </ContentIndicatorBoundary>
  ));
}
