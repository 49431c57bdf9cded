import { OWN_KEYS } from '../page/pageEvents.ts';

/** Players have shortcuts with arrows, with Shift and without. */
const TAKEN = `${OWN_KEYS}, .velmora-component`;

const XHTML = 'http://www.w3.org/1999/xhtml';

const DIRECTIONS: Record<string, 'left' | 'right' | 'forward' | 'backward'> = {
  ArrowLeft: 'left',
  ArrowRight: 'right',
  ArrowUp: 'backward',
  ArrowDown: 'forward',
  Home: 'backward',
  End: 'forward',
};

/**
 * Selects text of a page by keyboard. Shift and an arrow begin at the last click, or at the first line in sight. From
 * then on the arrows move in the text, until Escape gives them back to the pages.
 */
export class TextCaret {
  private readonly page: Document;
  private readonly mark: HTMLElement;
  /** Follows the text while notes are drawn in it. */
  private place: Range | undefined;

  constructor(page: Document) {
    this.page = page;
    this.mark = page.createElementNS(XHTML, 'span') as HTMLElement;
    // Its edge is seen on dark grounds.
    this.mark.setAttribute(
      'style',
      'position: absolute; width: 2px; background: #005a70; outline: 1px solid #fff; pointer-events: none',
    );
  }

  listen(signal: AbortSignal): void {
    // Before the page's keys turn pages.
    this.page.addEventListener('keydown', (event) => this.take(event), { capture: true, signal });
    this.page.addEventListener('pointerdown', () => this.hide(), { signal });
    // The keys are elsewhere, such as in the menu of what was selected.
    this.page.defaultView?.addEventListener('blur', () => this.hide(), { signal });
    this.page.defaultView?.addEventListener('resize', () => this.hide(), { signal });
    signal.addEventListener('abort', () => this.hide());
  }

  private get isShown(): boolean {
    return this.mark.isConnected;
  }

  private take(event: KeyboardEvent): void {
    const { key, shiftKey, ctrlKey, altKey, metaKey } = event;
    if (altKey || metaKey || (event.target as Element).closest?.(TAKEN)) return;
    const isBeginning = !this.isShown && shiftKey && key.startsWith('Arrow');
    if (!this.isShown && !isBeginning) return;
    if (key === 'Escape') this.hide();
    else if (!DIRECTIONS[key]) return;
    else if (!this.move(DIRECTIONS[key], findGranularity(key, ctrlKey), shiftKey)) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  }

  private move(direction: string, granularity: string, isExtended: boolean): boolean {
    const selection = this.page.getSelection();
    if (!selection) return false;
    if (selection.rangeCount === 0 || !this.isInSight(selection.getRangeAt(0))) {
      // A selection is gone once it has become a note; the next one begins where it ended.
      const { place } = this;
      const first =
        place && this.isInSight(place)
          ? ([place.startContainer, place.startOffset] as const)
          : findFirstText(this.page);
      if (!first) return false;
      selection.collapse(...first);
    }
    selection.modify(isExtended ? 'extend' : 'move', direction, granularity);
    this.draw(selection);
    return true;
  }

  private draw({ focusNode, focusOffset }: Selection): void {
    const place = this.page.createRange();
    place.setStart(focusNode!, focusOffset);
    place.collapse(true);
    this.place = place;
    const box = findBox(place);
    const { scrollX, scrollY } = this.page.defaultView!;
    Object.assign(this.mark.style, {
      left: `${box.left + scrollX - 1}px`,
      top: `${box.top + scrollY}px`,
      height: `${box.height}px`,
    });
    // Outside of the body it changes no place that is stored.
    this.page.documentElement.append(this.mark);
    this.mark.scrollIntoView({ block: 'nearest', inline: 'nearest' });
  }

  private hide(): void {
    this.mark.remove();
  }

  private isInSight(range: Range): boolean {
    const { top, bottom } = range.collapsed ? findBox(range) : range.getBoundingClientRect();
    return bottom > 0 && top < this.page.documentElement.clientHeight;
  }
}

function findGranularity(key: string, isByWord: boolean): string {
  if (key === 'Home' || key === 'End') return 'lineboundary';
  if (key === 'ArrowUp' || key === 'ArrowDown') return 'line';
  return isByWord ? 'word' : 'character';
}

/** Between two elements, and where a line wraps, a place has no box of its own: it is where the next text begins. */
function findBox({ startContainer, startOffset }: Range): DOMRect {
  const page = startContainer.ownerDocument!;
  const range = page.createRange();
  range.setStart(startContainer, startOffset);
  range.collapse(true);
  const texts = page.createTreeWalker(page.body, NodeFilter.SHOW_TEXT);
  texts.currentNode = startContainer.childNodes[startOffset] ?? startContainer;
  if (texts.currentNode !== startContainer && texts.currentNode.nodeType === Node.TEXT_NODE) {
    range.selectNodeContents(texts.currentNode);
  }
  while (range.getClientRects().length === 0 && texts.nextNode()) range.selectNodeContents(texts.currentNode);
  return range.getClientRects()[0] ?? range.getBoundingClientRect();
}

/** The start of the first text whose first line is in sight. */
function findFirstText(page: Document): [Node, number] | undefined {
  const texts = page.createTreeWalker(page.body, NodeFilter.SHOW_TEXT);
  const range = page.createRange();
  while (texts.nextNode()) {
    const { currentNode: text } = texts;
    if (!text.textContent?.trim()) continue;
    range.selectNodeContents(text);
    const box = range.getClientRects()[0];
    if (box && box.top >= 0 && box.height > 0) return [text, text.textContent.search(/\S/)];
  }
  return undefined;
}
