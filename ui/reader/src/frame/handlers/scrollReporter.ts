import { Util } from '../util.ts';
import { FrameHandler } from './frameHandler.ts';

/** In milliseconds. */
const PAUSE = 100;

/** Tells where the page has been scrolled to. */
export class ScrollReporter extends FrameHandler {
  private readonly life = new AbortController();
  private last = 0;
  private timer?: number;

  register(): void {
    this.last = scrollY;
    const [, fragment] = (document.querySelector('base')?.getAttribute('href') ?? '').split('#');
    if (fragment) Util.scrollToElement(document.getElementById(fragment));
    else scrollTo(0, 0);
    const wait = () => (this.timer ??= window.setTimeout(() => this.report(), PAUSE));
    addEventListener('scroll', wait, { passive: true, signal: this.life.signal });
  }

  release(): void {
    this.life.abort();
    clearTimeout(this.timer);
  }

  private report(): void {
    this.timer = undefined;
    const { body, documentElement: root, scrollingElement } = document;
    const { scrollHeight, scrollTop, clientHeight } = scrollingElement ?? root;
    // A page that is a drawing has no body.
    const heights = [body ?? root, root].flatMap((element) => [element.scrollHeight, element.clientHeight]);
    const current = scrollY;
    this.dispatcher.send('scrollEvent', {
      currentScrollPosition: current,
      lastScrollPosition: this.last,
      isScrollingUp: current < this.last,
      isScrollingDown: current > this.last,
      // Places between two pixels never add up to the whole.
      isAtPageEnd: current + innerHeight >= Math.max(...heights) - 1,
      scrollObject: { scrollHeight, scrollTop, clientHeight },
    });
    this.last = current;
  }
}
