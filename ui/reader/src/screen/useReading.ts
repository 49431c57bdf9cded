import useMediaQuery from '@mui/material/useMediaQuery';
import { noteReading } from '@velmora/framework/books';
import { getMainProcess } from '@velmora/framework/connection';
import { getStore } from '@velmora/framework/stores';
import { findEntryAt } from '@velmora/pipeline/assets';
import { useEffect, useMemo, useRef, useState } from 'react';

import { createLinkFinder, describeOutlyingPage } from '../book/bookLinks.ts';
import type { BookSession, OpenPage, Spot } from '../book/bookSession.ts';
import { findChapter, listChapters } from '../book/chapters.ts';
import { type ContentsEntry, createContents, findCurrentEntry, listEntries } from '../book/contents.ts';
import { hasFixedPages, isFixedBook, type OpenBook } from '../book/openBook.ts';
import { usePageNames } from '../book/pageNames.ts';
import { createViews, type PageView } from '../book/pageViews.ts';
import { isPassed, readPlace, type ReadingPlace, reveal, type Scroller } from '../book/readingPlace.ts';
import { recentPlaces } from '../book/recentPlaces.ts';
import { storePosition } from '../book/storedPosition.ts';
import { useBookPage } from '../book/useBookPage.ts';
import { focusPage } from '../page/focusPage.ts';
import { afterPainting } from '../page/pageTimes.ts';

/** How the book is read, which isn't the reading's to decide. */
type ReadingOptions = Pick<
  BookSession,
  'style' | 'changeStyle' | 'settings' | 'changeSettings' | 'turnPage' | 'showBars'
>;

const TEXT_FIELDS = 'textarea, input:not([type="range"], [type="checkbox"], [type="radio"])';

interface Shown {
  scroller?: Scroller;
  pages: readonly OpenPage[];
}

/** Where the reading has come to rest, in the view of this id. */
interface Rest {
  viewId?: string;
  place?: ReadingPlace;
  section?: ContentsEntry;
}

