import { when } from 'mobx';

import { useBookSession } from '../book/bookSession.ts';
import { usePanels } from '../parts/usePanels.ts';
import { bookSearch, type SearchHit } from './bookSearch.ts';
import { findHit } from './markWords.ts';

/** The ways to the places of the words. */
export function useHits() {
  const { goTo, view } = useBookSession();
  const panels = usePanels();
  const go = (hit: SearchHit, isStep = false) => {
    bookSearch.choose(hit);
    panels.giveWay();
    goTo(hit.page.id, {
      reveal: (page) => findHit(page, bookSearch.words, hit),
      keepsKeys: isStep && panels.isDocked,
    });
  };
  return {
    go,
    step: async (isForward: boolean) => {
      // Whoever types fast asks for the first hit before it is found.
      const { words, isMarking } = bookSearch;
      const find = () => bookSearch.step(isForward, view.pages[0]?.index ?? 0);
      const isClosed = () => isMarking && !bookSearch.isMarking;
      await when(() => !bookSearch.isRunning || isClosed() || find() !== undefined);
      // Other words have been begun meanwhile, or the search has been closed.
      if (bookSearch.words !== words || isClosed()) return;
      const hit = find();
      if (hit) go(hit, true);
    },
  };
}

/** Looks for words that the user has come upon, such as a selection. */
export function useSearchFor(): (words: string) => void {
  const { book } = useBookSession();
  const panels = usePanels();
  return (words) => {
    bookSearch.open(book);
    void bookSearch.look(words);
    panels.show('search');
  };
}
