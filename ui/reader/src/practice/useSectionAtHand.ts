import { getStore } from '@velmora/framework/stores';
import { findEntry, findEntryAt, findPagePlace } from '@velmora/pipeline/assets';

import { useBookSession } from '../book/bookSession.ts';
import { usePanels } from '../parts/usePanels.ts';

/** The id of the section under which the reader is, as services of classes know it. To be called by an observer. */
export function useSectionAtHand(): string {
  const { book, section } = useBookSession();
  const asset = getStore('asset')?.getCurrentAsset(book.details.bookId);
  return (section && asset && findEntryAt(asset.children, section.key)?.id) ?? '';
}

interface Way {
  /** More is to come in the panel. */
  keepsKeys?: boolean;
  /** Finds what is to be seen in the page. */
  selector?: string;
}

/** Where sections begin, by the same ids, and the way there. */
export function useSectionPlaces() {
  const { book, pages, goTo } = useBookSession();
  const panels = usePanels();
  const placeOf = (sectionId: string) => {
    const asset = getStore('asset')?.getCurrentAsset(book.details.bookId);
    const entry = asset && findEntry(asset.children, sectionId);
    return entry && findPagePlace(asset.slates, entry);
  };
  return {
    /** The section's page, if it is on the screen. */
    findPage: (sectionId: string): Document | undefined => {
      const pageId = placeOf(sectionId)?.pageId;
      return pages.find(({ item }) => item.id === pageId)?.document;
    },
    goToSection: (sectionId: string, { keepsKeys = false, selector }: Way = {}) => {
      const place = placeOf(sectionId);
      if (!place) return;
      const reveal = selector ? (page: Document) => page.querySelector(selector) : undefined;
      goTo(place.pageId, { fragment: place.fragment, keepsKeys, reveal });
      if (!keepsKeys) panels.giveWay();
    },
  };
}
