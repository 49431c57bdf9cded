import { addressOf } from '../handlers/elements.ts';
import { FrameHandler } from '../handlers/frameHandler.ts';
import { showReferencePopup } from './showReferencePopup.ts';

const LINKS = 'a.ulink';

/** Links out of the book tell where they lead, under the pointer and under the keys. */
export class ExternalLinkHandler extends FrameHandler {
  register(): void {
    const show = ({ target }: Event) => {
      const link = (target as Element).closest?.(LINKS);
      const address = link && addressOf(link);
      if (address)
        showReferencePopup(this.dispatcher, 'externallinkpopup', link, {
          id: '',
          term: '',
          meaning: address,
        });
    };
    const hide = ({ target }: Event) => {
      const link = (target as Element).closest?.(LINKS);
      if (link) showReferencePopup(this.dispatcher, 'externallinkpopup', link);
    };
    for (const type of ['mouseover', 'focusin']) document.addEventListener(type, show);
    for (const type of ['mouseout', 'focusout']) document.addEventListener(type, hide);
  }
}
