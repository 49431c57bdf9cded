import Box from '@mui/material/Box';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import type { PageSize } from '../book/viewSettings.ts';
import { PageFailure } from '../parts/PageFailure.tsx';
import { FRAMES } from './kit/frames.ts';
import type { FindFiles } from './kit/PageFolder.ts';
import { BACKSTAGE_STYLES, FRAME_STYLES, PAGE_IMAGE_STYLES } from './pageImageStyles.ts';
import { type OpenMenu, PageMenu } from './PageMenu.tsx';
import { type PageFacts, PageProperties } from './PageProperties.tsx';
import { clearPageSelection, type PageSelection } from './pageSelection.ts';
import {
  PageSpread,
  type SeenSize,
  type SpreadLayout,
  type SpreadPage,
  type StoredMark,
} from './PageSpread.ts';
import type { PageMark } from './spread/pageAnnotations.ts';
import type { Viewer } from './spread/Viewer.ts';
import { useWheelOnPages } from './useWheelOnPages.ts';

interface PageImageViewProps {
  bookId: string;
  findFiles: FindFiles;
  /** How many pages the whole book has. */
  pageCount: number;
  /** One page, or the two of a spread; the same list as long as they stay. */
  pages: readonly SpreadPage[];
  /** Fetched ahead in this order, once the pages are there. */
  neighbours: readonly SpreadPage[];
  /** The part of their height at which the pages are opened. */
  place?: number;
  layout: SpreadLayout;
  /** What the user has marked in the book. */
  marks?: readonly StoredMark[];
  /** The pages are on the screen; the pane is what scrolls them. */
  onShown: (pane: HTMLElement) => void;
  onScroll?: (pane: HTMLElement) => void;
  onScrollEnd?: (pane: HTMLElement) => void;
  onKey?: (event: KeyboardEvent) => void;
  /** The user has zoomed on the pages themselves. */
  onSize: (size: PageSize) => void;
  onMeasured?: (seen: SeenSize) => void;
  /** The user goes on to the neighbour, perhaps by scrolling over the end of this page. */
  onTurn: (isForward: boolean, isScrolled: boolean) => void;
  onLink: (address: string) => void;
  /** A link leads to a page, by its place in the book. */
  onPage: (pageIndex: number) => void;
  onSelect?: (selection: PageSelection | undefined) => void;
  /** Absent where nothing can be marked. */
  onMark?: (selection: PageSelection, kind: PageMark['kind']) => void;
  onMarkChosen?: (markId: string, element: HTMLElement) => void;
}

/** The pages of a page-image book: to read, zoom, select from and mark. */
export function PageImageView(props: PageImageViewProps) {
  const { bookId, pageCount, pages, neighbours, layout, marks } = props;
  const pane = useRef<HTMLDivElement>(null);
  const backstage = useRef<HTMLDivElement>(null);
  const [spread] = useState(() => new PageSpread(props.findFiles));
  const [shown, setShown] = useState<readonly SpreadPage[]>([]);
  const [failed, setFailed] = useState<readonly SpreadPage[]>([]);
  const [menu, setMenu] = useState<OpenMenu>();
  const [facts, setFacts] = useState<PageFacts>();

  const handlers = useEffectEvent(() => props);
  useEffect(() => {
    const element = pane.current!;
    spread.open({
      bookId,
      pane: element,
      backstage: backstage.current!,
      onShown: (nowShown, nowFailed) => {
        setShown(nowShown);
        setFailed(nowFailed);
        handlers().onShown(element);
      },
      onSize: (chosen) => handlers().onSize(chosen),
      onMeasured: (seen) => handlers().onMeasured?.(seen),
      onTurn: (isForward) => handlers().onTurn(isForward, false),
      onSelect: (selection) => handlers().onSelect?.(selection),
      canMark: () => handlers().onMark !== undefined,
      onMark: (selection, kind) => handlers().onMark?.(selection, kind),
      onAnnotation: ({ link, mark, element: chosen }) => {
        if (mark) handlers().onMarkChosen?.(mark.id, chosen);
        else if (link?.dest) handlers().onPage(link.dest.p);
        else if (link?.uri) handlers().onLink(link.uri);
      },
      onMenu: ({ event, menu: opened }) =>
        setMenu({ menu: opened, position: { left: event.clientX, top: event.clientY } }),
      onProperties: (viewer) => setFacts(findFacts(viewer)),
    });
    return () => spread.close();
  }, [spread, bookId]);

  useEffect(() => spread.layOut(layout), [spread, layout]);
  useEffect(() => spread.setMarks(marks ?? []), [spread, marks]);
  useEffect(() => void spread.show(pages, handlers().place), [spread, pages]);
  useEffect(() => {
    if (shown === pages) void spread.fetchAhead(neighbours);
  }, [spread, shown, pages, neighbours]);

  useWheelOnPages(pane, {
    onZoom: (factor, point) => spread.zoomAt(factor, point),
    onTurn: (isForward) => props.onTurn(isForward, true),
  });
  useEffect(() => {
    const copy = (event: ClipboardEvent) => {
      const selection = isCopiedElsewhere(event.target) ? undefined : spread.readSelection();
      if (!selection) return;
      event.clipboardData?.setData('text/plain', selection.text);
      event.preventDefault();
    };
    document.addEventListener('copy', copy);
    return () => document.removeEventListener('copy', copy);
  }, [spread]);

  return (
    <>
      <Box ref={backstage} aria-hidden sx={BACKSTAGE_STYLES} />
      <Box
        ref={pane}
        sx={PAGE_IMAGE_STYLES}
        tabIndex={-1}
        // The keys belong to the first page: it selects by them.
        onFocus={({ target, currentTarget }) => target === currentTarget && spread.focus()}
        onMouseDown={({ target, currentTarget, nativeEvent: { offsetX, offsetY } }) => {
          const isOnScrollBar = offsetX > currentTarget.clientWidth || offsetY > currentTarget.clientHeight;
          if (target === currentTarget && !isOnScrollBar) clearPageSelection();
        }}
        onKeyDown={({ nativeEvent }) => props.onKey?.(nativeEvent)}
        onScroll={({ currentTarget }) => props.onScroll?.(currentTarget)}
        onScrollEnd={({ currentTarget }) => props.onScrollEnd?.(currentTarget)}
      >
        <Box dir="ltr" sx={{ display: 'flex', m: 'auto', alignItems: 'flex-start' }}>
          {FRAMES.map(({ container }, place) => {
            const page = shown[place];
            return (
              <Box key={container} sx={FRAME_STYLES}>
                <div id={container} className={container} />
                {page && failed.includes(page) && (
                  <Box sx={{ position: 'absolute', inset: 0 }}>
                    <PageFailure onRetry={() => spread.retry(page)} />
                  </Box>
                )}
              </Box>
            );
          })}
        </Box>
      </Box>
      {menu && <PageMenu opened={menu} onClose={() => setMenu(undefined)} />}
      {facts && <PageProperties facts={facts} pageCount={pageCount} onClose={() => setFacts(undefined)} />}
    </>
  );
}

function findFacts(viewer: Viewer): PageFacts | undefined {
  const pages = viewer.getApp()?.getDocument();
  const page = pages?.getPage(0);
  const properties = pages?.getDocProperties();
  return page && properties && { properties, width: page.getPageWidth(), height: page.getPageHeight() };
}

/** Whether a text field or words beside the pages are meant. */
function isCopiedElsewhere(target: EventTarget | null): boolean {
  const isTyping = target instanceof Element && target.closest('input, textarea, [contenteditable]');
  return Boolean(isTyping) || getSelection()?.isCollapsed === false;
}
