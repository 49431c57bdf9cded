import { addressOf, findTarget, placeOf, textOf } from './elements.ts';
import { FrameHandler } from './frameHandler.ts';

/** Links to printed pages, terms and places of the index, and what is to be seen enlarged. */
export class PageRefHandler extends FrameHandler {
  register(): void {
    // Whatever happens to a link, the page itself stays in its frame.
    for (const link of document.querySelectorAll('a')) link.setAttribute('target', '_blank');

    this.answerClicks('a.pageref, a.termref, a.index-locator, .lightbox', (element) => {
      const src = addressOf(element);
      if (!src) return false;
      const type = element.getAttribute('class') || 'noclass';
      const target = type === 'termref' ? findTarget(src) : null;
      if (target) this.dispatcher.send('scroll', { ...placeOf(target), src });
      else this.dispatcher.send('ewl', { title: textOf(element) || ' ', src, type });
      return true;
    });
  }
}
