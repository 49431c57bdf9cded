import type { DocumentDatabase, DocumentRow, StoredDocument } from '@velmora/framework/documents';
import { getLogger } from '@velmora/framework/logging';

import {
  ANNOTATION_IDS,
  annotationId,
  type AnnotationRecord,
  isLocalId,
  isTarvikDeleted,
  type NoteRecord,
  type NoteTime,
  type SavedAnnotation,
} from './annotationRecord.ts';
import { type Callback, tell } from './callback.ts';
import { changeDocument, readDocument, tryPut, withRevision, type WriteAnswer } from './documents.ts';
import { absorbEdit } from './mergeRules.ts';
import { NoteIndex } from './noteIndex.ts';

export interface StoreSurroundings {
  database: () => DocumentDatabase;
  /** The user whose notes are read and changed. */
  userId: () => string | undefined;
  /** The courses whose shared notes that user may read. */
  courseIds: () => string[];
  now: () => number;
  /** A text that no other note has. */
  newReference: () => string;
}

interface SyncTime extends StoredDocument {
  lastUpdatedTime: NoteTime | null;
  /** Users who share the machine have each seen other changes of the service. */
  userTimes?: Record<string, NoteTime | null>;
}

interface LocalNumber extends StoredDocument {
  next: number;
}

type Bookkeeping = StoredDocument & Record<string, unknown>;

const SYNC_TIME = 'ombrinHighlightUpdateTime';
const LAST_SYNC = 'lastAnnotationSynced';
const LAST_SYNC_STATUS = 'lastAnnotationSyncStatus';
const LOCAL_NUMBER = 'lastAnnotationLocalNumber';

const log = getLogger('AnnotationStore');

/** The notes on this machine, in the page's document database. */
export class AnnotationStore {
  private readonly around: StoreSurroundings;

  constructor(around: StoreSurroundings) {
    this.around = around;
  }

  get database(): DocumentDatabase {
    return this.around.database();
  }

  get index(): NoteIndex {
    return NoteIndex.of(this.database);
  }

  isOwn(note: { userId?: string }): boolean {
    return String(note.userId) === String(this.around.userId());
  }

  /** Several users may share the machine: they see their own notes and those shared with their courses. */
  filterVisible(documents: AnnotationRecord[]): AnnotationRecord[] {
    const courses = new Set(this.around.courseIds());
    const isShared = ({ shared, courseId }: NoteRecord) => shared && courses.has(String(courseId));
    return documents.filter(({ highlight }) => this.isOwn(highlight) || isShared(highlight));
  }

  newReference(): string {
    return this.around.newReference();
  }

  all(callback: Callback<DocumentRow<AnnotationRecord>[]>): Promise<void> {
    const listing = this.database.allDocs<AnnotationRecord>({ ...ANNOTATION_IDS, include_docs: true });
    return tell(
      callback,
      listing.then(({ rows }) => rows),
    );
  }

  find(query: { id: string }, callback: Callback<NoteRecord>): Promise<void> {
    const reading = this.database.get<AnnotationRecord>(annotationId(query.id));
    return tell(
      callback,
      reading.then(({ highlight }) => highlight),
    );
  }

  /** Records an edit. */
  async findOneAndUpdate(
    record: Omit<AnnotationRecord, '_id'>,
    callback: Callback<WriteAnswer>,
  ): Promise<void> {
    const { noteId } = record.highlight;
    if (!noteId) {
      callback('invalid args', null);
      return;
    }
    await tell<WriteAnswer | undefined>(
      (error, answer) => callback(error ?? (answer ? null : 'not found'), answer ?? null),
      this.edit(noteId, (stored, now) => absorbEdit(stored, record, now)),
    );
  }

  /**
   * Changes a stored note of the user, also when it is asked for by the local id that it had before it was
   * sent. Undefined when the user has no such note.
   */
  async edit(
    noteId: string,
    change: (stored: SavedAnnotation, now: number) => AnnotationRecord,
  ): Promise<WriteAnswer | undefined> {
    // The user who asks for the change, even when another one signs in before it is written.
    const user = String(this.around.userId());
    const changeStored = (id: string) =>
      changeDocument<AnnotationRecord>(this.database, id, (stored) =>
        stored && String(stored.highlight.userId) === user ? change(stored, this.around.now()) : undefined,
      );
    const answer = await changeStored(annotationId(noteId));
    if (answer || !isLocalId(noteId)) return answer;
    const [moved] = await this.index.find((facts) => facts.localNoteId === noteId);
    return moved && changeStored(moved.id);
  }

  /** Puts the annotation in the place of the stored one, which it names by `local_id` or by `noteId`. */
  async findOneAndRemove(annotation: NoteRecord): Promise<void> {
    const replace = (id: string | undefined) =>
      changeDocument<AnnotationRecord>(
        this.database,
        annotationId(id),
        // An unsent change stays marked as such, or it would never reach the service.
        (stored) => stored && { highlight: annotation, ...(stored.synced === 'NO' && { synced: 'NO' }) },
      );
    await logFailure(replace(annotation.local_id).then((answer) => answer ?? replace(annotation.noteId)));
  }

