import { getObjectInStorage } from '../../platform/storage/bookStorage.ts';

let fontPercentage: number | undefined;

/** Cuts the text of every element of the class with an ellipsis at the last line that the element has room for. */
export function wrapMultipleLines(className: string): void {
  for (const element of elementsOfClass(className)) {
    const { height, lineHeight, fontSize } = getComputedStyle(element);
    const line = Number.parseFloat(lineHeight) || Number.parseFloat(fontSize) * 1.2;
    const lines = Math.max(1, Math.floor(Number.parseFloat(height) / line));
    element.style.cssText += `;display:-webkit-box;-webkit-box-orient:vertical;overflow:hidden;-webkit-line-clamp:${lines}`;
  }
}

/** What a form element holds; a label's is its text. */
export function readNodeValue(element: Element | null | undefined): string | undefined {
  if (!element) return undefined;
  if (element instanceof HTMLLabelElement) return element.textContent;
  const holdsValue =
    element instanceof HTMLInputElement ||
    element instanceof HTMLTextAreaElement ||
    element instanceof HTMLSelectElement;
  return holdsValue ? element.value : '';
}

/** Brings the element into view inside its scrolling parts while the page itself stays at its top. */
export function navigateToElement(
  name: string,
  kind: string,
  inOtherWindow = false,
  otherWindow: Window = window,
): void {
  const searched = inOtherWindow ? otherWindow.document : document;
  const element = kind === 'class' ? searched.getElementsByClassName(name)[0] : searched.getElementById(name);
  if (!element) return;
  element.scrollIntoView();
  window.scrollTo(0, 0);
}

export function clearSelection(target: Window = window): void {
  target.getSelection()?.removeAllRanges();
}

/** Sets the font size of the shown book pages, in percent; pages of a fixed layout keep theirs. */
export function setFontSize(percentage: number): void {
  fontPercentage = percentage;
  if (getObjectInStorage('isFixedLayout')) return;
  for (const frame of elementsOfClass('bookFrame')) {
    // Null for a frame of another origin.
    const page = (frame as HTMLIFrameElement).contentDocument;
    if (page?.body) page.body.style.fontSize = `${percentage}%`;
  }
}

/** Gives every descendant with the tag the element's own inline colours. */
export function applyStyleOfParent(element: HTMLElement, tag: string): void {
  for (const child of element.querySelectorAll<HTMLElement>(tag)) {
    child.style.backgroundColor = element.style.backgroundColor;
    child.style.color = element.style.color;
  }
}

export function applyStyleOfParentClass(element: HTMLElement, background: string, text: string): void {
  element.style.backgroundColor = background;
  element.style.color = text;
}

/** The colours replace every other inline style, so the font size is set anew around the headings' change. */
export function changeContrast(element: HTMLElement, text: string, background: string): void {
  element.setAttribute('style', `color:${text}!important;background-color: ${background} !important`);
  reapplyFontSettings();
  applyStyleOfParent(element, 'h1');
  reapplyFontSettings();
}

/** Book pages keep their own table of contents, font and contrast. */
export function keepBookStyle(): void {}

function reapplyFontSettings(): void {
  if (fontPercentage !== undefined) setFontSize(fontPercentage);
}

function elementsOfClass(className: string): HTMLElement[] {
  return [...document.getElementsByClassName(className)] as HTMLElement[];
}
