import { toPageAddress } from '@velmora/framework/connection';
import type { PageItem } from '@velmora/pipeline/book-details';
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';

import type { OpenPage } from '../book/bookSession.ts';
import { goToFragment, goToPlace, type PageStart, readPlace } from '../book/readingPlace.ts';
import { limitLines } from './lineLength.ts';
import { loadPage } from './loadPage.ts';
import { listenToPage, type PageHandlers } from './pageEvents.ts';
import { controlMedia, type PageMedia } from './pageMedia.ts';
import { PAGE_SANDBOX } from './pageSandbox.ts';
import { dressPage } from './pageStyle.ts';
import { PageTools } from './PageTools.tsx';
import { setTextSize } from './textSize.ts';
import { typesetPage } from './typesetPage.ts';

interface BookPageProps {
  page: PageItem;
  /** Accessible name of the frame. */
  name: string;
  isShown: boolean;
  /** The first of its view, which takes the keys. */
  isFirst: boolean;
  start: PageStart;
  /** Size in pixels that the page was made for; flowing pages have none. */
  size?: { width: number; height: number };
  scale: number;
  textSize: number;
  handlers: PageHandlers;
  onSettled: OnSettled;
}

/** What became of a page: open in its frame, a picture, or nothing where it can't be shown. */
export interface SettledPage {
  isThere: boolean;
  open?: OpenPage;
}

/** Told when a page is there or known to be missing, and without an outcome when it leaves the stage. */
export type OnSettled = (page: PageItem, outcome: SettledPage | undefined) => void;

/**
 * One page of the book in a frame of its own. A neighbour of the shown page waits here, loaded and hidden. The reader's
 * tools work in the page, so its document lies in our own origin and may run scripts; those of the book are kept from
 * it by the policy that comes with its files.
 */
export function BookPage(props: BookPageProps) {
  const { page, name, isShown, isFirst, start, size, scale, textSize, handlers, onSettled } = props;
  const frame = useRef<HTMLIFrameElement>(null);
  const media = useRef<PageMedia>(undefined);
  const textSizeInUse = useRef(textSize);
  const [open, setOpen] = useState<OpenPage>();
  const content = open?.document;
  /** Counts how often a script of the page led the frame elsewhere. */
  const [strays, setStrays] = useState(0);
  const isFlowing = !size;

  // A page that leaves the screen has the keys until its successor takes them, a moment later.
  const findHandlers = useEffectEvent((): Partial<PageHandlers> =>
    isShown ? handlers : { onKey: handlers.onKey },
  );
  const tell = useEffectEvent((outcome: SettledPage | undefined) => onSettled(page, outcome));
  const dress = useEffectEvent((document: Document, signal: AbortSignal) => {
    dressPage(document, isFlowing || page.layout?.isFixed === false);
    // One that tells no size may hold more than its frame.
    if (!isFlowing && page.layout && !page.layout.size) document.documentElement.style.overflow = 'auto';
    if (!isFlowing) return;
    document.defaultView?.addEventListener('resize', () => limitLines(document), { signal });
  });
  const settle = useEffectEvent((document: Document) => {
    if (isFlowing) {
      setTextSize(document, textSize);
      limitLines(document);
    }
    textSizeInUse.current = textSize;
    const settled = { item: page, document, frame: frame.current! };
    setOpen(settled);
    tell({ isThere: true, open: settled });
  });

  useEffect(() => {
    const life = new AbortController();
    const { signal } = life;
    const load = async () => {
      const document = await loadPage(frame.current!, signal);
      if (signal.aborted) return;
      dress(document, signal);
      media.current = controlMedia(document, signal);
      listenToPage(document, () => findHandlers(), signal);
      await typesetPage(document);
      if (!signal.aborted) settle(document);
    };
    load().catch((error: unknown) => {
      if (signal.aborted) return;
      console.warn('A page of the book can’t be shown:', error);
      life.abort();
      tell({ isThere: false });
    });
    return () => {
      // A page that failed stays so until the reader asks for it again.
      if (!signal.aborted) tell(undefined);
      life.abort();
    };
  }, [strays]);

  /** The reader goes where a script wanted to, and the frame gets its own page back. */
  const returnFromStray = () => {
    const address = frame.current?.contentDocument?.URL;
    if (!content || frame.current?.contentDocument === content) return;
    if (isShown && address) handlers.onLink(address);
    setOpen(undefined);
    setStrays(strays + 1);
  };

  useEffect(() => {
    if (!content || !isFlowing || textSizeInUse.current === textSize) return;
    textSizeInUse.current = textSize;
    const place = readPlace(content);
    setTextSize(content, textSize);
    limitLines(content);
    goToPlace(content, place);
  }, [content, isFlowing, textSize]);

  useLayoutEffect(() => {
    if (!content || !isShown) return;
    if (!start.fragment || !goToFragment(content, start.fragment)) goToPlace(content, start.place);
  }, [content, isShown, start]);

  useEffect(() => {
    if (!content || !isShown) return undefined;
    media.current?.show();
    return () => media.current?.hide();
  }, [content, isShown]);

  const isContentFrame = isShown && isFirst;
  const element = (
    <iframe
      key={strays}
      ref={frame}
      onLoad={returnFromStray}
      id={isContentFrame ? 'contentIframe' : undefined}
      // By the second class players inside the page find where their frame stands.
      className={isContentFrame ? 'bookFrame halvar-mirrat-frame' : 'bookFrame'}
      title={nameDocument(page, content) ?? name}
      src={toPageAddress(page.uri)}
      sandbox={PAGE_SANDBOX}
      allow="autoplay; fullscreen; encrypted-media"
      style={{
        display: 'block',
        border: 0,
        background: '#fff',
        colorScheme: 'light',
        ...(size
          ? { ...size, transform: `scale(${scale})`, transformOrigin: '0 0' }
          : { width: '100%', height: '100%' }),
      }}
    />
  );
  return (
    <>
      {element}
      {open && <PageTools page={open} isShown={isShown} />}
    </>
  );
}

/** Documents outside the book's order have no name but their own. */
function nameDocument({ index }: PageItem, document: Document | undefined): string | undefined {
  return (index < 0 && document?.title) || undefined;
}
