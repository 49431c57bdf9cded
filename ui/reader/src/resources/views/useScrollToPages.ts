import { useEffect } from 'react';

import { usePanelFacts } from './panelContext.ts';
import { handleScroll } from './scrolling.ts';

/** Keeps the entries of the shown pages in view, when they are first listed and as the pages turn. */
export function useScrollToPages(): void {
  const { resources, currentPageId } = usePanelFacts();
  const ids = resources.resourceLevelTab === 'page' ? currentPageId.join('\n') : '';
  useEffect(() => {
    if (ids) handleScroll(ids.split('\n'));
  }, [ids]);
}
