import { type DocumentDatabase, readDocument, type StoredDocument } from '@velmora/framework/documents';
import { LRUCache } from 'lru-cache';

import {
  ANNOTATION_IDS,
  annotationId,
  type AnnotationRecord,
  isLocalId,
  noteIdOf,
  referenceOf,
  type SavedAnnotation,
} from './annotationRecord.ts';
import { tryPut, withRevision } from './documents.ts';
import { FactGroups } from './factGroups.ts';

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

/** How a query names a page: both ways are in use. */
export interface NotePage {
  by: 'pageNo' | 'pageId';
  value: string | number;
}

interface Facts {
  notes: ReadonlyMap<string, NoteFacts>;
  /** The ids of documents with changes that the service has not received. */
  unsent: ReadonlySet<string>;
  /** References that several notes may have, with those that were deleted; whoever settles one takes it out. */
  doubled: Set<string>;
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
const SNAPSHOT_FORMAT = 2;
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
  private readonly facts = {
    notes: new Map<string, NoteFacts>(),
    unsent: new Set<string>(),
    doubled: new Set<string>(),
    deletedReferences: new Map<string, string>(),
  };
  private readonly groups = {
    pageNo: new FactGroups<NoteFacts>(({ pageNo }) => [pageNo]),
    pageId: new FactGroups<NoteFacts>(({ pageId }) => [pageId]),
    otherId: new FactGroups<NoteFacts>(({ otherIds }) => otherIds),
  };
  /** Other ids of notes that are gone, for pages that may still ask for them. */
  private readonly otherIds = new Map<string, string[]>();
  /** The document that had each reference last. */
  private readonly references = new Map<string, string>();
  private readonly documents = new LRUCache<string, SavedAnnotation>({ max: NOTES_IN_MEMORY });
  private since: number | string = 0;
  private changesSinceSnapshot = 0;
  private reading: Promise<unknown>;
  /** The next reading, as long as it waits for the present one: who asks now may share it. */
  private next?: Promise<Facts>;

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
    if (this.next) return this.next;
    this.next = this.reading.then(() => {
      this.next = undefined;
      return this.takeChanges();
    });
    this.reading = this.next.catch(() => undefined);
    return this.next;
  }

  /** In the order of the documents' ids. Who names the page has only its notes put to the test. */
  async find(isWanted: (facts: NoteFacts) => boolean, page?: NotePage): Promise<NoteFacts[]> {
    const { notes } = await this.read();
    const found: NoteFacts[] = [];
    for (const facts of page ? this.groups[page.by].of(page.value) : notes.values())
      if (isWanted(facts) && !this.isLeft(facts)) found.push(facts);
    return found.sort((one, other) => (one.id < other.id ? -1 : 1));
  }

  /** The note that has the id now, or had it once. */
  async resolve(noteId: string): Promise<NoteFacts | undefined> {
    const { notes } = await this.read();
    return this.findByOtherId(noteId) ?? notes.get(annotationId(noteId));
  }

  /** All ids that the note ever had, whether it is still there or not. */
  async findIds(noteId: string): Promise<string[]> {
    const facts = await this.resolve(noteId);
    return [noteId, ...(facts?.otherIds ?? this.otherIds.get(noteId) ?? [])];
  }

  /** The documents with these facts, as they are now; nobody may change them. */
  async load(found: NoteFacts[]): Promise<(Readonly<SavedAnnotation> | undefined)[]> {
    const known = new Map<string, SavedAnnotation>();
    const missing: string[] = [];
    for (const { id, revision } of found) {
      const document = this.documents.get(id);
      if (document?._rev === revision) known.set(id, document);
      else missing.push(id);
    }
    const read = missing.map((id) => readDocument<AnnotationRecord>(this.database, id));
    for (const document of await Promise.all(read)) {
      if (!document) continue;
      known.set(document._id, document);
      this.documents.set(document._id, document);
    }
    return found.map(({ id }) => known.get(id));
  }

  /** Whether one of the documents has gone since its facts were read. */
  async isOutdated(found: NoteFacts[]): Promise<boolean> {
    const { notes } = await this.read();
    return found.some(({ id }) => !notes.has(id));
  }

  private async takeChanges(): Promise<Facts> {
    const { results, last_seq } = await this.database.changes<AnnotationRecord>({
      since: this.since,
      include_docs: true,
    });
    for (const { id, deleted, doc } of results) {
      if (id < ANNOTATION_IDS.startkey || id > ANNOTATION_IDS.endkey) continue;
      if (!deleted && doc?.highlight) this.keep(toFacts(doc));
      else this.drop(id, doc?.highlight?.local_id);
    }
    this.since = last_seq;
    this.changesSinceSnapshot += results.length;
    if (this.changesSinceSnapshot >= CHANGES_PER_SNAPSHOT) await this.writeSnapshot();
    return this.facts;
  }

  private keep(facts: NoteFacts): void {
    const { id, reference } = facts;
    this.forget(id);
    this.facts.notes.set(id, facts);
    for (const group of Object.values(this.groups)) group.add(facts);
    if (facts.isUnsent) this.facts.unsent.add(id);
    else this.facts.unsent.delete(id);
    if (!reference) return;
    const other = this.references.get(reference);
    if ((other && other !== id) || this.facts.deletedReferences.has(reference))
      this.facts.doubled.add(reference);
    this.references.set(reference, id);
  }

  private drop(id: string, reference: string | undefined): void {
    const { noteId, otherIds = [] } = this.forget(id) ?? {};
    if (noteId && otherIds.length > 0) this.otherIds.set(noteId, otherIds);
    this.facts.unsent.delete(id);
    this.documents.delete(id);
    if (!reference) return;
    this.facts.deletedReferences.set(reference, id);
    if (this.references.get(reference) !== id) this.facts.doubled.add(reference);
  }

  private forget(id: string): NoteFacts | undefined {
    const facts = this.facts.notes.get(id);
    if (facts) for (const group of Object.values(this.groups)) group.remove(facts);
    this.facts.notes.delete(id);
    return facts;
  }

  /** Whether it is what a move to the service's id has left: no note of its own. */
  private isLeft({ noteId }: NoteFacts): boolean {
    return isLocalId(noteId) && this.findByOtherId(noteId) !== undefined;
  }

  private findByOtherId(noteId: string): NoteFacts | undefined {
    const found = [...this.groups.otherId.of(noteId)];
    // A copy that waits for its deletion had the same ids.
    return found.find(({ isDeleted }) => !isDeleted) ?? found[0];
  }

  private async takeSnapshot(): Promise<void> {
    const snapshot = await readDocument<Snapshot>(this.database, SNAPSHOT);
    if (snapshot?.format !== SNAPSHOT_FORMAT) return;
    for (const [reference, id] of snapshot.deletedReferences) this.facts.deletedReferences.set(reference, id);
    for (const facts of snapshot.notes) this.keep(facts);
    this.since = snapshot.since;
  }

  /** Without one, the next start only takes longer. */
  private async writeSnapshot(): Promise<void> {
    this.changesSinceSnapshot = 0;
    const snapshot: Snapshot = {
      _id: SNAPSHOT,
      format: SNAPSHOT_FORMAT,
      since: this.since,
      notes: [...this.facts.notes.values()],
      deletedReferences: [...this.facts.deletedReferences],
    };
    try {
      const stored = await readDocument(this.database, SNAPSHOT);
      await tryPut(this.database, withRevision(snapshot, stored?._rev));
    } catch {
      return;
    }
  }
}

export function toFacts(document: SavedAnnotation): NoteFacts {
  const { _id, _rev, synced, markDeleted, movedTo, localNoteId, copyIds = [], highlight } = document;
  const { userId, bookId, pageNo, pageId, annotationType, color, tags, courseId } = highlight;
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
    reference: referenceOf(highlight),
  };
}
