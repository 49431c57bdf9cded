/*
 * Turns calls made with note ids or records into reads and writes of the user's note database.
 * That database is asked for anew through `getNotes` at each call, so no method keeps it from an
 * earlier one. Edits, deletions and new notes go through `UserNotes`; the other writes go to the
 * database directly, most of them through `changeDocument`, which starts over after a conflict. A
 * failure ends in the callback, in the log, or as a rejected promise, depending on the method.
 */
import type { DocumentDatabase, DocumentRow, StoredDocument } from '@velmora/framework/documents';
import { getLogger } from '@velmora/framework/logging';

import {
  ANNOTATION_IDS,
  annotationId,
  type AnnotationRecord,
  type NoteRecord,
  type NoteTime,
} from './annotationRecord.ts';
import { type Callback, tell } from './callback.ts';
import { toDeleted } from './deletion.ts';
import { changeDocument, withRevision, type WriteAnswer } from './documents.ts';
import { applyEdit } from './mergeRules.ts';
import { readSyncTime, writeSyncTime } from './syncTime.ts';
import type { UserNotes } from './userNotes.ts';

type Bookkeeping = StoredDocument & Record<string, unknown>;

const LAST_SYNC = 'lastAnnotationSynced';
const LAST_SYNC_STATUS = 'lastAnnotationSyncStatus';

const log = getLogger('AnnotationStore');

/** The stored documents of a user's notes, for callers that want to be called back. */
export class AnnotationStore {
  private readonly getNotes: () => UserNotes;

  /** `getNotes` fails when nobody is signed in. */
  constructor(getNotes: () => UserNotes) {
    this.getNotes = getNotes;
  }

  all(callback: Callback<DocumentRow<AnnotationRecord>[]>): Promise<void> {
    // When `getNotes` throws, the async function turns that into a rejection, which `tell` can
    // hand to the callback. Called outside of one, it would throw at the caller instead. The small
    // async functions in the methods below serve the same end.
    const list = async () =>
      (await this.open().allDocs<AnnotationRecord>({ ...ANNOTATION_IDS, include_docs: true })).rows;
    return tell(callback, list());
  }

  find(query: { id: string }, callback: Callback<NoteRecord>): Promise<void> {
    const read = async () => {
      // An id that the index can't resolve is still read under its document id, so a missing note
      // ends as a failure of `get`, not as an empty result.
      const facts = await this.getNotes().index.resolve(query.id);
      return (await this.open().get<AnnotationRecord>(facts?.id ?? annotationId(query.id))).highlight;
    };
    return tell(callback, read());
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
    const edit = async () =>
      (await this.getNotes().change(noteId, (stored, now) => applyEdit(stored, record, now)))?.answer;
    // There are three outcomes: a failure gives `(error, null)`, a change that found nothing to
    // work on gives `('not found', null)`, and a written edit gives `(null, answer)`.
    await tell<WriteAnswer | undefined>(
      (error, answer) => callback(error ?? (answer ? null : 'not found'), answer ?? null),
      edit(),
    );
  }

  /** Puts the annotation in the place of the stored one, which it names by `local_id` or by `noteId`. */
  async findOneAndRemove(annotation: NoteRecord): Promise<void> {
    const replace = (id: string | undefined) =>
      changeDocument<AnnotationRecord>(
        this.open(),
        annotationId(id),
        // An unsent change stays marked as such, or it would never reach the service.
        (stored) => stored && { highlight: annotation, ...(stored.synced === 'NO' && { synced: 'NO' }) },
      );
    // `replace` yields undefined when nothing is stored under the id, and only then is `noteId`
    // tried. When neither is stored, nothing is written.
    const replaceStored = async () => (await replace(annotation.local_id)) ?? replace(annotation.noteId);
    await logFailure(replaceStored());
  }

  async remove(document: { _id: string; _rev: string }): Promise<unknown> {
    return this.open().remove(document);
  }

  /**
   * Writes the record as it stands over the current revision; a `_rev` of its own is ignored. A
   * missing document or a write in between rejects, without another try.
   */
  async delete(record: AnnotationRecord): Promise<WriteAnswer> {
    const stored = await this.open().get(annotationId(record.highlight.noteId));
    return this.open().put(withRevision(record, stored._rev));
  }

  async markAsDeleted(noteId: string): Promise<AnnotationRecord> {
    const marked = await this.getNotes().change(noteId, toDeleted);
    // The name by which the database itself tells that it has no such document.
    if (!marked) throw Object.assign(new Error(`The user has no note ${noteId}.`), { name: 'not_found' });
    return marked.after;
  }

  /** Stores a note that was made here; the record gets its local id. */
  post(record: Omit<AnnotationRecord, '_id'>, callback: Callback<AnnotationRecord>): Promise<void> {
    const add = async () => this.getNotes().addRecord(record);
    return tell(callback, add());
  }

  async createlocal(record: Omit<AnnotationRecord, '_id'>): Promise<string | undefined> {
    if (!record.highlight) return undefined;
    const id = annotationId(record.highlight.noteId);
    // Copied before the first await, so that what the caller does to the record later can't reach
    // the store, even when `changeDocument` has to start over.
    const copy = structuredClone(record);
    const write = async () => changeDocument<AnnotationRecord>(this.open(), id, () => copy);
    return (await logFailure(write()))?.id;
  }

  async putHighlightWrapped(
    document: StoredDocument,
    callback: Callback<WriteAnswer>,
  ): Promise<string | undefined> {
    let id: string | undefined;
    const put = async () => this.open().put(document);
    await tell((error, answer) => {
      // `tell` itself answers nothing, so the id is caught on the way to the callback; it stays
      // undefined when the write failed.
      id = answer?.id;
      callback(error, answer);
    }, put());
    return id;
  }

  async setSyncTime(
    annotationType: string | undefined,
    time: NoteTime | null,
    callback: (answer: unknown) => void,
  ): Promise<void> {
    const write = async () => writeSyncTime(this.open(), annotationType, time);
    // The callback has a single argument: a failure arrives in the place of the answer.
    callback(await write().catch((error: unknown) => error));
  }

  async getSyncTime(annotationType: string | undefined, callback: Callback<NoteTime>): Promise<void> {
    const read = async () => (await readSyncTime(this.open(), annotationType)).lastSyncTime;
    // A failed read is only logged, so the callback gets `(null, null)`, just as when no time is
    // stored.
    callback(null, (await logFailure(read())) ?? null);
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

  /**
   * A missing document is a failure, but a missing member is not: after `updateLastSyncStatus({
   * lastTarvikModified: 0 })` the callback gets `(null, undefined)`.
   */
  findSyncStatus(callback: Callback<unknown>): Promise<void> {
    return tell(callback, this.readMember(LAST_SYNC_STATUS, 'status'));
  }

  private open(): DocumentDatabase {
    return this.getNotes().database;
  }

  private async keep(id: string, record: Record<string, unknown>): Promise<void> {
    // The record replaces the whole document; members that it lacks are gone afterwards.
    const write = async () => changeDocument<Bookkeeping>(this.open(), id, () => record);
    await logFailure(write());
  }

  private async readMember(id: string, member: string): Promise<unknown> {
    return (await this.open().get<Bookkeeping>(id))[member];
  }
}

async function logFailure<Result>(work: Promise<Result>): Promise<Result | undefined> {
  try {
    // Without the `await` here a rejection would pass by the `catch`.
    return await work;
  } catch (error) {
    log.error('The database refused:', error);
    return undefined;
  }
}
