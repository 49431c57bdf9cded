import type { AudioPosition } from '@velmora/annotations/study-options';
import type { PageItem } from '@velmora/pipeline/book-details';

import type { OpenPage } from '../book/bookSession.ts';
import type { AudioPlace } from './audiobook.ts';
import type { BookSounds } from './bookSounds.ts';

type Start = NonNullable<AudioPosition['ranges']>[number];

/** The sentence in which the selection begins, as a place in the recordings of its page; else the page's first one. */
export function findSpokenPlace(
  sounds: BookSounds,
  { item, document }: OpenPage,
  { elementId, displayTextOffset = 0 }: Partial<Start> = {},
): AudioPlace | undefined {
  const places = listPlaces(sounds, item);
  const origin = elementId ? document.querySelector(elementId) : null;
  const isBefore = ({ fragment }: { fragment: string }) => {
    const sentence = document.getElementById(fragment);
    if (!sentence || !origin) return false;
    if (!origin.contains(sentence)) return isFollowedBy(sentence, origin) || sentence.contains(origin);
    const between = document.createRange();
    between.setStart(origin, 0);
    between.setEndBefore(sentence);
    return between.toString().length <= displayTextOffset;
  };
  const place = places.findLast(isBefore) ?? places[0];
  return place && { recording: place.recording, offset: place.begin };
}

/** Whether any sentence of a page is read aloud. */
export function isSpoken(sounds: BookSounds, item: PageItem): boolean {
  return listPlaces(sounds, item).length > 0;
}

function listPlaces({ recordingsOf, placesIn }: BookSounds, item: PageItem) {
  return (recordingsOf.get(item) ?? []).flatMap((recording) => {
    const own = placesIn.get(recording) ?? [];
    return own.filter(({ page }) => page === item).map((place) => ({ ...place, recording }));
  });
}

function isFollowedBy(first: Node, second: Node): boolean {
  return Boolean(first.compareDocumentPosition(second) & Node.DOCUMENT_POSITION_FOLLOWING);
}
