import type { PageDispatcher } from '../frameMessages.ts';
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
      followInBook(this.dispatcher, address);
      return true;
    });
  }
}

export function followInBook(dispatcher: PageDispatcher, address: string): void {
  const target = findTarget(address);
  if (target) {
    dispatcher.send('scroll', { ...placeOf(target), src: address });
    return;
  }
  const href = address.slice(Math.max(address.indexOf(CONTENT_FOLDER), 0));
  // Folders of the user may bear that name as well: the reader goes by the whole address.
  dispatcher.send('xrefContent', { href, time: Date.now(), src: address });
}
