import { addressOf, findTarget, placeOf } from './elements.ts';
import { FrameHandler } from './frameHandler.ts';

/** The folder in which books keep their pages. */
const CONTENT_FOLDER = 'OPS';

/** Links to other places of the book. */
export class CrossRefHandler extends FrameHandler {
  register(): void {
    this.answerClicks('a.xref, a:not([class])', (link) => {
      const address = addressOf(link);
      if (!address || new URL(address).origin !== location.origin) return false;
      const target = findTarget(address);
      if (target) {
        this.dispatcher.send('scroll', { ...placeOf(target), src: address });
        return true;
      }
      const href = address.slice(Math.max(address.indexOf(CONTENT_FOLDER), 0));
      // Folders of the user may bear that name as well: the reader goes by the whole address.
      this.dispatcher.send('xrefContent', { href, time: Date.now(), src: address });
      return true;
    });
  }
}
