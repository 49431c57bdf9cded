import type { AnnotationTag, NoteRecord } from './annotationRecord.ts';

export type TagName = Pick<AnnotationTag, 'tagName'>;

export interface TagChange {
  addTags?: TagName[];
  removeTags?: TagName[];
}

/** The note's tags, which grow in place by those that it does not have yet. */
export function addTags(annotation: NoteRecord, tags: TagName[]): AnnotationTag[] {
  const list = annotation.tags ?? [];
  for (const { tagName } of tags) {
    if (list.some((tag) => tag.tagName === tagName)) continue;
    const userId = annotation.userId ?? '';
    list.push({ tagId: tagName, tagName, insetSeq: 0, userId, shareable: false, shared: false });
  }
  return list;
}

export function removeTags(annotation: NoteRecord, tags: TagName[]): AnnotationTag[] {
  const names = new Set(tags.map((tag) => tag.tagName));
  return (annotation.tags ?? []).filter((tag) => !names.has(tag.tagName));
}

/** The note with its tags changed; without any its `tags` are undefined, and so not stored. */
export function changeTags(annotation: NoteRecord, change: TagChange): NoteRecord {
  const tags = addTags({ ...annotation, tags: [...(annotation.tags ?? [])] }, change.addTags ?? []);
  const left = removeTags({ ...annotation, tags }, change.removeTags ?? []);
  return { ...annotation, tags: left.length > 0 ? left : undefined };
}
