/** Height of what stays in sight above a film, in pixels. */
const ABOVE = 100;

/** Brings a film to the upper part of what is scrolled around it. */
export function scrollToFilm(film: HTMLElement): void {
  const area = findScrollable(film);
  const isPage = area === film.ownerDocument.scrollingElement;
  const top = isPage ? 0 : area.getBoundingClientRect().top;
  area.scrollTop += film.getBoundingClientRect().top - top - ABOVE;
}

function findScrollable(element: HTMLElement): Element {
  const { body, documentElement, scrollingElement, defaultView } = element.ownerDocument;
  for (let area = element.parentElement; area && area !== body; area = area.parentElement) {
    const { overflowY } = defaultView!.getComputedStyle(area);
    if (area.scrollHeight > area.clientHeight + 20 && /auto|scroll/.test(overflowY)) return area;
  }
  return scrollingElement ?? documentElement;
}
