import type { DocumentDatabase } from '@velmora/framework/documents';

import { type AnnotationRecord, ANNOTATION_IDS, noteIdOf } from './annotationRecord.ts';

/** What queries and the sync ask of a stored note before they read it. */
export interface NoteFacts {
  id: string;
  noteId: string;
  userId?: string;
  bookId?: string;
  pageNo?: string | number;
  pageId?: string | number;
  annotationType?: string;
  color?: string;
  tagIds: string[];
  isDeleted: boolean;
  isUnsent: boolean;
  /** See `local_id` of the note. */
  reference?: string;
  localNoteId?: string;
}

const indexes = new WeakMap<DocumentDatabase, NoteIndex>();

/**
 * The facts of all stored notes, by document id. The first reading passes over the database; each later
 * one takes in what was written since, in this window or another.
 */
export class NoteIndex {
  private readonly database: DocumentDatabase;
  private readonly notes = new Map<string, NoteFacts>();
  private since: number | string = 0;
  private reading: Promise<unknown> = Promise.resolve();

  private constructor(database: DocumentDatabase) {
    this.database = database;
  }

  static of(database: DocumentDatabase): NoteIndex {
    const index = indexes.get(database) ?? new NoteIndex(database);
    indexes.set(database, index);
    return index;
  }

  /** One after another, so that an older answer never covers a newer one. */
  read(): Promise<ReadonlyMap<string, NoteFacts>> {
    const reading = this.reading.then(() => this.takeChanges());
    this.reading = reading.catch(() => undefined);
    return reading;
  }

  async find(isWanted: (facts: NoteFacts) => boolean): Promise<NoteFacts[]> {
    const found = [...(await this.read()).values()].filter(isWanted);
    return found.sort((one, other) => (one.id < other.id ? -1 : 1));
  }

  private async takeChanges(): Promise<ReadonlyMap<string, NoteFacts>> {
    const { results, last_seq } = await this.database.changes<AnnotationRecord>({
      since: this.since,
      include_docs: true,
    });
    for (const { id, deleted, doc } of results) {
      if (id < ANNOTATION_IDS.startkey || id > ANNOTATION_IDS.endkey) continue;
      if (deleted || !doc?.highlight) this.notes.delete(id);
      else this.notes.set(id, toFacts(doc));
    }
    this.since = last_seq;
    return this.notes;
  }
}

export function toFacts({ _id, synced, markDeleted, localNoteId, highlight }: AnnotationRecord): NoteFacts {
  const { userId, bookId, pageNo, pageId, annotationType, color, tags, local_id } = highlight;
  return {
    id: _id,
    noteId: highlight.noteId ?? noteIdOf(_id),
    userId,
    bookId,
    pageNo,
    pageId,
    annotationType,
    color,
    // One odd note of the service must not hide all others.
    tagIds: Array.isArray(tags) ? tags.flatMap((tag) => tag?.tagId ?? []) : [],
    isDeleted: Boolean(markDeleted),
    isUnsent: synced === 'NO',
    reference: local_id,
    localNoteId,
  };
}
