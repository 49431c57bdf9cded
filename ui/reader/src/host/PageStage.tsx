import Box from '@mui/material/Box';
import type { PageItem } from '@velmora/pipeline';
import { type ComponentProps, Fragment, useEffect, useLayoutEffect, useState } from 'react';

import { BookPage, type OnSettled, type PageStart, type SettledPage } from './BookPage.tsx';
import { isFixedBook, type OpenBook } from './openBook.ts';
import type { PageHandlers } from './pageEvents.ts';
import { PageFailure } from './PageFailure.tsx';
import { PagePicture } from './PagePicture.tsx';
import { afterPainting, markPagePainted } from './pageTimes.ts';
import type { PageView } from './pageViews.ts';
import type { Scroller } from './readingPlace.ts';

interface PageStageProps {
  book: OpenBook;
  views: readonly PageView[];
  /** The view to show. What is on the screen stays there until it has loaded. */
  target: PageView;
  start: PageStart;
  namePage: (page: PageItem) => string;
  /** In per cent: of the text in flowing books, of the fitted page in others. */
  size: number;
  handlers: PageHandlers;
  /** Hands over what has come to the screen: the page's document, unless it failed or is a picture. */
  onShown: (scroller: Scroller, document: Document | undefined) => void;
}

const VIEWS_BEFORE = 1;
const VIEWS_AFTER = 2;
const MARGIN = 16;
/** Until the first picture of a page-image book has told its size. */
const PAPER = { width: 595, height: 842 };

/** The fold between the two pages of a spread. */
const SPINE = {
  content: '""',
  position: 'absolute',
  inset: '0 calc(50% - 20px)',
  background: 'linear-gradient(90deg, transparent, rgb(0 0 0 / 10%) 50%, transparent)',
  pointerEvents: 'none',
};

/** Shows the pages of one view and keeps its neighbours loaded behind it, so that they come up at once. */
export function PageStage(props: PageStageProps) {
  const { book, views, target, start, namePage, size, handlers, onShown } = props;
  const { details, picture, isRightToLeft } = book;
  const [settled, setSettled] = useState<ReadonlyMap<string, SettledPage>>(new Map());
  const [shown, setShown] = useState(target);
  /** Whose neighbours are loaded: that of the last page that was drawn, so that nothing holds up the next. */
  const [centre, setCentre] = useState<PageView>();
  const [pictureSize, setPictureSize] = useState(PAPER);
  const [stage, setStage] = useState<HTMLElement | null>(null);
  const room = useRoom(stage);
  const isFixed = isFixedBook(book);

  const isReady = target.pages.every(({ id }) => settled.has(id));
  if (isReady && shown !== target) setShown(target);
  // In a lasting order: a frame that changes its place in the document loads anew.
  const mounted = [...new Set([...neighboursOf(views, centre), shown, target])].toSorted(
    (first, second) => first.index - second.index,
  );

  const settle: OnSettled = (page, outcome) =>
    setSettled((known) => {
      const next = new Map(known);
      if (outcome) next.set(page.id, outcome);
      else next.delete(page.id);
      return next;
    });

  const document = settled.get(shown.id)?.document;
  const isSettled = shown.pages.every(({ id }) => settled.has(id));
  useEffect(() => {
    const layer = stage?.querySelector(':scope > [data-shown]');
    if (!isSettled || !layer) return undefined;
    onShown(isFixed || !document ? layer : document, document);
    return afterPainting(() => {
      markPagePainted(shown.id);
      setCentre(shown);
    });
    // Once for each view that comes to the screen, whatever the handler.
    // oxlint-disable-next-line react/exhaustive-deps
  }, [isSettled, shown, document]);

  const { width = PAPER.width, height = PAPER.height } = picture ? pictureSize : details.layoutDimensions;

  const drawPage = (view: PageView, page: PageItem, isShown: boolean, scale: number) => {
    if (settled.get(page.id)?.isThere === false) {
      return <PageFailure onRetry={() => settle(page, undefined)} />;
    }
    const facts = { page, name: namePage(page), scale, onSettled: settle };
    if (picture) {
      return <PagePicture {...facts} picture={picture} size={{ width, height }} onSize={setPictureSize} />;
    }
    const layout = isFixed ? { size: { width, height }, textSize: 100 } : { textSize: size };
    return (
      <BookPage
        {...facts}
        {...layout}
        isShown={isShown}
        isFirst={view.pages[0] === page}
        start={start}
        handlers={handlers}
      />
    );
  };

  return (
    <Box ref={setStage} sx={{ position: 'absolute', inset: 0, bgcolor: 'surface.sunken' }}>
      {mounted.map((view) => {
        const isShown = isSettled && view.id === shown.id;
        if (!isFixed) {
          return (
            <Layer key={view.id} isShown={isShown}>
              {view.pages.map((page) => (
                <Fragment key={page.id}>{drawPage(view, page, isShown, 1)}</Fragment>
              ))}
            </Layer>
          );
        }
        const fitting = Math.min(
          (room.width - 2 * MARGIN) / (width * view.pages.length),
          (room.height - 2 * MARGIN) / height,
        );
        const scale = (Math.max(fitting, 0.05) * size) / 100;
        return (
          <Layer
            key={view.id}
            isShown={isShown}
            tabIndex={size > 100 ? 0 : -1}
            sx={{ display: 'flex', overflow: 'auto', p: `${MARGIN}px` }}
          >
            <Box
              dir={isRightToLeft ? 'rtl' : 'ltr'}
              sx={{
                position: 'relative',
                display: 'flex',
                flex: 'none',
                m: 'auto',
                boxShadow: 8,
                bgcolor: 'background.paper',
                ...(view.pages.length > 1 && { '&::after': SPINE }),
              }}
            >
              {view.pages.map((page) => (
                <Box
                  key={page.id}
                  dir="ltr"
                  sx={{ width: width * scale, height: height * scale, overflow: 'hidden' }}
                >
                  {drawPage(view, page, isShown, scale)}
                </Box>
              ))}
            </Box>
          </Layer>
        );
      })}
    </Box>
  );
}

/** Fills the stage. Like a frame, it shows no mark of its own when the keys are with it. */
function Layer({ isShown, sx, children, ...attributes }: { isShown: boolean } & ComponentProps<typeof Box>) {
  return (
    <Box
      {...attributes}
      data-shown={isShown || undefined}
      sx={{
        position: 'absolute',
        inset: 0,
        visibility: isShown ? 'visible' : 'hidden',
        outline: 0,
        ...(sx as object),
      }}
    >
      {children}
    </Box>
  );
}

function neighboursOf(views: readonly PageView[], centre: PageView | undefined): readonly PageView[] {
  if (!centre || centre.index < 0) return [];
  return views.slice(Math.max(0, centre.index - VIEWS_BEFORE), centre.index + VIEWS_AFTER + 1);
}

function useRoom(element: HTMLElement | null): { width: number; height: number } {
  const [room, setRoom] = useState({ width: 0, height: 0 });
  useLayoutEffect(() => {
    if (!element) return undefined;
    const measure = () => setRoom({ width: element.clientWidth, height: element.clientHeight });
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(element);
    return () => observer.disconnect();
  }, [element]);
  return room;
}
