import { addressOf } from './elements.ts';
import { FrameHandler } from './frameHandler.ts';

/** Links to activities of the user's course. */
export class LmsLinkHandler extends FrameHandler {
  register(): void {
    this.answerClicks('.lms-link', (element) => {
      this.dispatcher.send('lms', { guid: element.id, src: addressOf(element) });
      return true;
    });
  }
}
