/*
 * Answers questions about stored notes, changes them and passes requests on to the annotation
 * service, giving each outcome to a callback. Questions run tests over note facts from the index
 * or filter whole documents from the store; changes go through `AnnotationStore` or directly
 * through `UserNotes`. `getNotes` is called anew for each operation on notes, so nothing here
 * holds on to one user's notes. A failed listing is logged and answered as an empty list, while
 * the other promises hand their outcome to `tell`.
 */
import { getLogger } from '@velmora/framework/logging';
import type { AxiosRequestConfig } from 'axios';

import type { AnnotationClient } from './annotationClient.ts';
import {
  type AnnotationRecord,
  type AnnotationTag,
  isTarvikDeleted,
  type NoteRecord,
  type NoteTime,
  type SavedAnnotation,
} from './annotationRecord.ts';
import { AnnotationStore } from './annotationStore.ts';
import { type Callback, tell } from './callback.ts';
import { toDeleted } from './deletion.ts';
import type { WriteAnswer } from './documents.ts';
import { mergeServiceNotes } from './downMerge.ts';
import type { NoteFacts } from './noteIndex.ts';
import {
  type BookQuery,
  type ColorAndTagQuery,
  type NoteQuery,
  type PageQuery,
  toColorOrTagTest,
  toTest,
} from './noteQueries.ts';
import { addTags, removeTags, type TagChange, type TagName } from './noteTags.ts';
import { sendLocalChanges } from './upPush.ts';
import type { UserNotes } from './userNotes.ts';

/**
 * Says which notes to mark as deleted. The ways of choosing are ranked, not combined: `bulkDelete`
 * comes first, then `tagId` or `color`, then `annotationsId`. With `bulkDelete` set, for instance,
 * a `color` does not narrow the choice.
 */
export interface DeletionRequest {
  annotationsId?: string | string[];
  bookId?: string;
  /**
   * Several colours may stand in one text with commas between them, as "Pink,Blue"; `tagId` takes
   * several ids in the same way.
   */
  color?: string;
  tagId?: string;
  userId?: string;
  annotationType?: string | string[];
  bulkDelete?: boolean;
}

type NewRecord = Omit<AnnotationRecord, '_id'>;

const log = getLogger('AnnotationRepository');

/** The signed-in user's notes, and the service's answers about them, for callers that want to be called back. */
export class AnnotationRepository {
  readonly annotationClient: AnnotationClient;
  /**
   * A function and not the notes themselves: the repository can be built before anybody signs in,
   * and a missing user shows when an operation runs.
   */
  private readonly getNotes: () => UserNotes;
  private readonly store: AnnotationStore;

  /** `getNotes` fails when nobody is signed in. */
  constructor(getNotes: () => UserNotes, annotationClient: AnnotationClient) {
    this.getNotes = getNotes;
    this.store = new AnnotationStore(getNotes);
    this.annotationClient = annotationClient;
  }

  /**
   * Includes notes that are marked as deleted, which stay stored with their mark.
   */
  getallsource(callback: Callback<AnnotationRecord[]>): Promise<void> {
    return tell(callback, this.list());
  }

