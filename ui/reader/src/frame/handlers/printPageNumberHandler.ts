import { Util } from '../util.ts';
import { FrameHandler } from './frameHandler.ts';

const BLOCK = 'pageNumberBlock';
/** In pixels, between the numbers of two printed pages that begin at one place. */
const LINE = 20;

/** Shows beside the text where the pages of the printed book begin. */
export class PrintPageNumberHandler extends FrameHandler {
  register(): void {
    this.dispatcher.on('frameLoaded', () => {
      this.draw(false);
      // The text flows anew in another window, and at another size as well.
      let height = document.body.offsetHeight;
      new ResizeObserver(() => {
        if (height === document.body.offsetHeight) return;
        height = document.body.offsetHeight;
        this.draw(true);
      }).observe(document.body);
      addEventListener('resize', () => this.draw(true));
    });
  }

  private draw(isResized: boolean): void {
    try {
      for (const block of document.querySelectorAll(`.${BLOCK}`)) block.remove();
      const breaks = [...document.querySelectorAll('.pagebreak, .pageBreak')];
      const { annotationContentType, features } = Util.getLearningContext();
      const isWanted = features?.enablePrintPageNumbers === true && breaks.length > 0;
      if (isWanted) document.body.append(...layOut(breaks, annotationContentType === 'EPUB3'));
      const type = isWanted && !isResized ? 'scrollToContentPrintPage' : 'pageNumberBlocksNotLoaded';
      this.dispatcher.send(type);
    } catch (error) {
      console.error('The numbers of the printed pages are missing:', error);
    }
  }
}

function layOut(breaks: readonly Element[], isNamedByLabel: boolean): HTMLElement[] {
  const left = findTextEdge();
  const tops = breaks.map((mark) => Math.trunc(mark.getBoundingClientRect().top + scrollY));
  return breaks.flatMap((mark, index) => {
    // Such a break shows its number itself.
    if (isNamedByLabel && mark.hasAttribute('aria-label')) return [];
    const top = tops[index]! + (tops[index] === tops[index - 1] ? LINE : 0);
    const block = document.createElement('div');
    block.className = BLOCK;
    block.dataset.contenturn = mark.id;
    block.dataset.uri = mark.id;
    block.ariaHidden = 'true';
    block.style.cssText = `top: ${top}px; left: ${left}px`;
    block.textContent = mark.getAttribute('title') ?? '';
    return block;
  });
}

function findTextEdge(): number {
  const blocks = [
    document.querySelector<HTMLElement>('body > section'),
    document.querySelector<HTMLElement>('div.spf-rce-section-content'),
  ];
  return blocks.map((block) => block?.offsetLeft).find(Boolean) ?? 0;
}
