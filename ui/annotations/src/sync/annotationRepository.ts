import { getLogger } from '@velmora/framework/logging';
import type { AxiosRequestConfig } from 'axios';

import type { AnnotationClient } from './annotationClient.ts';
import {
  type AnnotationRecord,
  type AnnotationTag,
  isTarvikDeleted,
  noteIdOf,
  type NoteRecord,
  type NoteTime,
  type SavedAnnotation,
} from './annotationRecord.ts';
import type { AnnotationStore } from './annotationStore.ts';
import { type Callback, tell } from './callback.ts';
import { readDocument, type WriteAnswer } from './documents.ts';
import { mergeServiceNotes } from './downMerge.ts';
import { absorbEdit } from './mergeRules.ts';
import { type NoteFacts, toFacts } from './noteIndex.ts';
import {
  type BookQuery,
  type ColorAndTagQuery,
  hasColorOrTag,
  isInBook,
  isOnPage,
  type PageQuery,
} from './noteQueries.ts';
import { addTags, changeTags, removeTags, type TagChange, type TagName } from './noteTags.ts';
import { sendLocalChanges } from './upPush.ts';

export interface DeletionRequest {
  annotationsId?: string | string[];
  bookId?: string;
  color?: string;
  tagId?: string;
  userId?: string;
  annotationType?: string | string[];
  bulkDelete?: boolean;
}

type NewRecord = Omit<AnnotationRecord, '_id'>;

/** Beyond so many notes one listing is cheaper than reading each. */
const SINGLE_READS = 500;

const log = getLogger('AnnotationRepository');

/** The one way of screens and sync to the user's notes. It keeps none in memory. */
export class AnnotationRepository {
  readonly annotationClient: AnnotationClient;
  private readonly store: AnnotationStore;

  constructor(store: AnnotationStore, annotationClient: AnnotationClient) {
    this.store = store;
    this.annotationClient = annotationClient;
  }

  getallsource(callback: Callback<AnnotationRecord[]>): Promise<void> {
    return tell(callback, this.list());
  }

  getall(callback: Callback<NoteRecord[]>): Promise<void> {
    const notes = async () => (await this.list()).map(({ highlight }) => highlight);
    return tell(
      callback,
      notes().then((all) => all.filter(({ sourceType }) => sourceType === 'highlight')),
    );
  }

  getlocalhighlights(callback: Callback<AnnotationRecord[]>): Promise<void> {
    return tell(
      callback,
      this.list(({ markDeleted }) => !markDeleted),
    );
  }

  getlocalhighlightsWithDeleted(callback: Callback<AnnotationRecord[]>): Promise<void> {
    return tell(callback, this.list());
  }

  getDeleted(callback: Callback<AnnotationRecord[]>): Promise<void> {
    return tell(
      callback,
      this.list(({ markDeleted }) => Boolean(markDeleted)),
    );
  }

  getByUserid(userId: string, callback: Callback<AnnotationRecord[]>): Promise<void> {
    const isWanted = (document: AnnotationRecord & { sourceType?: string }) =>
      document.highlight.userId === userId && !document.markDeleted && document.sourceType === 'highlight';
    return tell(callback, this.list(isWanted));
  }

  getallbybookidAndpageid(query: PageQuery, callback: Callback<NoteRecord[]>): Promise<void> {
    return tell(
      callback,
      this.read((facts) => isOnPage(facts, query)),
    );
  }

  /** The notes of a book, of all types when the query names none. */
  getBybookId(query: BookQuery, callback: Callback<NoteRecord[]>): Promise<void> {
    const isWanted = (facts: NoteFacts) =>
      isInBook(facts, { ...query, annotationType: query.annotationType ?? facts.annotationType });
    return tell(callback, this.read(isWanted));
  }

  getallByBookId(query: BookQuery, callback: Callback<string[]>): Promise<void> {
    return tell(
      callback,
      this.findIds((facts) => isInBook(facts, query)),
    );
  }

  getallbyNoteIds(query: ColorAndTagQuery, callback: Callback<string[]>): Promise<void> {
    return tell(
      callback,
      this.findIds((facts) => hasColorOrTag(facts, query)),
    );
  }

