import type { PageDispatcher } from '../frameMessages.ts';
import type { PopupItem } from '../learningContext.ts';

export type PopupKind = 'glossary' | 'footnotes' | 'biblioref' | 'externallinkpopup';

/** The message by which the reader shows an explanation beside a link; without an item it takes it away. */
export interface ReferencePopup {
  kind: PopupKind;
  item?: PopupItem;
  /** The link's place in the window of the page. */
  place: { left: number; top: number; width: number; height: number };
}

/** The popup stands in the reader's window, where it has its looks, its language and its keys. */
export function showReferencePopup(
  dispatcher: PageDispatcher,
  kind: PopupKind,
  link: Element,
  item?: PopupItem,
): void {
  // A link that runs over two lines is answered where it begins.
  const { left, top, width, height } = link.getClientRects()[0] ?? link.getBoundingClientRect();
  const popup: ReferencePopup = { kind, item, place: { left, top, width, height } };
  dispatcher.send('referencePopup', popup);
}