/** Keeps the reader's place in an open book, and makes the session that the other parts see. */
export function useReading(book: OpenBook, options: ReadingOptions) {
  const { details } = book;
  const isPicture = book.pageKind === 'pictures';
  const visit = useBookPage(details.bookId);
  const [shown, setShown] = useState<Shown>({ pages: [] });
  const [rest, setRest] = useState<Rest>({});
  /** The view that came to the screen last. */
  const arrived = useRef<string>(undefined);
  /** The place that was chosen last, in a panel or by its number. Its view may still be on its way. */
  const chosen = useRef<{ viewId: string; spot: Spot; keysAt: Element | null }>(undefined);
  /** Hands the keys to a page that has come. It waits for the shortcuts, which are heard there an effect later. */
  const handOver = useRef<() => void>(undefined);
  useEffect(() => {
    handOver.current?.();
    handOver.current = undefined;
  }, [shown]);

  const contents = useMemo(() => createContents(book), [book]);
  const entries = useMemo(() => listEntries(contents), [contents]);
  const names = usePageNames(details, entries);
  const findTarget = useMemo(() => createLinkFinder(book), [book]);
  const isHigh = useMediaQuery('(orientation: portrait)', { noSsr: true });
  const isFixed = isFixedBook(book);
  const isSpread = hasFixedPages(book) && options.settings.isSpread;
  const isUpright = isSpread && isHigh;
  const { rightStart } = details.layoutDimensions;
  const views = useMemo(
    () => createViews(details.pagePlaylist, { isSpread, isUpright, isFixed, rightStart }),
    [details, isSpread, isUpright, isFixed, rightStart],
  );
  const view = useMemo(
    // The page that was read last may be missing in a new version of the book.
    () => findView(visit.isNamed ? book : undefined, views, visit.pageId ?? '') ?? views[0]!,
    [book, views, visit.pageId, visit.isNamed],
  );
  const firstPage = view.pages[0];
  // A page that is still on its way begins at its start, whatever was read on the one before. Pages outside of the
  // book's order belong to the section that led there.
  const isThere = rest.viewId === view.id;
  const place = isThere ? rest.place : undefined;
  const section =
    (isThere || view.index < 0 ? rest.section : undefined) ??
    findCurrentEntry(entries, firstPage.index, () => isPicture);

  const page = firstPage.pagenumber;
  useEffect(() => {
    const asset = getStore('asset')?.getAsset(details.bookId);
    const entry = section && asset && findEntryAt(asset.children, section.key);
    const above = findChapter(listChapters(contents), firstPage.index)?.label;
    const parentTitle = above === section?.label ? undefined : above;
    const chapter = entry && { id: entry.id, title: section.label, parentTitle };
    noteReading(details.bookId, { chapter, page });
  }, [details.bookId, section, page, contents, firstPage.index]);

  const locate = (document: Document | undefined, found: ReadingPlace | undefined) => {
    arrived.current = view.id;
    const here = { viewId: view.id, place: found };
    if (view.index < 0) {
      setRest(({ section: former }) => ({ ...here, section: former }));
      return;
    }
    storePosition({ pageId: firstPage.id, place: found }, firstPage.index);
    // What is known of a picture at its start holds without being told.
    if (isPicture && !found) {
      setRest((before) => (before.viewId ? {} : before));
      return;
    }
    const isBehind = (fragment: string) => !document || isPassed(document, fragment);
    setRest({ ...here, section: findCurrentEntry(entries, firstPage.index, isBehind) });
  };

  const rememberLeft = () => {
    if (arrived.current !== view.id) return;
    recentPlaces.add({ pageId: firstPage.id, place, title: section?.label || names.nameView(view) });
  };

  const session: BookSession = {
    ...options,
    book,
    contents,
    names,
    view,
    pages: shown.pages,
    section,
    place,
    goTo: (pageId, spot = {}) => {
      const target = findView(book, views, pageId);
      if (!target) return false;
      const isHere = target.id === view.id;
      chosen.current = { viewId: target.id, spot, keysAt: document.activeElement };
      if (!isHere) rememberLeft();
      if (isHere && spot.reveal) showSpot(shown.pages, spot);
      else visit.goTo(target.id, spot);
      // Once the page has moved to the place.
      const { scroller } = shown;
      if (isHere && scroller) afterPainting(() => focusPage(scroller, !spot.keepsKeys));
      return true;
    },
    followLink: (address) => {
      const link = findTarget(address);
      if (link.kind === 'outside') openOutside(link.address);
      if (link.kind === 'page') {
        const target = findView(book, views, link.pageId);
        const cameFrom = firstPage.index < 0 ? shown.pages[0]?.document.title : undefined;
        if (target) {
          rememberLeft();
          chosen.current = { viewId: target.id, spot: { keepsKeys: true }, keysAt: document.activeElement };
          visit.followLink(target.id, link.fragment, cameFrom || names.nameView(view));
        }
      }
      return link.kind !== 'other';
    },
  };

  return {
    session,
    views,
    /** Two pages have room: one that is alone keeps its side. */
    isSpread: isSpread && !isUpright,
    visit,
    scroller: shown.scroller,
    /** Takes note of what has come to the screen. */
    arrive: (scroller: Scroller, pages: OpenPage[]) => {
      // Pages that are pictures come without documents: nobody has to hear of each.
      const isKnown = scroller === shown.scroller && pages.length + shown.pages.length === 0;
      if (!isKnown) setShown({ scroller, pages });
      const { spot, keysAt } = chosen.current?.viewId === view.id ? chosen.current : {};
      chosen.current = undefined;
      showSpot(pages, spot);
      const document = pages[0]?.document;
      // A link may lead into the middle of the page.
      locate(document, visit.start.place ?? (document && readPlace(document)));
      const giveKeys = () => {
        // A film that comes back to its page has taken them.
        if (spot?.keepsKeys && pages.some((open) => open.document.hasFocus())) return;
        focusPage(scroller, spot !== undefined && !spot.keepsKeys && !hasBegunToWrite(keysAt));
      };
      if (isKnown) giveKeys();
      else handOver.current = giveKeys;
    },
    settleAt: (found: ReadingPlace | undefined, document?: Document) => {
      visit.rememberPlace(found);
      locate(document, found);
    },
  };
}

/** Since the place was chosen, when the keys were at that element. */
function hasBegunToWrite(keysAt: Element | null | undefined): boolean {
  const { activeElement } = document;
  return activeElement !== keysAt && (activeElement?.matches(TEXT_FIELDS) ?? false);
}

/** Web pages open in the system's browser, letters in its mail program. */
function openOutside(address: string): void {
  if (address.startsWith('mailto:')) getMainProcess().notify('open-new-window', address);
  else window.open(address, '_blank', 'noopener');
}

function showSpot(pages: readonly OpenPage[], spot: Spot | undefined): void {
  for (const { document } of pages) {
    const found = spot?.reveal?.(document);
    if (found) reveal(found);
  }
}

function findView(
  book: OpenBook | undefined,
  views: readonly PageView[],
  pageId: string,
): PageView | undefined {
  const view = views.find(({ pages }) => pages.some(({ id }) => id === pageId));
  if (view) return view;
  const page = book && describeOutlyingPage(book, pageId);
  return page && { id: page.id, index: -1, pages: [page] };
}
