import type { AudioPosition } from '@velmora/annotations/study-options';

import type { OpenPage } from '../book/bookSession.ts';
import type { AudioPlace } from './audiobook.ts';
import type { BookSounds } from './bookSounds.ts';

type Start = NonNullable<AudioPosition['ranges']>[number];

/** The sentence in which the selection begins, as a place in the recordings of its page; else the page's first one. */
export function findSpokenPlace(
  { recordingsOf, placesIn }: BookSounds,
  { item, document }: OpenPage,
  { elementId, displayTextOffset = 0 }: Partial<Start> = {},
): AudioPlace | undefined {
  const recordings = recordingsOf.get(item) ?? [];
  const places = recordings.flatMap((recording) => {
    const own = placesIn.get(recording) ?? [];
    return own.filter(({ page }) => page === item).map((place) => ({ ...place, recording }));
  });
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
  return place && { id: item.id, audioIndex: recordings.indexOf(place.recording), offset: place.begin };
}

function isFollowedBy(first: Node, second: Node): boolean {
  return Boolean(first.compareDocumentPosition(second) & Node.DOCUMENT_POSITION_FOLLOWING);
}
