import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';

import { bookSearch } from '../search/bookSearch.ts';
import { FRAMES } from './kit/frames.ts';
import { findInPage } from './kit/text/findInPage.ts';
import { pageImages } from './pageImages.ts';
import { customHighlightText } from './pageSelection.ts';

/** Points out the chosen hit of a search on the picture of its page. */
export const FoundText = observer(function FoundText() {
  const { chosen, words, isMarking } = bookSearch;
  const { shownPages } = pageImages;
  useEffect(() => {
    const frame = FRAMES[shownPages.findIndex((id) => id === chosen?.page.id)];
    const view = frame && window[frame.name];
    if (!chosen || !view || !isMarking) return undefined;
    let isWanted = true;
    void view
      .getApp()
      ?.getTextManager()
      .ajaxGetTextPage(0)
      .then((page) => {
        const hit = page && findInPage(page, words)[chosen.order];
        const picture = view.getApp()?.getDocument()?.getPage(0);
        if (!hit || !picture || !isWanted) return;
        const rects = page.getPDFRect(hit.start, hit.count).map((rect) => picture.transRectToPDF(rect));
        customHighlightText(rects, frame.number);
        document.querySelector('.fwr-search-text-highlight')?.scrollIntoView({ block: 'center' });
      });
    return () => {
      isWanted = false;
      customHighlightText([], frame.number);
    };
  }, [chosen, words, isMarking, shownPages]);
  return null;
});