  /**
   * Gives the bare notes without their documents, so a caller can't see which of them are marked
   * as deleted; those are in the list too.
   */
  getall(callback: Callback<NoteRecord[]>): Promise<void> {
    const list = async () => (await this.list()).map(({ highlight }) => highlight);
    return tell(
      callback,
      list().then((notes) => notes.filter(({ sourceType }) => sourceType === 'highlight')),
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
    const isOfUser = (document: AnnotationRecord & { sourceType?: string }) =>
      document.highlight.userId === userId && !document.markDeleted && document.sourceType === 'highlight';
    return tell(callback, this.list(isOfUser));
  }

  /** With the notes that a course shares with the user. */
  getallbybookidAndpageid(query: PageQuery, callback: Callback<NoteRecord[]>): Promise<void> {
    // A missing type becomes an empty list, which matches no note. Passed on as undefined it would
    // mean all types, as it does in `getBybookId`.
    const { annotationType = [] } = query;
    return tell(callback, this.read(query.userId, { ...query, annotationType }));
  }

  /** The notes of a book, of all types when the query names none, and with those that a course shares. */
  getBybookId(query: BookQuery, callback: Callback<NoteRecord[]>): Promise<void> {
    // Only the book and the type are taken over, so a page number that a caller leaves in the
    // query does not narrow the result.
    const { userId, bookId, annotationType } = query;
    return tell(callback, this.read(userId, { bookId, annotationType }));
  }

  /**
   * Ids of the user's own notes only: what a course shares can be read but not changed, and so is
   * left out.
   */
  getallByBookId(query: BookQuery, callback: Callback<string[]>): Promise<void> {
    return tell(callback, this.findIds(isOwnInBook(query)));
  }

  getallbyNoteIds(query: ColorAndTagQuery, callback: Callback<string[]>): Promise<void> {
    return tell(callback, this.findIds(isOwnWithColorOrTag(query)));
  }

  /**
   * The store numbers the note anew, even when the document already has a `noteId`: a copy of n1
   * may become local0.
   */
  create(document: NewRecord, callback: Callback<AnnotationRecord>): Promise<void> {
    return this.store.post(document, callback);
  }

  /**
   * Needs a `noteId` in the note. A note of another user is answered with "not found", even if a
   * course shares it and the page lists it.
   */
  update(document: NewRecord, callback: Callback<WriteAnswer>): Promise<void> {
    return this.store.findOneAndUpdate(document, callback);
  }

  async createfromtarvik(
    document: NewRecord | undefined,
    callback: Callback<string | undefined>,
  ): Promise<void> {
    // Without a document nothing is stored and the callback is not called; the promise settles all
    // the same.
    if (document) await tell(callback, this.store.createlocal(document));
  }

  async remove(document: SavedAnnotation, callback: Callback<unknown>): Promise<void> {
    // On failure the text "failed" takes the place of the error, and the error itself that of the
    // result.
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
    // The choice runs inside an async function, so whatever fails on the way, `getNotes` included,
    // becomes a rejection that `tell` receives.
    const mark = async () => {
      if (bulkDelete) {
        const ids = await this.findIds(isOwnInBook({ userId, bookId, annotationType }));
        return this.markMultipleNotesDeleted(ids);
      }
      if (tagId || color) {
        const ids = await this.findIds(isOwnWithColorOrTag({ bookId, color, tagId, userId }));
        return this.markMultipleNotesDeleted(ids);
      }
      // A list answers with the ids that were marked and passes over the others: of n3 and an
      // unknown n9 only n3 comes back.
      if (Array.isArray(annotationsId)) return this.markMultipleNotesDeleted(annotationsId);
      // A single id answers with the changed document instead of a list, and fails with
      // `not_found` when the user has no such note.
      return this.store.markAsDeleted(annotationsId ?? '');
    };
    await tell(callback, mark());
  }

  /**
   * Marks the notes and leaves their documents in the store, where `getDeleted` finds them. Only
   * ids of notes that were really changed are returned.
   */
  async markMultipleNotesDeleted(noteIds: string[]): Promise<string[]> {
    const marked = await this.getNotes().changeEach(noteIds, toDeleted);
    return marked.map(({ noteId }) => noteId);
  }

  /** Changes the tags of the user's highlights: those of a whole book, or those that are listed. */
  async updateAll(
    notes: string | string[],
    userId: string,
    isByBook: boolean,
    change: TagChange,
    callback: Callback<string[]>,
  ): Promise<void> {
    // Makes a list of a single id as well. On a plain text `includes` would look for parts, and
    // "n20" would then match the note n2.
    const noteIds = [notes].flat();
    // Users and books are compared as texts, so a book id of 12 matches "12". In the list case a
    // note is also found by any of its `otherIds`, and it is changed once even if several of them
    // are listed.
    const isChanging = (facts: NoteFacts) =>
      facts.annotationType === 'Highlight' &&
      !facts.isDeleted &&
      String(facts.userId) === String(userId) &&
      (isByBook
        ? String(facts.bookId) === String(notes)
        : [facts.noteId, ...facts.otherIds].some((id) => noteIds.includes(id)));
    const update = async () => {
      const changed = await this.getNotes().changeTags(await this.findIds(isChanging), change);
      // A note without an id adds an empty list, which `flatMap` drops, so the answer holds no
      // undefined.
      return changed.flatMap(({ noteId }) => noteId ?? []);
    };
    await tell(callback, update());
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

  /**
   * Each type has a time of its own, and so has a call without a type; null comes back where none
   * was set.
   */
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
    // Here the saved note takes the first place of the callback, where other methods put the
    // error. An answer of null or undefined becomes "fail".
    if (!document.highlight) callback('invalid data', null);
    else callback((await this.annotationClient.update(document.highlight)) ?? 'fail');
  }

  /**
   * Whatever the client answers goes to the first place of the callback, and the second is null in
   * every case.
   */
  async saveTARVIKHighLight(document: AnnotationRecord, callback: Callback<null>): Promise<void> {
    if (!document.highlight) callback('invalid data', null);
    else callback(await this.annotationClient.update(document.highlight), null);
  }

  async deleteTARVIKHighLight(document: AnnotationRecord, callback: Callback<null>): Promise<void> {
    if (!document.highlight) callback('invalid data', null);
    else callback(await this.annotationClient.delete(document.highlight), null);
  }

  /** Takes over what changed on the service. */
  checktarvikhighlight(
    serviceList: NoteRecord[],
    _ignored: unknown,
    callback: Callback<boolean>,
  ): Promise<void> {
    // `getNotes` throws when nobody is signed in; inside an async function this becomes a
    // rejection for `tell` instead of an exception for the caller.
    const merge = async () => mergeServiceNotes(this.getNotes(), serviceList);
    return tell(callback, merge());
  }

  /** Sends what changed here. */
  checklocalhighlight(annotationType: string | undefined, callback: Callback<'done'>): Promise<void> {
    const send = async () => {
      const sending = { notes: this.getNotes(), client: this.annotationClient, isUpToDate: true };
      await sendLocalChanges(sending, annotationType);
      return 'done' as const;
    };
    return tell(callback, send());
  }

  isTarvikDeleted(annotation: NoteRecord): boolean {
    return isTarvikDeleted(annotation);
  }

  /**
   * The store reports through a callback that has to run before `all` settles. After an error
   * `rows` may be null, and the list stays empty.
   */
  private async list(isListed: (document: AnnotationRecord) => boolean = () => true) {
    let documents: AnnotationRecord[] = [];
    await this.store.all((error, rows) => {
      if (error) log.error('The notes cannot be listed:', error);
      // Documents without a note are dropped first, so the tests passed to this method can read
      // members of `highlight` unchecked.
      documents = (rows ?? []).map(({ doc }) => doc).filter(({ highlight }) => highlight);
    });
    return documents.filter(isListed);
  }

  private async read(userId: string, query: NoteQuery): Promise<NoteRecord[]> {
    try {
      const notes = this.getNotes();
      // Notes of others are added only if the query is for the signed-in user. With mira signed
      // in, a query for noah gives noah's notes alone.
      const isOthers = (facts: NoteFacts) => !notes.isOwn(facts) && notes.isOwn({ userId });
      // The `await` keeps a rejection inside this `try`; returning the bare promise would carry it
      // past the `catch`.
      return await notes.list(query, (facts) => facts.userId === userId || isOthers(facts));
    } catch (error) {
      log.error('The notes cannot be listed:', error);
      return [];
    }
  }

  /**
   * A failure gives an empty list, so a bulk deletion or a change of tags that can't read the
   * index changes nothing.
   */
  private async findIds(isFound: (facts: NoteFacts) => boolean): Promise<string[]> {
    try {
      return (await this.getNotes().index.find(isFound)).map(({ noteId }) => noteId);
    } catch (error) {
      log.error('The notes cannot be listed:', error);
      return [];
    }
  }
}

/** Without a type it is none. */
function isOwnInBook({ userId, bookId, annotationType = [] }: BookQuery): (facts: NoteFacts) => boolean {
  const isWanted = toTest({ bookId, annotationType });
  // `isWanted` knows only the book and the type, so the user has to be compared here.
  return (facts) => facts.userId === userId && isWanted(facts);
}

/**
 * One match is enough: a blue note tagged t-exam is found by the colour "Green" together with the
 * tag "t-exam".
 */
function isOwnWithColorOrTag(query: ColorAndTagQuery): (facts: NoteFacts) => boolean {
  const isWanted = toColorOrTagTest(query);
  return (facts) => facts.userId === query.userId && isWanted(facts);
}

/**
 * An empty answer counts as a failure: undefined without an error calls back with "err" and null.
 * An error that is there goes through unchanged.
 */
function tellAnswer(callback: Callback<unknown>, request: Promise<unknown>): Promise<void> {
  return tell((error, answer) => callback(error ?? (answer ? null : 'err'), answer || null), request);
}
