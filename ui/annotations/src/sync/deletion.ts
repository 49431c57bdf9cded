import type { StoredDocument } from '@velmora/framework/documents';

import { type AnnotationRecord, referenceOf, type SavedAnnotation } from './annotationRecord.ts';

/**
 * What is left of a document once its note is gone: for one that the user deleted its reference, by which a copy is
 * known that comes late.
 */
export function toRemoved(
  { _id, _rev, markDeleted, highlight }: SavedAnnotation,
  isDeleted = Boolean(markDeleted),
): StoredDocument & { _deleted: true } {
  const local_id = referenceOf(highlight);
  return { _id, _rev, _deleted: true, ...(isDeleted && local_id && { highlight: { local_id } }) };
}

/** Marked, a note stays until the service has settled the deletion. */
export function toDeleted(stored: AnnotationRecord): AnnotationRecord {
  const status = stored.highlight.status ? { status: 'Deleted' } : {};
  return { ...stored, synced: 'NO', markDeleted: 'true', highlight: { ...stored.highlight, ...status } };
}
