import type { NoteRecord } from '@velmora/annotations/sync';

import type { AnnotationRecord } from '../../../ui/annotations/src/sync/annotationRecord.ts';
import type { DocumentMap } from './documentMap.ts';

/** All documents of notes, in the order of their ids. */
export function listDocuments(documents: DocumentMap): AnnotationRecord[] {
  const ids = [...documents.documents.keys()].filter((id) => id.startsWith('annotationstore')).toSorted();
  return ids.flatMap((id) => (documents.read(id) as unknown as AnnotationRecord) ?? []);
}

/** The notes that a user is to see of them. */
export function listNotes(documents: DocumentMap): NoteRecord[] {
  const stored = listDocuments(documents);
  const formerIds = new Set(stored.map(({ localNoteId }) => localNoteId));
  const isThere = ({ markDeleted, highlight }: AnnotationRecord) =>
    !markDeleted && !formerIds.has(highlight.noteId);
  return stored.filter(isThere).map(({ highlight }) => highlight);
}

/** Says in what the found notes differ from those that are expected; nothing when they don't. */
export function compareNotes(
  found: NoteRecord[],
  expected: NoteRecord[],
  describe: (note: NoteRecord) => string,
): string | undefined {
  const toLines = (notes: NoteRecord[]) => notes.map((note) => `${note.noteId} ${describe(note)}`).toSorted();
  const [lines, wanted] = [toLines(found), toLines(expected)];
  if (lines.join('\n') === wanted.join('\n')) return undefined;
  const tooMuch = lines.filter((line) => !wanted.includes(line));
  const missing = wanted.filter((line) => !lines.includes(line));
  return `${tooMuch.join('\n')}\ninstead of\n${missing.join('\n')}`;
}
