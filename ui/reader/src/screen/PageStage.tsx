import Box from '@mui/material/Box';
import type { PageItem } from '@velmora/pipeline/book-details';
import { Fragment, useEffect, useRef, useState } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { isFixedBook, isFixedPage } from '../book/openBook.ts';
import type { PageView } from '../book/pageViews.ts';
import { stepSize } from '../book/viewSettings.ts';
import { BookPage, type OnSettled, type SettledPage } from '../page/BookPage.tsx';
import type { PageHandlers } from '../page/pageEvents.ts';
import { afterPainting, markPagePainted } from '../page/pageTimes.ts';
import type { StageProps } from '../page/stageProps.ts';
import { PageFailure } from '../parts/PageFailure.tsx';
import { FittedPages, type Fitting } from './FittedPages.tsx';
import { Layer } from './Layer.tsx';
import { useRoom } from './useRoom.ts';

const VIEWS_BEFORE = 1;
const VIEWS_AFTER = 2;

/** Pages that are arranged anew come from the start: their frames have other places. */
export function PageStage(props: StageProps) {
  const { settings } = useBookSession();
  return <Stage key={`${settings.isSpread} ${props.isSpread}`} {...props} />;
}

/** Shows the pages of one view and keeps its neighbours loaded behind it, so that they come up at once. */
function Stage({ views, start, isSpread, onShown, ...props }: StageProps) {
  const { book, settings, changeSettings, names, followLink, turnPage, ...session } = useBookSession();
  /** What is on the screen stays there until this view has loaded. */
  const target = session.view;
  const { namePage } = names;
  const { details, isRightToLeft } = book;
  /** In per cent: of the text in flowing books, of the fitted page in others. */
  const size = typeof settings.size === 'number' ? settings.size : 100;
  const handlers: PageHandlers = {
    ...props.handlers,
    onLink: followLink,
    onSwipe: (isLeftwards) => turnPage(isLeftwards !== isRightToLeft),
    onSize: (isLarger) => changeSettings({ size: stepSize(size, isLarger) ?? size }),
  };
  const [settled, setSettled] = useState<ReadonlyMap<string, SettledPage>>(new Map());
  const [shown, setShown] = useState(target);
  /** Whose neighbours are loaded: that of the last page that was drawn, so that nothing holds up the next. */
  const [centre, setCentre] = useState<PageView>();
  const stage = useRef<HTMLElement>(null);
  const isFixedView = ({ pages: [page] }: PageView) => isFixedPage(book, page);

  const isDone = ({ id, isForeign }: PageItem) => isForeign === true || settled.has(id);
  const isReady = target.pages.every(isDone);
  if (isReady && shown !== target) setShown(target);
  // In a lasting order: a frame that changes its place in the document loads anew.
  const mounted = [...new Set([...neighboursOf(views, centre), shown, target])].toSorted(
    (first, second) => first.index - second.index,
  );
  const room = useRoom(stage, mounted.some(isFixedView));

  const settle: OnSettled = (page, outcome) =>
    setSettled((known) => {
      const next = new Map(known);
      if (outcome) next.set(page.id, outcome);
      else next.delete(page.id);
      return next;
    });

  const opened = shown.pages.map(({ id }) => settled.get(id)?.open).filter((page) => page !== undefined);
  const document = opened[0]?.document;
  const isSettled = shown.pages.every(isDone);
  useEffect(() => {
    const layer = stage.current?.querySelector(':scope > [data-shown]');
    if (!isSettled || !layer) return undefined;
    onShown(isFixedView(shown) || !document ? layer : document, opened);
    return afterPainting(() => {
      markPagePainted(shown.id);
      setCentre(shown);
    });
    // Once for each view that comes to the screen, whatever the handler.
    // oxlint-disable-next-line react/exhaustive-deps
  }, [isSettled, shown, document]);

  const measure = ({ layout }: PageItem) => {
    const { width, height } = layout ? (layout.size ?? {}) : details.layoutDimensions;
    return width && height ? { width, height } : undefined;
  };
  // Larger text is no reason to enlarge a cover or a map as well.
  const sizeOf = (view: PageView) => (isFixedView(view) && !isFixedBook(book) ? 100 : size);

  const drawPage = (view: PageView, page: PageItem, isShown: boolean, fitting?: Fitting) => {
    if (page.isForeign || settled.get(page.id)?.isThere === false) {
      return <PageFailure onRetry={page.isForeign ? undefined : () => settle(page, undefined)} />;
    }
    return (
      <BookPage
        page={page}
        name={namePage(page)}
        onSettled={settle}
        size={fitting?.size}
        scale={fitting?.scale ?? 1}
        textSize={fitting ? 100 : sizeOf(view)}
        isShown={isShown}
        isFirst={view.pages[0] === page}
        start={start}
        // The former page can still be scrolled while the next one loads.
        handlers={view === target ? handlers : { ...handlers, onPlace: () => undefined }}
      />
    );
  };

  return (
    <Box
      ref={stage}
      sx={{
        position: 'absolute',
        inset: 0,
        bgcolor: isFixedBook(book) ? 'surface.sunken' : 'background.paper',
      }}
    >
      {mounted.map((view) => {
        const isShown = isSettled && view.id === shown.id;
        if (!isFixedView(view)) {
          return (
            <Layer key={view.id} isShown={isShown}>
              {view.pages.map((page) => (
                <Fragment key={page.id}>{drawPage(view, page, isShown)}</Fragment>
              ))}
            </Layer>
          );
        }
        return (
          <FittedPages
            key={view.id}
            {...{ view, isShown, room, measure, isSpread, isRightToLeft }}
            size={sizeOf(view)}
            name={view.pages.map(namePage).join(', ')}
            drawPage={(page, fitting) => drawPage(view, page, isShown, fitting)}
          />
        );
      })}
    </Box>
  );
}

function neighboursOf(views: readonly PageView[], centre: PageView | undefined): readonly PageView[] {
  if (!centre || centre.index < 0) return [];
  return views.slice(Math.max(0, centre.index - VIEWS_BEFORE), centre.index + VIEWS_AFTER + 1);
}
