/** In pixels; shorter movements are those of an unsteady finger. */
const LEAST_WAY = 60;

/** Tells of a finger that is drawn sideways over the page. Two fingers enlarge, and wide pages are moved. */
export function followSwipes(
  page: Document,
  onSwipe: (isLeftwards: boolean) => void,
  signal: AbortSignal,
): void {
  let start: Touch | undefined;
  page.addEventListener(
    'touchstart',
    ({ touches }) => {
      const { scrollWidth, clientWidth } = page.scrollingElement ?? page.documentElement;
      start = touches.length === 1 && scrollWidth <= clientWidth + 1 ? touches[0] : undefined;
    },
    { passive: true, signal },
  );
  page.addEventListener(
    'touchend',
    ({ changedTouches: [end] }) => {
      if (!start || !end || !page.getSelection()?.isCollapsed) return;
      const way = end.screenX - start.screenX;
      const isSideways = Math.abs(way) > 2 * Math.abs(end.screenY - start.screenY);
      start = undefined;
      if (isSideways && Math.abs(way) > LEAST_WAY) onSwipe(way < 0);
    },
    { passive: true, signal },
  );
}
