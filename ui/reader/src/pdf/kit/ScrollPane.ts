/** The element in which pages are scrolled: a viewer's own, or one that the host lends to several viewers. */
export class ScrollPane {
  private readonly element: HTMLElement;

  constructor(element: HTMLElement) {
    this.element = element;
  }

  getContentPositionX(): number {
    return this.element.scrollLeft;
  }

  getContentPositionY(): number {
    return this.element.scrollTop;
  }

  scrollBy(left: number, top: number): void {
    // Even a step of nothing ends a smooth scrolling that is under way.
    if (left || top) this.element.scrollBy({ left, top, behavior: 'instant' });
  }

  /** Brings the element's upper left corner to that of the pane, less the offset; without an x it moves up and down only. */
  scrollToElement(element: Element, { x, y }: { x?: number; y: number }): void {
    const view = this.getViewRect();
    const { left, top } = element.getBoundingClientRect();
    this.scrollBy(x === undefined ? 0 : left - view.left + x, top - view.top + y);
  }

  /** Moves only when nothing of the element is in sight. */
  reveal(element: Element): void {
    const view = this.getViewRect();
    const { top, bottom } = element.getBoundingClientRect();
    if (bottom <= view.top || top >= view.bottom) this.scrollToElement(element, { y: 0 });
  }

  /** What is seen of the pages, in pixels of the window and without the scroll bars. */
  getViewRect(): DOMRect {
    const { left, top } = this.element.getBoundingClientRect();
    const { clientLeft, clientTop, clientWidth, clientHeight } = this.element;
    return new DOMRect(left + clientLeft, top + clientTop, clientWidth, clientHeight);
  }

  /** Returns the operation that ends the listening. */
  onScroll(handler: () => void): () => void {
    this.element.addEventListener('scroll', handler, { passive: true });
    return () => this.element.removeEventListener('scroll', handler);
  }
}
