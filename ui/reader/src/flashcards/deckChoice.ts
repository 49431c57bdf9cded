import { getUserNotes } from '@velmora/annotations/sync';
import { getObjectInStorage, getSignedIn, keepObject } from '@velmora/framework/storage';
import { useEffect, useState } from 'react';

/** What the user practises in a book. */
export interface DeckChoice {
  /** Key of a chapter; undefined for the whole book. */
  chapter?: string;
  /** Cards that are left out, by their ids. */
  leftOut: readonly string[];
  /** Which side comes first. */
  first: 'term' | 'definition';
}

const ALL: DeckChoice = { leftOut: [], first: 'term' };

/** Several users of one machine each have a choice of their own. */
export function useDeckChoice(bookId: string) {
  const key = `flashcardDeck_${bookId}_${getSignedIn().userId ?? ''}`;
  const [choice, setChoice] = useState<DeckChoice>(() => ({
    ...ALL,
    ...getObjectInStorage<DeckChoice>(key),
  }));

  useEffect(() => {
    let isLeft = false;
    const notes = getUserNotes();
    // A card gets another id when it is first synced.
    void Promise.all(choice.leftOut.map(async (id) => (await notes.find(id))?.noteId)).then((ids) => {
      const leftOut = ids.filter((id) => id !== undefined);
      if (!isLeft && leftOut.join() !== choice.leftOut.join()) setChoice({ ...choice, leftOut });
    });
    return () => {
      isLeft = true;
    };
  }, [choice]);

  const change = (changed: Partial<DeckChoice>) => {
    const next = { ...choice, ...changed };
    setChoice(next);
    keepObject(key, next);
  };
  return [choice, change] as const;
}
