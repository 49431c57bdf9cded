import {
  type AnnotationRecord,
  isTarvikDeleted,
  type NoteRecord,
  type SavedAnnotation,
  toMilliseconds,
} from './annotationRecord.ts';

/** What an edit made here leaves of the stored note; it is newer than what it was made on, whatever the clocks say. */
export function absorbEdit(
  stored: SavedAnnotation,
  record: Omit<AnnotationRecord, '_id'>,
  now: number,
): AnnotationRecord {
  const storedTime = toMilliseconds(stored.highlight.updatedTime) ?? 0;
  const givenTime = toMilliseconds(record.highlight.updatedTime) ?? storedTime;
  // An edit that has no time, or still that of the stored note, is made now.
  const updatedTime = Math.max(givenTime === storedTime ? now : givenTime, storedTime + 1);
  const edited = { ...record.highlight, updatedTime };
  const { annotationType = stored.highlight.annotationType } = record.highlight;
  if (annotationType === 'Highlight') {
    return { ...stored, synced: 'NO', highlight: absorb(stored.highlight, edited) };
  }
  // Without its owner, book or type the note would never be found again.
  const { noteId, local_id, userId, bookId } = stored.highlight;
  const { localNoteId } = stored;
  return {
    ...record,
    _id: stored._id,
    synced: 'NO',
    localNoteId,
    highlight: { ...edited, noteId, local_id, userId, bookId, annotationType },
  };
}

/** What the store is to hold once it learns of the service's note; undefined when it stays as it is. */
export function mergeServiceNote(
  stored: AnnotationRecord | undefined,
  note: NoteRecord,
): Omit<AnnotationRecord, '_id'> | 'removed' | undefined {
  if (isTarvikDeleted(note)) return stored && 'removed';
  if (!stored) return { synced: 'YES', highlight: note };
  if (stored.markDeleted) return undefined;

  const storedTime = toMilliseconds(stored.highlight.updatedTime) ?? 0;
  const serviceTime = toMilliseconds(note.updatedTime) ?? 0;
  if (storedTime < serviceTime && (storedTime || stored.synced !== 'NO')) return takeOver(stored, note);
  if (stored.synced === 'NO') return undefined;
  const isSame = isSameContent(stored.highlight, note);
  // Another device sent an older version over the one that the service had from here. Without a time it is
  // a change by someone who sets none.
  if (serviceTime && storedTime > serviceTime && !isSame) return { ...stored, synced: 'NO' };
  if (storedTime === serviceTime && isSame) return undefined;
  return takeOver(stored, note);
}

function takeOver(stored: AnnotationRecord, note: NoteRecord): AnnotationRecord {
  const highlight = note.annotationType === 'Highlight' ? absorb(stored.highlight, note) : note;
  return { ...stored, synced: 'YES', highlight };
}

/** A highlight keeps its place and the highlighted content; only these members are ever edited. */
function absorb(stored: NoteRecord, edited: NoteRecord): NoteRecord {
  const { color, noteType, updatedTime, tags, shared = stored.shared } = edited;
  const { noteText } = edited.highlight ?? stored.highlight ?? {};
  const highlight = { ...stored.highlight, noteText };
  return { ...stored, color, noteType, updatedTime, tags, shared, highlight };
}

function isSameContent(stored: NoteRecord, note: NoteRecord): boolean {
  return contentOf(stored) === contentOf(note);
}

function contentOf({ annotationType, color, noteType, tags, shared, highlight }: NoteRecord): string {
  const content = annotationType === 'Highlight' ? highlight?.noteText : highlight;
  return JSON.stringify([color, noteType, tags ?? [], shared ?? false, content], sortMembers);
}

function sortMembers(_name: string, value: unknown): unknown {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) return value;
  return Object.fromEntries(Object.entries(value).sort(([one], [other]) => (one < other ? -1 : 1)));
}