  create(document: NewRecord, callback: Callback<AnnotationRecord>): Promise<void> {
    return this.store.post(document, callback);
  }

  update(document: NewRecord, callback: Callback<WriteAnswer>): Promise<void> {
    return this.store.findOneAndUpdate(document, callback);
  }

  async createfromtarvik(
    document: NewRecord | undefined,
    callback: Callback<string | undefined>,
  ): Promise<void> {
    if (document) await tell(callback, this.store.createlocal(document));
  }

  async remove(document: SavedAnnotation, callback: Callback<unknown>): Promise<void> {
    await tell(
      (error, answer) => (error ? callback('failed', error) : callback(null, answer)),
      this.store.remove(document),
    );
  }

  async markAsDeleted(
    request: DeletionRequest,
    callback: Callback<string[] | AnnotationRecord>,
  ): Promise<void> {
    const { annotationsId, userId = '', bookId = '', color, tagId, annotationType, bulkDelete } = request;
    const mark = async () => {
      if (bulkDelete) {
        const ids = await this.findIds((facts) => isInBook(facts, { userId, bookId, annotationType }));
        return this.markMultipleNotesDeleted(ids);
      }
      if (tagId || color) {
        const ids = await this.findIds((facts) => hasColorOrTag(facts, { bookId, color, tagId, userId }));
        return this.markMultipleNotesDeleted(ids);
      }
      if (Array.isArray(annotationsId)) return this.markMultipleNotesDeleted(annotationsId);
      return this.store.markAsDeleted(annotationsId ?? '');
    };
    await tell(callback, mark());
  }

  async markMultipleNotesDeleted(noteIds: string[]): Promise<string[]> {
    const marked: string[] = [];
    const mark = async (noteId: string) => {
      await this.store.markAsDeleted(noteId);
      marked.push(noteId);
    };
    for (const result of await Promise.allSettled(noteIds.map(mark))) {
      if (result.status === 'rejected') log.error('A note stays:', result.reason);
    }
    return marked;
  }

  /** Changes the tags of the user's highlights: those of a whole book, or those that are listed. */
  async updateAll(
    notes: string | string[],
    userId: string,
    isByBook: boolean,
    change: TagChange,
    callback: Callback<string[]>,
  ): Promise<void> {
    const noteIds = [notes].flat();
    const isWanted = (facts: NoteFacts) =>
      facts.annotationType === 'Highlight' &&
      !facts.isDeleted &&
      String(facts.userId) === String(userId) &&
      (isByBook
        ? String(facts.bookId) === String(notes)
        : noteIds.includes(facts.noteId) || noteIds.includes(facts.localNoteId ?? facts.noteId));
    const updateOne = async (noteId: string) => {
      try {
        const answer = await this.store.edit(noteId, (stored, now) => {
          const highlight = { ...changeTags(stored.highlight, change), updatedTime: now };
          return absorbEdit(stored, { highlight }, now);
        });
        return answer ? [noteIdOf(answer.id)] : [];
      } catch (error) {
        log.error('erro noted in findOneAndUpdate', error);
        return [];
      }
    };
    const updateWanted = async () => Promise.all((await this.findIds(isWanted)).map(updateOne));
    await tell(
      callback,
      updateWanted().then((ids) => ids.flat()),
    );
  }

  addTags(annotation: NoteRecord, tags: TagName[]): AnnotationTag[] {
    return addTags(annotation, tags);
  }

  removeTags(annotation: NoteRecord, tags: TagName[]): AnnotationTag[] {
    return removeTags(annotation, tags);
  }

  setSyncTime(
    annotationType: string | undefined,
    time: NoteTime | null,
    callback: (answer: unknown) => void,
  ): Promise<void> {
    return this.store.setSyncTime(annotationType, time, callback);
  }

  getSyncTime(annotationType: string | undefined, callback: Callback<NoteTime>): Promise<void> {
    return this.store.getSyncTime(annotationType, callback);
  }

  applyFilters(config: AxiosRequestConfig, callback: Callback<unknown>): Promise<void> {
    return tellAnswer(callback, this.annotationClient.applyFilters(config));
  }

