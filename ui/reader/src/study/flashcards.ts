import { quotedWords } from '@velmora/annotations/notes';
import type { NoteRecord } from '@velmora/annotations/sync';

/** What a flashcard shows first, and on its back. */
export interface CardSides {
  term: string;
  definition: string;
}

/** In letters: longer passages explain something, shorter ones name it. */
const LONGEST_TERM = 60;

/** A new card begins with the words that it was made of. */
export function readSides(card: NoteRecord): CardSides {
  const { term, definition } = (card.flashcard ?? {}) as Partial<CardSides>;
  if (term !== undefined || definition !== undefined) {
    return { term: term ?? '', definition: definition ?? '' };
  }
  const words = quotedWords(card);
  return words.length > LONGEST_TERM ? { term: '', definition: words } : { term: words, definition: '' };
}
