import Box from '@mui/material/Box';
import type { NavigationHandle } from '@velmora/framework/components';
import { lazy, Suspense, useRef, useState } from 'react';

import { BookSessionProvider, type OpenPage } from '../book/bookSession.ts';
import type { OpenBook } from '../book/openBook.ts';
import type { ReadingPlace, Scroller } from '../book/readingPlace.ts';
import { useReadingStyle } from '../book/readingStyle.ts';
import { useViewSettings } from '../book/viewSettings.ts';
import { type TurnPage, usePageKeys } from '../keys/usePageKeys.ts';
import { useShortcuts } from '../keys/useShortcuts.ts';
import { PAGES_ID } from '../page/focusPage.ts';
import { BAR_HEIGHT } from '../page/pageStyle.ts';
import { PICTURE_PAGE_FILTERS } from '../page/pageThemes.ts';
import { afterPainting, markPageRequested } from '../page/pageTimes.ts';
import { SIDE_PANELS } from '../panels/panels.table.tsx';
import { SidePanel } from '../panels/SidePanel.tsx';
import { HEADER_HEIGHT } from '../parts/HeaderRow.tsx';
import { PanelProvider, usePanelState } from '../parts/usePanels.ts';
import { pageImages } from '../pdf/pageImages.ts';
import { BookTools } from './BookTools.tsx';
import { PageBar } from './PageBar.tsx';
import { PageStage } from './PageStage.tsx';
import { ReaderHeader } from './ReaderHeader.tsx';
import { useCalmBars } from './useCalmBars.ts';
import { useReading } from './useReading.ts';
import { useWindowTitle } from './useWindowTitle.ts';
import { stepSize } from './ViewMenu.tsx';
import { WayBack } from './WayBack.tsx';

const PageImageStage = lazy(async () => ({
  default: (await import('../pdf/PageImageStage.tsx')).PageImageStage,
}));

const AudiobookPlace = lazy(async () => ({
  default: (await import('../audiobook/AudiobookPlayer.tsx')).AudiobookPlace,
}));

/** An open book: its pages with the bars and panels around them. */
export function Reader({ book }: { book: OpenBook }) {
  const { details, isRightToLeft } = book;
  const [settings, setSettings] = useViewSettings(book);
  const [style, setStyle] = useReadingStyle();
  const bars = useCalmBars();
  /** The first page has been drawn: whatever it must not wait for may come now. */
  const [hasPage, setHasPage] = useState(false);
  const panels = usePanelState();
  const isCalm = bars.isCalm && !panels.open;
  const navigation = useRef<NavigationHandle>(null);
  const arrival = useRef<ReadingPlace>(undefined);
  const turnPage: TurnPage = (isForward, place) => {
    arrival.current = place;
    navigation.current?.navigatePage(isForward !== isRightToLeft);
    arrival.current = undefined;
  };
  const reading = useReading(book, { isSpread: settings.isSpread, style, onTurn: turnPage });
  const { session, views, isSpread, arrangement, visit } = reading;
  const { names, section, view } = session;
  const steerFromPage = usePageKeys(reading.scroller, turnPage);

  const showPages = (scroller: Scroller, pages: OpenPage[]) => {
    if (!hasPage) afterPainting(() => setHasPage(true));
    bars.reset();
    reading.arrive(scroller, pages);
  };

  const changeSize = (isLarger: boolean) => {
    const size = typeof settings.size === 'number' ? settings.size : pageImages.seen.percent;
    setSettings({ ...settings, size: stepSize(size, isLarger) ?? size });
  };
  useShortcuts(
    {
      '+': () => changeSize(true),
      '=': () => changeSize(true),
      '-': () => changeSize(false),
      '0': () => setSettings({ ...settings, size: 100 }),
      ...Object.fromEntries(
        SIDE_PANELS.flatMap(({ id, letter }) => (letter ? [[letter, () => panels.show(id)]] : [])),
      ),
    },
    session.pages,
  );

  useWindowTitle([section?.label, details.title || details.title2]);

  return (
    <BookSessionProvider value={session}>
      <PanelProvider value={panels}>
        <Box
          component="main"
          sx={{ position: 'relative', height: '100%', overflow: 'hidden', bgcolor: 'background.paper' }}
        >
          <ReaderHeader
            isCalm={isCalm}
            settings={settings}
            onSettings={setSettings}
            onStyle={setStyle}
            onLeave={visit.leave}
          />
          <Box sx={{ position: 'absolute', inset: `${HEADER_HEIGHT} 0 0`, display: 'flex' }}>
            <SidePanel />
            <Suspense>
              <AudiobookPlace />
            </Suspense>
            <Box id={PAGES_ID} sx={{ position: 'relative', flex: 1, minWidth: 0 }}>
              {book.hasPageImages ? (
                <Box
                  sx={{
                    position: 'absolute',
                    inset: `0 0 ${BAR_HEIGHT}px`,
                    // With all that is drawn on the page, whose colours are those of paper.
                    '& .fwr-page-container': { filter: PICTURE_PAGE_FILTERS[style.theme] },
                  }}
                >
                  <Suspense>
                    <PageImageStage
                      views={views}
                      settings={settings}
                      start={visit.start}
                      onSettings={setSettings}
                      onShown={(pane) => showPages(pane, [])}
                      onKey={steerFromPage}
                      onScroll={bars.follow}
                      onPlace={reading.settleAt}
                    />
                  </Suspense>
                </Box>
              ) : (
                <PageStage
                  key={arrangement}
                  book={book}
                  views={views}
                  target={view}
                  start={visit.start}
                  isSpread={isSpread}
                  size={typeof settings.size === 'number' ? settings.size : 100}
                  namePage={names.namePage}
                  onShown={showPages}
                  handlers={{
                    onLink: session.followLink,
                    onKey: steerFromPage,
                    onSwipe: (isLeftwards) => turnPage(isLeftwards !== isRightToLeft),
                    onSize: changeSize,
                    onScroll: bars.follow,
                    onPlace: reading.settleAt,
                  }}
                />
              )}
              {visit.cameFrom && (
                <WayBack place={visit.cameFrom} onFollow={visit.goBack} onDismiss={visit.forgetWayBack} />
              )}
            </Box>
          </Box>
          {/* The lower bar comes back to a pointer that nears its place. */}
          <Box
            onPointerEnter={bars.reset}
            sx={{
              position: 'absolute',
              inset: 'auto 0 0',
              height: 8,
              display: isCalm ? 'block' : 'none',
            }}
          />
          <PageBar
            ref={navigation}
            views={views}
            current={view}
            nameView={names.nameView}
            isRightToLeft={isRightToLeft}
            isHidden={isCalm}
            onTurn={({ id }) => {
              markPageRequested(id);
              visit.turnTo(id, arrival.current);
            }}
          />
          <BookTools hasPage={hasPage} />
        </Box>
      </PanelProvider>
    </BookSessionProvider>
  );
}
