import { useEffect, useState } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import type { OpenBook } from '../book/openBook.ts';

interface DeckPlace {
  /** Ids of the cards as they were shuffled. */
  order: readonly string[];
  /** The card that was turned to, or turned round. Until then the first one is shown, whichever that proves to be. */
  noteId?: string;
  /** Whichever comes there stands for a card that is deleted. */
  place: number;
}

/** Where the decks of an open book were left: the panel closes for whoever goes to a card's place in the text. */
const left = new WeakMap<OpenBook, Map<string, DeckPlace>>();

export function useDeckPlace(chapter = '') {
  const { book } = useBookSession();
  const [place, setPlace] = useState<DeckPlace>(
    () => left.get(book)?.get(chapter) ?? { order: [], place: 0 },
  );
  useEffect(() => {
    const decks = left.get(book) ?? new Map<string, DeckPlace>();
    left.set(book, decks.set(chapter, place));
  }, [book, chapter, place]);
  return [place, setPlace] as const;
}
