/**
 * Where formulas, figures, their texts and the page's content are found, in every kind of page: HTML, XHTML,
 * and formulas written in MathML or typeset by either generation of the math engine.
 */

export const XHTML = 'http://www.w3.org/1999/xhtml';

/** Elements that the reader and its tools have put around content. They count as not there. */
export const MARKS = '.annotator-hl, .searchHighlight';

/** Elements that the reader and its tools have added to a page. Their text is not the page's. */
export const ADDITIONS = '.annotatorHandleContainer, .pageNumberBlock, #renderPopup';

/** Elements whose text is not the page's: players and viewers have texts of their own, too. */
const WITHOUT_TEXT = `${ADDITIONS}, [data-media]`;

const FORMULAS = 'mjx-container, .MathJax, .MathJax_CHTML, [data-mathml], math';

/** What is highlighted as a whole or not at all: nothing inside can be marked. */
const CLOSED =
  'script, style, svg, audio, select, textarea, button, object, iframe, [role="tooltip"], figure .overlay, .velmora-component';

/** Tables that stand in a figure element are text. */
const TABLE_FIGURES = '.figureTable, .table';

/** Before it is played, a film may be a mere card. */
const EMBEDDED_VIDEO = '.video-embedded-container, .velmora-component.video';

/** The place of a player, which is highlighted as a film that the page shows without one. */
const PLACED_FILM = `[data-media]:has(video, ${EMBEDDED_VIDEO})`;

function toElement(node: Node | null): Element | null {
  return node?.nodeType === Node.ELEMENT_NODE ? (node as Element) : (node?.parentElement ?? null);
}

export function isText(node: Node): node is Text {
  return node.nodeType === Node.TEXT_NODE || node.nodeType === Node.CDATA_SECTION_NODE;
}

/** The whole formula around a node, or the node itself. */
export function closestFormula(node: Node | null): Element | null {
  return closestOutermost(node, FORMULAS);
}

function closestOutermost(node: Node | null, selector: string): Element | null {
  let outermost: Element | null = null;
  for (let next = toElement(node)?.closest(selector); next; next = next.parentElement?.closest(selector)) {
    outermost = next;
  }
  return outermost;
}

export function formulasIn(element: Element): Element[] {
  return [...element.querySelectorAll(FORMULAS)].filter((formula) => closestFormula(formula) === formula);
}

/** The formula's MathML; typeset ones hold a copy of it. */
export function readFormula(formula: Element): { source: string; math: Element | null } {
  const source = formula.getAttribute('data-mathml');
  if (source) {
    const math = new DOMParser().parseFromString(source, 'text/html').querySelector('math');
    return { source, math };
  }
  const math = formula.localName === 'math' ? formula : formula.querySelector('math');
  return { source: math?.outerHTML ?? '', math };
}

/** The older math engine keeps a formula's source in a script behind it, with the same id but for its end. */
export function formulaTwin(formula: Element): Element | null {
  const id = formula.id.replace('-Frame', '');
  return id && id !== formula.id ? formula.ownerDocument.getElementById(id) : null;
}

export type ContentKind = 'text' | 'image' | 'video' | 'mathml' | 'closed' | 'addition' | 'open';

/** What an element is to a highlight; "open" ones are looked into. */
export function kindOf(node: Node): ContentKind {
  if (isText(node)) return 'text';
  const element = node as Element;
  if (node.nodeType !== Node.ELEMENT_NODE) return 'addition';
  if (element.localName === 'img') return isImage(element) ? 'image' : 'closed';
  if (element.localName === 'video' || element.matches(PLACED_FILM)) return 'video';
  if (element.matches(FORMULAS)) return 'mathml';
  if (element.matches(CLOSED)) return 'closed';
  return element.matches(WITHOUT_TEXT) ? 'addition' : 'open';
}

/** The outermost element around a node that is not looked into. */
export function closestClosed(node: Node | null): Element | null {
  return closestOutermost(node, `${FORMULAS}, ${CLOSED}, ${WITHOUT_TEXT}`);
}

/** Pictures without an address of their own show nothing. */
function isImage(element: Element): boolean {
  const { src } = element as HTMLImageElement;
  return src !== '' && src !== element.ownerDocument.URL && !closestEmbeddedVideo(element);
}

/** A player's block: its captions and times are no text of the page. */
export function closestEmbeddedVideo(node: Node | null): Element | null {
  return toElement(node)?.closest(EMBEDDED_VIDEO) ?? null;
}

/** The place of a player or viewer around what it shows. */
export function closestPlayer(node: Node | null): Element | null {
  return toElement(node)?.closest('[data-media]') ?? null;
}

export function closestFigure(node: Node | null): Element | null {
  let figure = toElement(node)?.closest('figure') ?? null;
  while (figure?.matches(TABLE_FIGURES)) figure = figure.parentElement?.closest('figure') ?? null;
  return figure;
}

/** The last element that belongs to a figure: the credit that may stand behind it. */
export function findFigureEnd(figure: Element): Element {
  const next = figure.nextElementSibling;
  return next?.classList.contains('Credit') ? next : figure;
}

/** Marks the content of a page in a frame, so that selections in it count. */
export function markFrameContent(element: Element): void {
  element.classList.add('halvar-mirrat-viewer', 'annotation-wrapper');
}

/** The part of the page in which selections count. */
export function closestReadingArea(node: Node | null): Element | null {
  const areas = '.filmstrip-wrapper-viewer .page-content, .halvar-reader-content, .annotation-wrapper';
  return toElement(node)?.closest(areas) ?? null;
}
