import { scopeTab } from '@velmora/framework/components';
import { getMainProcess } from '@velmora/framework/connection';
import {
  type CSSProperties,
  type KeyboardEvent,
  type ReactNode,
  useCallback,
  useEffect,
  useEffectEvent,
  useMemo,
  useState,
} from 'react';

import { MediaPlaceProvider, useMediaPlace } from '../place/mediaPlace.ts';
import { useTextLinks } from '../place/textLinks.ts';
import { joinClasses } from '../place/themes.ts';

import css from './FullView.module.css';

export interface FullViewProps {
  isOpen: boolean;
  /** The browser has left full screen by itself, the page is turned, or a link leads elsewhere in the book. */
  onLeave: () => void;
  /** The whole screen; else the window, or the frame of a book's page. */
  enableNativeFullScreen?: boolean;
  className?: string;
  style?: CSSProperties;
  /** Tells by which card the player is shown. */
  'data-video-preview-id'?: string;
  /** Takes the element that fills the screen. */
  getRef?: (element: HTMLElement | null) => void;
  children: ReactNode;
}

/**
 * The place of a player, which it can leave to fill the screen. Its tooltips, menus and notices lie inside then, for
 * nothing else is seen.
 */
export function FullView(props: FullViewProps) {
  const { isOpen, onLeave, enableNativeFullScreen = true, className, style, getRef, children } = props;
  const surroundings = useMediaPlace();
  const { page, isShown } = surroundings;
  const [box, setBox] = useState<HTMLElement | null>(null);
  const takeBox = useCallback(
    (element: HTMLElement | null) => {
      setBox(element);
      getRef?.(element);
    },
    [getRef],
  );

  const followLinks = useTextLinks(onLeave);
  const leave = useEffectEvent(() => onLeave());
  useEffect(() => {
    if (!isOpen || !box) return undefined;
    return enableNativeFullScreen ? fillScreen(box, () => leave()) : fillWindow(page);
  }, [isOpen, box, page, enableNativeFullScreen]);
  useEffect(() => {
    if (isOpen && !isShown) leave();
  }, [isOpen, isShown]);

  const place = useMemo(
    () => (isOpen && box ? { page, isShown, layer: box } : { ...surroundings, page, isShown }),
    // The surroundings are new each time where none are given.
    // oxlint-disable-next-line react/exhaustive-deps
    [isOpen, box, page, isShown, surroundings.layer],
  );
  return (
    <div
      ref={takeBox}
      role="presentation"
      data-video-preview-id={props['data-video-preview-id']}
      className={joinClasses(className, isOpen && css.full)}
      style={isOpen ? undefined : style}
      onKeyDown={isOpen ? holdTab : undefined}
      onClick={isOpen ? followLinks : undefined}
    >
      <MediaPlaceProvider value={place}>{children}</MediaPlaceProvider>
    </div>
  );
}

/** What lies outside can't be seen. */
function holdTab(event: KeyboardEvent<HTMLElement>): void {
  if (event.key === 'Tab') scopeTab(event.currentTarget, event);
}

/** Returns what leads back. A browser that refuses shows the full view in the window or frame alone. */
function fillScreen(box: HTMLElement, onLeave: () => void): () => void {
  const page = box.ownerDocument;
  const listeners = new AbortController();
  const { activeElement } = page;
  const fill = () => box.requestFullscreen({ navigationUI: 'hide' });
  fill()
    .catch(async () => {
      // A film may come to a question long after the press that the browser wants to have seen.
      await getMainProcess().request('count-as-pressed', undefined);
      if (!listeners.signal.aborted) await fill();
    })
    .catch((error: unknown) => console.warn('The screen can’t be filled:', error));
  const follow = () => {
    if (page.fullscreenElement !== box) onLeave();
  };
  page.addEventListener('fullscreenchange', follow, listeners);
  return () => {
    listeners.abort();
    const exit = page.fullscreenElement === box ? page.exitFullscreen() : Promise.resolve();
    // What lies outside takes no focus before that.
    exit
      .catch((error: unknown) => console.warn('The screen can’t be left:', error))
      .finally(() => returnFocus(page, activeElement));
  };
}

function fillWindow(page: Document): () => void {
  const { activeElement } = page;
  page.body.classList.add('content-body-overflow');
  return () => {
    page.body.classList.remove('content-body-overflow');
    returnFocus(page, activeElement);
  };
}

/** To what had it before, unless it has found another place. */
function returnFocus(page: Document, before: Element | null): void {
  setTimeout(() => {
    const { activeElement, body } = page;
    // What has been hidden with the view loses it a little later.
    const isLost = !activeElement || activeElement === body || !activeElement.checkVisibility();
    if (isLost && before?.isConnected) (before as HTMLElement).focus({ preventScroll: true });
  });
}
