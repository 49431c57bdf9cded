import { normalizeRect, type PDFRect, uniteRects } from '../kit/geometry.ts';
import type { PageLink } from '../kit/PageFolder.ts';
import type { PDFPage } from '../kit/PDFPage.ts';

/** A highlight that the user has stored. */
export interface PageMark {
  id: string;
  kind: 'Highlight' | 'Underline';
  /** In PDF user space. */
  rects: readonly PDFRect[];
  /** Any colour of a style sheet. */
  color: string;
  text: string;
  /** The user has written something about it: a sign in the margin says so. */
  hasNote?: boolean;
}

/** What lies on the picture of a page. */
export type PageAnnotation = { link: PageLink; text: string } | { mark: PageMark };

export interface AnnotationChoice {
  link?: PageLink;
  mark?: PageMark;
  /** What was chosen on the page. */
  element: HTMLElement;
}

/** In points, and as a part of the page's width. */
const SIGN_SIZE = 16;
const SIGN_INSET = 0.06;

/** Draws links and marks in parts of the page, so that they keep their place at any size. */
export function drawAnnotation(
  page: PDFPage,
  annotation: PageAnnotation,
  choose: (choice: AnnotationChoice) => void,
): HTMLElement {
  const sheet = { left: 0, top: page.getPageHeight(), right: page.getPageWidth(), bottom: 0 };
  if ('link' in annotation) {
    const { link, text } = annotation;
    const [left, top, right, bottom] = link.rect;
    const element = createControl('link', text || link.uri || '', (chosen) =>
      choose({ link, element: chosen }),
    );
    element.className = 'fwr-annot-link';
    placeWithin(element, findPlace(page, { left, top, right, bottom }), sheet);
    return element;
  }
  const { mark } = annotation;
  const element = createControl('button', mark.text, (chosen) => choose({ mark, element: chosen }));
  element.className = mark.kind === 'Underline' ? 'fwr-annot-underline' : 'fwr-annot-highlight';
  element.style.setProperty('--mark-color', mark.color);
  const places = mark.rects.map((rect) => findPlace(page, rect));
  const whole = uniteRects(places);
  placeWithin(element, whole, sheet);
  for (const place of places) {
    const box = document.createElement('div');
    placeWithin(box, place, whole);
    element.append(box);
  }
  if (mark.hasNote) {
    const sign = document.createElement('div');
    sign.className = 'fwr-annot-note';
    const { top } = places[0]!;
    const left = sheet.right * SIGN_INSET;
    placeWithin(sign, { left, top, right: left + SIGN_SIZE, bottom: top - SIGN_SIZE }, whole);
    element.append(sign);
  }
  return element;
}

/** No anchor: the browser would open its address by itself, on a click with the middle button. */
function createControl(role: string, name: string, choose: (element: HTMLElement) => void): HTMLElement {
  const element = document.createElement('div');
  Object.assign(element, { role, tabIndex: 0, ariaLabel: name });
  element.addEventListener('click', () => choose(element));
  element.addEventListener('keydown', (event) => {
    if (event.key === 'Enter') choose(element);
  });
  return element;
}

function findPlace(page: PDFPage, rect: PDFRect): PDFRect {
  return normalizeRect(page.transRectWithPageMatrix(rect));
}

function placeWithin(element: HTMLElement, { left, top, right, bottom }: PDFRect, outer: PDFRect): void {
  const width = outer.right - outer.left;
  const height = outer.top - outer.bottom;
  const percent = (part: number, whole: number) => `${(100 * part) / whole}%`;
  Object.assign(element.style, {
    position: 'absolute',
    left: percent(left - outer.left, width),
    top: percent(outer.top - top, height),
    width: percent(right - left, width),
    height: percent(top - bottom, height),
  });
}
