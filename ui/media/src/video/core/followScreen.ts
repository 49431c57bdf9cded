import type { Film } from './film.ts';

/** Below it, what stands beside a film goes under it. */
const LEAST_WIDTH = 692;

/** Tells how wide and high the window is; returns what ends it. */
export function followScreen(film: Film): () => void {
  const view = film.place.page.defaultView ?? window;
  const measure = () => {
    const smallScreenMode = view.innerWidth < LEAST_WIDTH;
    const isPortrait = view.innerHeight > view.innerWidth;
    const { state } = film;
    if (smallScreenMode === state.smallScreenMode && isPortrait === state.isPortrait) return;
    film.setState({ smallScreenMode, isPortrait });
  };
  measure();
  view.addEventListener('resize', measure);
  return () => view.removeEventListener('resize', measure);
}

/** Draws the film anew when its picture has another width: there is room for other controls. */
export function followWidth(film: Film, picture: HTMLElement): () => void {
  const { ResizeObserver: Observer } = picture.ownerDocument.defaultView as Window & typeof globalThis;
  let width = picture.clientWidth;
  const observer = new Observer(() => {
    if (picture.clientWidth === width) return;
    width = picture.clientWidth;
    film.setState({});
  });
  observer.observe(picture);
  return () => observer.disconnect();
}
