/** Finds the frame that shows a book's page. */
const FRAME = '.halvar-mirrat-frame';

/**
 * The point below the middle of a button in a book's page, as the page around it counts. It is measured anew each time;
 * without a button or a frame it is the corner of the page.
 */
export class IframeTooltipAnchor {
  readonly clientWidth = 0;
  readonly clientHeight = 0;
  readonly #button: Element | null;

  constructor(button: Element | null) {
    this.#button = button;
  }

  getBoundingClientRect(): DOMRect {
    const frame = document.querySelector(FRAME)?.getBoundingClientRect();
    const button = this.#button?.getBoundingClientRect();
    if (!frame || !button) return new DOMRect();
    return new DOMRect(frame.x + button.x + button.width / 2, frame.y + button.bottom);
  }
}
