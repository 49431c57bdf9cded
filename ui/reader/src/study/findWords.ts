import type { AnnotationInHand } from '@velmora/annotations/study-options';
import type { WindowBox } from '@velmora/framework/floating';

import type { OpenPage } from '../book/bookSession.ts';
import { placeInWindow } from '../messages/placeInWindow.ts';
import { studyPages } from '../notes/studyPages.ts';
import { locatePageSelection } from '../pdf/pageSelection.ts';

/** Tells where something is in the window, as long as it is there. */
export type FindWords = () => WindowBox | undefined;

/** Where the words are that were selected or tapped, for what opens beside them and stays there. */
export function followWords({ id, rect }: AnnotationInHand): FindWords {
  const { page } = studyPages.active ?? {};
  // Pages that are pictures stand in the window itself.
  if (!page) return () => rect ?? locatePageSelection();
  if (typeof id === 'string') return () => findNotedWords(id);
  if (id !== undefined) return () => findMarked(page, id);
  // Other words may be selected meanwhile.
  const selection = page.document.defaultView?.selectionRange?.cloneRange();
  return () => selection && locate(page, selection);
}

/** Where the words of a stored note are. */
export function findNotedWords(noteId: string): WindowBox | undefined {
  for (const notes of studyPages.shown) {
    const id = notes.getInternalId(noteId);
    const place = id === undefined ? undefined : findMarked(notes.page, id);
    if (place) return place;
  }
  return undefined;
}

function findMarked(page: OpenPage, id: number): WindowBox | undefined {
  const marks = page.document.querySelectorAll(`.annotator-hl[data-annotation-id="${id}"]`);
  const [first, last] = [marks[0], marks[marks.length - 1]];
  if (!first || !last) return undefined;
  const range = page.document.createRange();
  range.setStartBefore(first);
  range.setEndAfter(last);
  return locate(page, range);
}

/** Nothing for a page that has gone. */
function locate({ frame }: OpenPage, range: Range): WindowBox | undefined {
  const place = range.getBoundingClientRect();
  return place.width > 0 ? placeInWindow(frame, place) : undefined;
}
