import type { AnnotationInHand } from '@velmora/annotations/study-options';
import type { NoteRecord } from '@velmora/annotations/sync';
import type { WindowBox } from '@velmora/framework/floating';

import { placeInWindow } from '../messages/placeInWindow.ts';
import { studyPages } from '../notes/studyPages.ts';
import { locatePageSelection } from '../pdf/pageSelection.ts';

/** Where in the window the words are that were selected or tapped, for what opens beside them. */
export function findSelectedWords({ id, rect }: AnnotationInHand): WindowBox | undefined {
  const { page } = studyPages.active ?? {};
  // Pages that are pictures stand in the window itself.
  if (!page) return rect ?? locatePageSelection();
  const selection = id === undefined ? page.document.defaultView?.selectionRange : undefined;
  const place = rect ?? selection?.getBoundingClientRect();
  return place && placeInWindow(page.frame, place);
}

/** Where in the window the words of a stored note are; undefined while their page isn't on the screen. */
export function findNotedWords({ noteId }: NoteRecord): WindowBox | undefined {
  for (const notes of studyPages.shown) {
    const id = noteId && notes.getInternalId(noteId);
    const { document, frame } = notes.page;
    const marks = document.querySelectorAll(`.annotator-hl[data-annotation-id="${id}"]`);
    const [first, last] = [marks[0], marks[marks.length - 1]];
    if (!first || !last) continue;
    const range = document.createRange();
    range.setStartBefore(first);
    range.setEndAfter(last);
    return placeInWindow(frame, range.getBoundingClientRect());
  }
  return undefined;
}
