import type { NoteRecord } from '@velmora/annotations/sync';

/** What the user sees in a stored annotation. */
export type NoteKind = 'note' | 'highlight' | 'flashcard' | 'bookmark';

export const NOTE_KINDS: readonly NoteKind[] = ['note', 'highlight', 'flashcard', 'bookmark'];

/** Each list narrows the notes to those that have one of its values; an empty one lets all pass. */
export interface NoteFilter {
  kinds: readonly NoteKind[];
  /** Names, as notes store them. */
  colors: readonly string[];
  tags: readonly string[];
}

export const NO_FILTER: NoteFilter = { kinds: [], colors: [], tags: [] };

export function kindOf({ annotationType, highlight }: NoteRecord): NoteKind {
  if (annotationType === 'Bookmark') return 'bookmark';
  if (annotationType === 'flashcard') return 'flashcard';
  return highlight?.noteText?.trim() ? 'note' : 'highlight';
}

export function filterNotes(notes: readonly NoteRecord[], { kinds, colors, tags }: NoteFilter): NoteRecord[] {
  const isAmong = (wanted: readonly string[], values: readonly (string | undefined)[]) =>
    wanted.length === 0 || values.some((value) => value !== undefined && wanted.includes(value));
  return notes.filter(
    (note) =>
      isAmong(kinds, [kindOf(note)]) &&
      isAmong(colors, [note.color]) &&
      isAmong(
        tags,
        (note.tags ?? []).map(({ tagName }) => tagName),
      ),
  );
}

/** Tags of the notes, each once and in the order of the alphabet. */
export function listTags(notes: readonly NoteRecord[]): string[] {
  const names = new Set(notes.flatMap(({ tags = [] }) => tags.map(({ tagName }) => tagName)));
  return [...names].toSorted((one, other) => one.localeCompare(other));
}
