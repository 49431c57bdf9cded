import type { AnnotationRecord, NoteRecord } from './annotationRecord.ts';

/** What became of the user's notes. */
export interface NoteChanges {
  /** Whether a sync brought them, and not the user here. */
  isFromSync: boolean;
  /** New and changed notes, as they are now. */
  changed: NoteRecord[];
  /** Ids of notes that are gone. */
  removed: string[];
  /** Notes that got the service's id in place of the local one; both ids find them. */
  renamed: { from: string; to: string }[];
}

/** What these documents tell of their notes. A note that is gone is so under each id that it ever had. */
export function toChanges(...documents: AnnotationRecord[]): Pick<NoteChanges, 'changed' | 'removed'> {
  const idsOf = ({ highlight, localNoteId, copyIds = [] }: AnnotationRecord) =>
    [highlight.noteId, localNoteId, ...copyIds].flatMap((id) => id ?? []);
  return {
    changed: documents.flatMap((one) => (one.markDeleted ? [] : [one.highlight])),
    removed: documents.flatMap((one) => (one.markDeleted ? idsOf(one) : [])),
  };
}
