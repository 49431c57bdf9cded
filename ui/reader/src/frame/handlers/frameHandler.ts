import type { PageDispatcher } from '../frameMessages.ts';

/** One thing that a page tells the reader of. */
export abstract class FrameHandler {
  protected readonly dispatcher: PageDispatcher;

  constructor(dispatcher: PageDispatcher) {
    this.dispatcher = dispatcher;
  }

  /** Called once, when the page's elements are there. */
  abstract register(): void;

  /**
   * Listens at the document, behind the annotation library and before the reader: highlights in links come first,
   * and what no handler answers is followed as any other link. Keys on links arrive as clicks.
   */
  protected answerClicks(selector: string, answer: (element: Element, event: MouseEvent) => boolean): void {
    document.addEventListener('click', (event) => {
      const element = event.defaultPrevented ? null : (event.target as Element).closest(selector);
      if (element && answer(element, event)) event.preventDefault();
    });
  }
}
