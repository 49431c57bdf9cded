import type { DocumentDatabase, StoredDocument } from '@velmora/framework/documents';
import { LRUCache } from 'lru-cache';

import {
  ANNOTATION_IDS,
  annotationId,
  type AnnotationRecord,
  isLocalId,
  noteIdOf,
  type SavedAnnotation,
} from './annotationRecord.ts';
import { readDocument, tryPut, withRevision } from './documents.ts';

/** What queries and the sync ask of a stored note before they read it. */
export interface NoteFacts {
  id: string;
  revision: string;
  noteId: string;
  /** Other ids by which an open page may ask for the note. */
  otherIds: string[];
  userId?: string;
  bookId?: string;
  pageNo?: string | number;
  pageId?: string | number;
  annotationType?: string;
  color?: string;
  tagIds: string[];
  courseId?: string;
  serverUpdatedTime?: string | number;
  isDeleted: boolean;
  isUnsent: boolean;
  movedTo?: string;
  /** See `local_id` of the note. */
  reference?: string;
}

interface Facts {
  notes: ReadonlyMap<string, NoteFacts>;
  /** References of notes that the user deleted here, with the ids of their documents, which are gone. */
  deletedReferences: ReadonlyMap<string, string>;
}

interface Snapshot extends StoredDocument {
  format: number;
  since: number | string;
  notes: NoteFacts[];
  deletedReferences: [reference: string, id: string][];
}

/** The database gives documents of this kind no place among its changes. */
const SNAPSHOT = '_local/noteIndex';
/** Another number makes every machine read its notes anew. */
const SNAPSHOT_FORMAT = 1;
const CHANGES_PER_SNAPSHOT = 500;
/** Enough for the notes of a book, without keeping those of a whole school life. */
const NOTES_IN_MEMORY = 3000;

const indexes = new WeakMap<DocumentDatabase, NoteIndex>();

/**
 * The facts of all stored notes, by document id. Each reading takes in what was written since the last one,
 * in this window or another; a snapshot spares the first one the way over the whole database.
 */
export class NoteIndex {
  private readonly database: DocumentDatabase;
  private readonly notes = new Map<string, NoteFacts>();
  private readonly deletedReferences = new Map<string, string>();
  private readonly documents = new LRUCache<string, SavedAnnotation>({ max: NOTES_IN_MEMORY });
  private since: number | string = 0;
  private changesSinceSnapshot = 0;
  private reading: Promise<unknown>;

  private constructor(database: DocumentDatabase) {
    this.database = database;
    this.reading = this.takeSnapshot().catch(() => undefined);
  }

  static of(database: DocumentDatabase): NoteIndex {
    const index = indexes.get(database) ?? new NoteIndex(database);
    indexes.set(database, index);
    return index;
  }

  /** One after another, so that an older answer never covers a newer one. */
  read(): Promise<Facts> {
    const reading = this.reading.then(() => this.takeChanges());
    this.reading = reading.catch(() => undefined);
    return reading;
  }

  /** In the order of the documents' ids. */
  async find(isWanted: (facts: NoteFacts) => boolean): Promise<NoteFacts[]> {
    const { notes } = await this.read();
    // What a move to the service's id has left when it was cut short is no note of its own.
    const isLeft = ({ noteId }: NoteFacts) => isLocalId(noteId) && findByOtherId(notes, noteId) !== undefined;
    const found = [...notes.values()].filter((facts) => isWanted(facts) && !isLeft(facts));
    return found.sort((one, other) => (one.id < other.id ? -1 : 1));
  }

  /** The note that has the id now, or had it once. */
  async resolve(noteId: string): Promise<NoteFacts | undefined> {
    const { notes } = await this.read();
    return findByOtherId(notes, noteId) ?? notes.get(annotationId(noteId));
  }

  /** The documents with these facts, without those that have gone since. */
  async load(found: NoteFacts[]): Promise<SavedAnnotation[]> {
    const documents = await Promise.all(
      found.map(async ({ id, revision }) => {
        const known = this.documents.get(id);
        if (known?._rev === revision) return known;
        const document = await readDocument<AnnotationRecord>(this.database, id);
        if (document) this.documents.set(id, document);
        return document;
      }),
    );
    return structuredClone(documents.filter((document) => document !== undefined));
  }

  private async takeChanges(): Promise<Facts> {
    const { results, last_seq } = await this.database.changes<AnnotationRecord>({
      since: this.since,
      include_docs: true,
    });
    for (const { id, deleted, doc } of results) {
      if (id < ANNOTATION_IDS.startkey || id > ANNOTATION_IDS.endkey) continue;
      if (!deleted && doc?.highlight) {
        this.notes.set(id, toFacts(doc));
        continue;
      }
      this.notes.delete(id);
      this.documents.delete(id);
      if (doc?.highlight?.local_id) this.deletedReferences.set(doc.highlight.local_id, id);
    }
    this.since = last_seq;
    this.changesSinceSnapshot += results.length;
    if (this.changesSinceSnapshot >= CHANGES_PER_SNAPSHOT) await this.writeSnapshot();
    return { notes: this.notes, deletedReferences: this.deletedReferences };
  }

  private async takeSnapshot(): Promise<void> {
    const snapshot = await readDocument<Snapshot>(this.database, SNAPSHOT);
    if (snapshot?.format !== SNAPSHOT_FORMAT) return;
    for (const facts of snapshot.notes) this.notes.set(facts.id, facts);
    for (const [reference, id] of snapshot.deletedReferences) this.deletedReferences.set(reference, id);
    this.since = snapshot.since;
  }

  /** Without one, the next start only takes longer. */
  private async writeSnapshot(): Promise<void> {
    this.changesSinceSnapshot = 0;
    const snapshot: Snapshot = {
      _id: SNAPSHOT,
      format: SNAPSHOT_FORMAT,
      since: this.since,
      notes: [...this.notes.values()],
      deletedReferences: [...this.deletedReferences],
    };
    try {
      const stored = await readDocument(this.database, SNAPSHOT);
      await tryPut(this.database, withRevision(snapshot, stored?._rev));
    } catch {
      return;
    }
  }
}

function findByOtherId(notes: Facts['notes'], noteId: string): NoteFacts | undefined {
  for (const facts of notes.values()) if (facts.otherIds.includes(noteId)) return facts;
  return undefined;
}

export function toFacts(document: SavedAnnotation): NoteFacts {
  const { _id, _rev, synced, markDeleted, movedTo, localNoteId, copyIds = [], highlight } = document;
  const { userId, bookId, pageNo, pageId, annotationType, color, tags, courseId, local_id } = highlight;
  return {
    id: _id,
    revision: _rev,
    noteId: highlight.noteId ?? noteIdOf(_id),
    otherIds: localNoteId ? [localNoteId, ...copyIds] : copyIds,
    userId,
    bookId,
    pageNo,
    pageId,
    annotationType,
    color,
    // One odd note of the service must not hide all others.
    tagIds: Array.isArray(tags) ? tags.flatMap((tag) => tag?.tagId ?? []) : [],
    courseId,
    serverUpdatedTime: highlight.serverUpdatedTime,
    isDeleted: Boolean(markDeleted),
    isUnsent: synced === 'NO',
    movedTo,
    reference: local_id,
  };
}
