import Box from '@mui/material/Box';
import type { NavigationHandle } from '@velmora/framework/components';
import { FloatingArea } from '@velmora/framework/floating';
import { Suspense, useMemo, useRef, useState } from 'react';

import { BookSessionProvider, type OpenPage } from '../book/bookSession.ts';
import type { OpenBook } from '../book/openBook.ts';
import type { ReadingPlace, Scroller } from '../book/readingPlace.ts';
import { useReadingStyle } from '../book/readingStyle.ts';
import { useViewSettings } from '../book/viewSettings.ts';
import { type TurnPage, usePageKeys } from '../keys/usePageKeys.ts';
import { MediaLinks } from '../messages/MediaLinks.tsx';
import { PAGES_ID } from '../page/focusPage.ts';
import { BAR_HEIGHT } from '../page/pageStyle.ts';
import { afterPainting, markPageRequested } from '../page/pageTimes.ts';
import { HEADER_HEIGHT } from '../parts/HeaderRow.tsx';
import { PANEL_WIDTH, PanelProvider, usePanelState } from '../parts/usePanels.ts';
import { BookTools } from './BookTools.tsx';
import { PageBar } from './PageBar.tsx';
import { PAGE_KINDS } from './pageKinds.table.tsx';
import { ReaderHeader } from './ReaderHeader.tsx';
import { useCalmBars } from './useCalmBars.ts';
import { useReading } from './useReading.ts';
import { useWindowTitle } from './useWindowTitle.ts';
import { WayBack } from './WayBack.tsx';

/** An open book: its pages with the bars and panels around them. */
export function Reader({ book }: { book: OpenBook }) {
  const { details, isRightToLeft } = book;
  const [settings, changeSettings] = useViewSettings(book);
  const [style, changeStyle] = useReadingStyle();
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
  const reading = useReading(book, {
    settings,
    changeSettings,
    style,
    changeStyle,
    turnPage,
    showBars: bars.reset,
  });
  const { session, views, isSpread, visit } = reading;
  const { names, section, view } = session;
  const { Stage } = PAGE_KINDS[book.pageKind];
  const steerFromPage = usePageKeys(reading.scroller, turnPage);

  const showPages = (scroller: Scroller, pages: OpenPage[]) => {
    if (!hasPage) afterPainting(() => setHasPage(true));
    bars.reset();
    reading.arrive(scroller, pages);
  };

  const documents = useMemo(() => session.pages.map((page) => page.document), [session.pages]);
  useWindowTitle([section?.label, details.title || details.title2]);

  return (
    <BookSessionProvider value={session}>
      <PanelProvider value={panels}>
        <MediaLinks>
          <Box
            component="main"
            sx={{ position: 'relative', height: '100%', overflow: 'hidden', bgcolor: 'background.paper' }}
          >
            <ReaderHeader isCalm={isCalm} onLeave={visit.leave} />
            <Box sx={{ position: 'absolute', inset: `${HEADER_HEIGHT} 0 0`, display: 'flex' }}>
              <BookTools part="Beside" />
              <Box sx={{ position: 'relative', order: 2, flex: 1, minWidth: 0 }}>
                {/* Before the pages, so that one step back from their start leads to what floats. */}
                <Box
                  sx={{
                    position: 'absolute',
                    insetBlock: `var(--floating-start, 0px) ${BAR_HEIGHT}px`,
                    insetInline: `${panels.open && !panels.isDocked ? PANEL_WIDTH : 0} 0`,
                    pointerEvents: 'none',
                  }}
                >
                  <FloatingArea pages={documents} />
                </Box>
                <Box id={PAGES_ID} sx={{ position: 'absolute', inset: 0 }}>
                  <Suspense>
                    <Stage
                      views={views}
                      start={visit.start}
                      isSpread={isSpread}
                      handlers={{ onKey: steerFromPage, onScroll: bars.follow, onPlace: reading.settleAt }}
                      onShown={showPages}
                    />
                  </Suspense>
                  {visit.cameFrom && (
                    <WayBack place={visit.cameFrom} onFollow={visit.goBack} onDismiss={visit.forgetWayBack} />
                  )}
                </Box>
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
            <BookTools part="Tool" isEarly={!hasPage} />
          </Box>
        </MediaLinks>
      </PanelProvider>
    </BookSessionProvider>
  );
}
