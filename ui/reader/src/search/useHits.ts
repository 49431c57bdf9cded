import { useBookSession } from '../book/bookSession.ts';
import { usePanels } from '../panels/usePanels.ts';
import { bookSearch, type SearchHit } from './bookSearch.ts';
import { findHit } from './markWords.ts';

/** The ways to the places of the words. */
export function useHits() {
  const { goTo, view } = useBookSession();
  const panels = usePanels();
  const go = (hit: SearchHit) => {
    bookSearch.choose(hit);
    panels.giveWay();
    goTo(hit.page.id, { reveal: (page) => findHit(page, bookSearch.words, hit) });
  };
  return {
    go,
    step: (isForward: boolean) => {
      const hit = bookSearch.step(isForward, view.pages[0]?.index ?? 0);
      if (hit) go(hit);
    },
  };
}