  remove(document: { _id: string; _rev: string }): Promise<unknown> {
    return this.database.remove(document);
  }

  async delete(record: AnnotationRecord): Promise<WriteAnswer> {
    const stored = await this.database.get(annotationId(record.highlight.noteId));
    return this.database.put(withRevision(record, stored._rev));
  }

  async markAsDeleted(noteId: string): Promise<AnnotationRecord> {
    let marked: AnnotationRecord | undefined;
    await this.edit(noteId, (stored) => {
      const status = stored.highlight.status ? { status: 'Deleted' } : {};
      marked = {
        ...stored,
        synced: 'NO',
        markDeleted: 'true',
        highlight: { ...stored.highlight, ...status },
      };
      return marked;
    });
    // The name by which the database itself tells that it has no such document.
    if (!marked) throw Object.assign(new Error(`The user has no note ${noteId}.`), { name: 'not_found' });
    return marked;
  }

  /** Stores a note that was made here; the record gets its local id. */
  post(record: Omit<AnnotationRecord, '_id'>, callback: Callback<AnnotationRecord>): Promise<void> {
    const store = async () => {
      const posted = record as AnnotationRecord;
      makeNew(posted);
      // A note without an owner would be shown to nobody and never be sent.
      posted.highlight.userId ||= this.around.userId();
      if (!posted.highlight.userId) throw new Error('Nobody is signed in who could own the note.');
      do {
        const noteId = `local${await this.takeLocalNumber()}`;
        posted.synced = 'NO';
        posted._id = annotationId(noteId);
        posted.highlight.noteId = noteId;
      } while (!(await tryPut(this.database, withRevision(posted))));
      return posted;
    };
    return tell(callback, store());
  }

  async createlocal(record: Omit<AnnotationRecord, '_id'>): Promise<string | undefined> {
    if (!record.highlight) return undefined;
    const id = annotationId(record.highlight.noteId);
    const copy = structuredClone(record);
    return (await logFailure(changeDocument<AnnotationRecord>(this.database, id, () => copy)))?.id;
  }

  async putHighlightWrapped(
    document: StoredDocument,
    callback: Callback<WriteAnswer>,
  ): Promise<string | undefined> {
    let id: string | undefined;
    await tell((error, answer) => {
      id = answer?.id;
      callback(error, answer);
    }, this.database.put(document));
    return id;
  }

  async setSyncTime(
    annotationType: string | undefined,
    time: NoteTime | null,
    callback: (answer: unknown) => void,
  ): Promise<void> {
    const user = this.around.userId() ?? '';
    const write = changeDocument<SyncTime>(this.database, syncTimeId(annotationType), (stored) => ({
      lastUpdatedTime: time,
      userTimes: { ...stored?.userTimes, [user]: time },
    }));
    callback(await write.catch((error: unknown) => error));
  }

  async getSyncTime(annotationType: string | undefined, callback: Callback<NoteTime>): Promise<void> {
    const read = readDocument<SyncTime>(this.database, syncTimeId(annotationType));
    const stored = await logFailure(read);
    callback(null, stored?.userTimes?.[this.around.userId() ?? ''] ?? null);
  }

  updateLastSync(record: Record<string, unknown>): Promise<void> {
    return this.keep(LAST_SYNC, record);
  }

  findSync(callback: Callback<unknown>): Promise<void> {
    return tell(callback, this.readMember(LAST_SYNC, 'lastTarvikModified'));
  }

  updateLastSyncStatus(record: Record<string, unknown>): Promise<void> {
    return this.keep(LAST_SYNC_STATUS, record);
  }

  findSyncStatus(callback: Callback<unknown>): Promise<void> {
    return tell(callback, this.readMember(LAST_SYNC_STATUS, 'status'));
  }

  private async keep(id: string, record: Record<string, unknown>): Promise<void> {
    await logFailure(changeDocument<Bookkeeping>(this.database, id, () => record));
  }

  private async readMember(id: string, member: string): Promise<unknown> {
    return (await this.database.get<Bookkeeping>(id))[member];
  }

  /** No number comes twice: an open page may still ask for a sent note by its local id. */
  private async takeLocalNumber(): Promise<number> {
    let taken = 0;
    await changeDocument<LocalNumber>(this.database, LOCAL_NUMBER, (stored) => {
      taken = stored?.next ?? 0;
      return { next: taken + 1 };
    });
    return taken;
  }
}

/** A note made from a copy of another, such as a deleted one, must not be taken for that one. */
function makeNew(record: AnnotationRecord): void {
  delete record.markDeleted;
  delete record.localNoteId;
  delete record.highlight.local_id;
  if (isTarvikDeleted(record.highlight)) delete record.highlight.status;
}

function syncTimeId(annotationType = ''): string {
  return SYNC_TIME + annotationType;
}

async function logFailure<Result>(work: Promise<Result>): Promise<Result | undefined> {
  try {
    return await work;
  } catch (error) {
    log.error('The database refused:', error);
    return undefined;
  }
}