  fetchFilters(config: AxiosRequestConfig, callback: Callback<unknown>): Promise<void> {
    return tellAnswer(callback, this.annotationClient.fetchFilters(config));
  }

  fetchTags(config: AxiosRequestConfig, callback: Callback<unknown>): Promise<void> {
    return tellAnswer(callback, this.annotationClient.fetchTags(config));
  }

  getNotesDownloadLink(path: string, config: AxiosRequestConfig, callback: Callback<unknown>): Promise<void> {
    return tellAnswer(callback, this.annotationClient.getNotesDownloadLink(path, config));
  }

  onExportNote(path: string, body: unknown, callback: Callback<unknown>): Promise<void> {
    return tellAnswer(callback, this.annotationClient.onExportNote(path, body));
  }

  /** Sends a note; the callback gets the saved one, a text or the failure. */
  async createTARVIKHighLight(
    document: AnnotationRecord,
    callback: (answer: unknown, result?: null) => void,
  ): Promise<void> {
    if (!document.highlight) callback('invalid data', null);
    else callback((await this.annotationClient.update(document.highlight)) ?? 'fail');
  }

  async saveTARVIKHighLight(document: AnnotationRecord, callback: Callback<null>): Promise<void> {
    if (!document.highlight) callback('invalid data', null);
    else callback(await this.annotationClient.update(document.highlight), null);
  }

  async deleteTARVIKHighLight(document: AnnotationRecord, callback: Callback<null>): Promise<void> {
    if (!document.highlight) callback('invalid data', null);
    else callback(await this.annotationClient.delete(document.highlight), null);
  }

  /** Takes over what changed on the service; the result is false when a note has to come again. */
  checktarvikhighlight(
    serviceList: NoteRecord[],
    _ignored: unknown,
    callback: Callback<boolean>,
  ): Promise<void> {
    return tell(callback, mergeServiceNotes(this.store, serviceList));
  }

  /** Sends what changed here; `isUpToDate` tells that the store has everything that the service has. */
  checklocalhighlight(
    annotationType: string | undefined,
    callback: Callback<'done'>,
    isUpToDate = false,
  ): Promise<void> {
    const changes = { annotationType, isUpToDate };
    return tell(
      callback,
      sendLocalChanges(this.store, this, changes).then(() => 'done' as const),
    );
  }

  isTarvikDeleted(annotation: NoteRecord): boolean {
    return isTarvikDeleted(annotation);
  }

  /** The stored documents that the signed-in user may see: their own and those shared with their courses. */
  private async list(isWanted: (document: AnnotationRecord) => boolean = () => true) {
    const documents = this.store.filterVisible(await this.listAll());
    return documents.filter(isWanted);
  }

  private async listAll(): Promise<AnnotationRecord[]> {
    let documents: AnnotationRecord[] = [];
    await this.store.all((error, rows) => {
      if (error) log.error('The notes cannot be listed:', error);
      documents = (rows ?? []).map(({ doc }) => doc).filter(({ highlight }) => highlight);
    });
    return documents;
  }

  private async find(isWanted: (facts: NoteFacts) => boolean): Promise<NoteFacts[]> {
    try {
      return await this.store.index.find(isWanted);
    } catch (error) {
      log.error('The notes cannot be listed:', error);
      return [];
    }
  }

  private async findIds(isWanted: (facts: NoteFacts) => boolean): Promise<string[]> {
    return (await this.find(isWanted)).map(({ noteId }) => noteId);
  }

  private async read(isWanted: (facts: NoteFacts) => boolean): Promise<NoteRecord[]> {
    const found = await this.find(isWanted);
    const readOne = ({ id }: NoteFacts) => readDocument<AnnotationRecord>(this.store.database, id);
    const documents =
      found.length > SINGLE_READS ? await this.listAll() : await Promise.all(found.map(readOne));
    // A note may have changed between the two steps.
    return documents.flatMap((document) =>
      document && isWanted(toFacts(document)) ? [document.highlight] : [],
    );
  }
}

function tellAnswer(callback: Callback<unknown>, request: Promise<unknown>): Promise<void> {
  return tell((error, answer) => callback(error ?? (answer ? null : 'err'), answer || null), request);
}
