import Box from '@mui/material/Box';
import Typography from '@mui/material/Typography';
import type { NavigationHandle } from '@velmora/framework/components';
import type { PageItem } from '@velmora/pipeline/book-details';
import { useMemo, useRef, useState } from 'react';

import { nameDocument } from '../page/BookPage.tsx';
import { markPageRequested } from '../page/pageTimes.ts';
import { isPassed, type ReadingPlace, type Scroller } from '../page/readingPlace.ts';
import { createLinkFinder, describeOutlyingPage } from './bookLinks.ts';
import { type ContentsEntry, createContents, findCurrentEntry, listEntries } from './contents.ts';
import { ContentsPanel } from './ContentsPanel.tsx';
import { HEADER_HEIGHT } from './HeaderRow.tsx';
import { isFixedBook, type OpenBook } from './openBook.ts';
import { PageBar } from './PageBar.tsx';
import { usePageNames } from './pageNames.ts';
import { PageStage } from './PageStage.tsx';
import { createViews, type PageView } from './pageViews.ts';
import { ReaderHeader } from './ReaderHeader.tsx';
import { storePosition } from './storedPosition.ts';
import { useBookPage } from './useBookPage.ts';
import { useCalmBars } from './useCalmBars.ts';
import { focusPage, usePageKeys } from './usePageKeys.ts';
import { useWindowTitle } from './useWindowTitle.ts';
import { useViewSettings } from './viewSettings.ts';
import { WayBack } from './WayBack.tsx';

const BAR_HEIGHT = 55;

/** An open book: its pages with the bars around them. */
export function Reader({ book }: { book: OpenBook }) {
  const { details, isRightToLeft } = book;
  const { bookId, pagePlaylist: pages, layoutDimensions } = details;
  const visit = useBookPage(bookId);
  const [settings, setSettings] = useViewSettings(details.isDoublePage);
  const [isContentsOpen, setContentsOpen] = useState(false);
  const [shown, setShown] = useState<{ scroller: Scroller; document?: Document }>();
  const [section, setSection] = useState<ContentsEntry>();
  const bars = useCalmBars();
  const navigation = useRef<NavigationHandle>(null);
  /** The next page comes from the table of contents or by its number. */
  const isChosen = useRef(false);

  const entries = useMemo(() => createContents(book), [book]);
  const allEntries = useMemo(() => listEntries(entries), [entries]);
  const names = usePageNames(details, allEntries);
  const findTarget = useMemo(() => createLinkFinder(book), [book]);
  const isSpread = isFixedBook(book) && settings.isSpread;
  const { rightStart } = layoutDimensions;
  const views = useMemo(() => createViews(pages, { isSpread, rightStart }), [pages, isSpread, rightStart]);
  const target = useMemo(
    () => findView(book, views, visit.pageId ?? '') ?? views[0]!,
    [book, views, visit.pageId],
  );

  const steerFromPage = usePageKeys(shown?.scroller, (isForward) =>
    navigation.current?.navigatePage(isForward !== isRightToLeft),
  );

  useWindowTitle([section?.label, details.title || details.title2]);

  const firstPage = target.pages[0]!;
  const locate = (document: Document | undefined, place: ReadingPlace | undefined) => {
    if (target.index < 0) return;
    storePosition({ pageId: firstPage.id, place }, firstPage.index);
    const isBehind = (fragment: string) => !document || isPassed(document, fragment);
    setSection(findCurrentEntry(allEntries, firstPage.index, isBehind));
  };
  const goTo = (page: PageItem, fragment?: string) => {
    const view = findView(book, views, page.id);
    if (!view) return;
    isChosen.current = true;
    visit.goTo(view.id, fragment);
  };
  const followLink = (address: string) => {
    const link = findTarget(address);
    if (link.kind === 'outside') window.open(link.address, '_blank', 'noopener');
    if (link.kind === 'page') {
      const view = findView(book, views, link.pageId);
      const cameFrom = nameDocument(firstPage, shown?.document) ?? names.nameView(target);
      if (view) visit.followLink(view.id, link.fragment, cameFrom);
    }
    return link.kind !== 'other';
  };

  return (
    <Box
      component="main"
      sx={{ position: 'relative', height: '100%', overflow: 'hidden', bgcolor: 'background.paper' }}
    >
      <ReaderHeader
        book={book}
        isCalm={bars.isCalm}
        chapter={section?.label ?? ''}
        position={names.namePosition(target)}
        settings={settings}
        onSettings={setSettings}
        onContents={() => setContentsOpen(true)}
        onPage={goTo}
        onLeave={visit.leave}
      />
      <Box sx={{ position: 'absolute', inset: `${HEADER_HEIGHT} 0 ${BAR_HEIGHT}px` }}>
        <PageStage
          key={String(isSpread)}
          book={book}
          views={views}
          target={target}
          start={visit.start}
          size={settings.size}
          namePage={names.namePage}
          onShown={(scroller, document) => {
            setShown({ scroller, document });
            bars.reset();
            locate(document, visit.start.place);
            focusPage(scroller, isChosen.current);
            isChosen.current = false;
          }}
          handlers={{
            onLink: followLink,
            onKey: steerFromPage,
            onScroll: bars.follow,
            onPlace: (place, document) => {
              visit.rememberPlace(place);
              locate(document, place);
            },
          }}
        />
        {visit.cameFrom && (
          <WayBack place={visit.cameFrom} onFollow={visit.goBack} onDismiss={visit.forgetWayBack} />
        )}
      </Box>
      <Typography
        variant="caption"
        component="p"
        color="textSecondary"
        aria-hidden
        sx={{ position: 'absolute', inset: 'auto 0 0', lineHeight: `${BAR_HEIGHT}px`, textAlign: 'center' }}
      >
        {names.namePosition(target)}
      </Typography>
      <PageBar
        ref={navigation}
        views={views}
        current={target}
        nameView={names.nameView}
        isRightToLeft={isRightToLeft}
        isHidden={bars.isCalm}
        onTurn={({ id }) => {
          markPageRequested(id);
          visit.turnTo(id);
        }}
      />
      <ContentsPanel
        isOpen={isContentsOpen}
        onClose={() => setContentsOpen(false)}
        entries={entries}
        current={section}
        onChoose={({ page, fragment }) => {
          setContentsOpen(false);
          if (page) goTo(page, fragment);
        }}
      />
    </Box>
  );
}

function findView(book: OpenBook, views: PageView[], pageId: string): PageView | undefined {
  const view = views.find(({ pages }) => pages.some(({ id }) => id === pageId));
  if (view) return view;
  const page = describeOutlyingPage(book, pageId);
  return page && { id: page.id, index: -1, pages: [page] };
}
