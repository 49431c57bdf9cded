/*
 * Sends notes to the annotation service and reads them back through axios. `read` walks the pages
 * into a `PagedNotes`, and `get` passes its result to a callback. `update` and `delete` go through
 * `change`, which returns failures as values, whereas filters, tags and exports go through `pass`,
 * which throws them. Both reduce a failure to an `AnnotationRequestError` in `report` before it is
 * logged or handed on.
 */
import { getLogger } from '@velmora/framework/logging';
import { type AxiosRequestConfig, type AxiosResponse, isAxiosError } from 'axios';

import { isLocalId, type NoteRecord, type NoteTime } from './annotationRecord.ts';
import type { Callback } from './callback.ts';
import { disableFilters, enableFilters } from './noteFilters.ts';
import type { OmbrinApi } from './ombrinApi.ts';
import {
  type NoteList,
  type NotePage,
  type NoteReading,
  PagedNotes,
  sortOnUpdatedTime,
} from './pagedNotes.ts';
import { toCourseId } from './syncTypes.ts';
import { startTimer, type StartTimer } from './timer.ts';

/**
 * Its members become query parameters as they are, including any beyond those named here. `read`
 * may rewrite the object.
 */
export interface NoteFilter {
  annotationType?: string;
  lastSyncTime?: NoteTime;
  shared?: boolean;
  courseId?: string;
  [member: string]: unknown;
}

/** An answer without the request that it came to, and so without tokens and keys. */
export interface ServiceAnswer {
  /**
   * Set for every successful answer, whatever success status the service sent.
   */
  status: 200;
  data: unknown;
}

interface ChangeAnswer {
  status?: string;
  successResults?: { id?: string }[];
}

/** A failed request as callers learn of it: the tokens and keys that it was sent with are left out. */
export class AnnotationRequestError extends Error {
  /**
   * Missing when no answer came, as after a timeout, so callers can't count on a status.
   */
  readonly response?: { status: number; data: unknown };

  constructor(failure: unknown) {
    super(failure instanceof Error ? failure.message : String(failure));
    this.name = 'AnnotationRequestError';
    if (isAxiosError(failure) && failure.response) {
      // Only these two are copied, since axios's response also carries the request settings with
      // their headers.
      const { status, data } = failure.response;
      this.response = { status, data };
    }
  }
}

/**
 * Used for reading, changing and deleting notes; the methods built on `pass` take their settings
 * from the caller or have none.
 */
const REQUEST = { timeout: 15_000 };

const log = getLogger('AnnotationClient');

/** The way to the annotation service. */
export class AnnotationClient {
  /**
   * A function, called anew for each request, so a request uses whatever instance it returns at
   * that moment.
   */
  private readonly api: OmbrinApi;
  readonly startTimer: StartTimer;

  constructor(api: OmbrinApi, timer: StartTimer = startTimer) {
    this.api = api;
    this.startTimer = timer;
  }

  /** The note with its owner and place filled in; a drawing brings its own. */
  static addPayload(userId: string, bookId: string, pageId: string, note: NoteRecord): NoteRecord {
    return note.annotationType === 'Drawing' ? note : { ...note, userId, bookId, pageId };
  }

  /** All notes that match the filter, the newest first. */
  async get(
    filter: NoteFilter = {},
    callback: Callback<NoteList>,
    pageSize = filter.annotationType === 'Drawing' ? 10 : 100,
    offset = 0,
    gathered: NoteRecord[] = [],
  ): Promise<void> {
    const { error, list } = await this.read(filter, pageSize, offset, gathered);
    // The list comes sorted, so its first note has the latest time. An empty list is passed on
    // without `lastUpdatedTime`.
    const [newest] = list;
    callback(error, newest ? { list, lastUpdatedTime: newest.serverUpdatedTime } : { list });
  }

  /** Never fails: what came before a failure is there beside it. */
  async read(
    filter: NoteFilter,
    pageSize = filter.annotationType === 'Drawing' ? 10 : 100,
    offset = 0,
    gathered: NoteRecord[] = [],
  ): Promise<NoteReading> {
    // Must come before the first request, since the filter is sent with every page.
    nameCourse(filter);
    const reading = new PagedNotes(gathered, this.startTimer);
    // Moves by the size asked for, not by the number of notes received: 0, 100, 200.
    for (let start = offset; ; start += pageSize) {
      let page: NotePage;
      try {
        page = (await this.fetch(filter, pageSize, start)).data;
      } catch (error) {
        return reading.end(new AnnotationRequestError(error));
      }
      // An answer of another kind, such as a page of HTML, is itself handed over as the error; an
      // empty one is replaced by an error with a message.
      if (!Array.isArray(page?.response)) {
        return reading.end(page || new AnnotationRequestError('The answer holds no notes.'));
      }
      // Added before the check for the end, or the notes of the last page would be lost.
      reading.add(page);
      if (page.isLast === true || page.response.length === 0)
        return reading.end(reading.isEmpty ? page : null);
    }
  }

  /**
   * Paging goes into the path, and axios appends the filter behind it. Failures are left to `read`
   * to catch.
   */
  async fetch(filter: NoteFilter, pageSize: number, offset: number): Promise<AxiosResponse<NotePage>> {
    const path = `annotations?limit=${pageSize}&offset=${offset}`;
    return this.api().get<NotePage>(path, { ...REQUEST, params: filter });
  }

  /** The note with its new id after a creation, null after an update, "failed" or the failure. */
  async update(note: NoteRecord): Promise<NoteRecord | null | 'failed' | AnnotationRequestError> {
    // Callers know a missing note by this text.
    if (!note) return Promise.reject('invalid' as unknown as Error);
    // A local id means that the service doesn't know the note yet. It is removed before sending,
    // on the caller's own object, and the new id is set on that same object: `local3` comes back
    // as `s1`.
    const isNew = isLocalId(note.noteId ?? '');
    if (isNew) delete note.noteId;
    const path = `annotations?bookId=${encodeURIComponent(String(note.bookId))}`;
    const answer = await this.change(() =>
      isNew
        ? this.api().post<ChangeAnswer>(path, { notes: [note] }, REQUEST)
        : this.api().put<ChangeAnswer>(path, { notes: [note] }, REQUEST),
    );
    if (answer === 'failed' || answer instanceof Error) return answer;
    if (!isNew) return null;
    // Without an id the new note can't be known again.
    if (!answer.id) return 'failed';
    note.noteId = answer.id;
    return note;
  }

  async delete(note: NoteRecord): Promise<NoteRecord | 'failed' | 'error' | AnnotationRequestError> {
    // Without an id there is nothing to address, so no request is made.
    if (!note.noteId) return 'error';
    const path = `annotations?noteId=${encodeURIComponent(note.noteId)}`;
    // Axios takes the body of a delete request from `data` in the settings, not from an argument
    // of its own.
    const answer = await this.change(() =>
      this.api().delete<ChangeAnswer>(path, { ...REQUEST, data: { notes: [note] } }),
    );
    if (answer === 'failed' || answer instanceof Error) return answer;
    // The old id stays if the service names none.
    note.noteId = answer.id ?? note.noteId;
    return note;
  }

  applyFilters(config: AxiosRequestConfig): Promise<ServiceAnswer> {
    return this.pass(() => this.api().get('annotations', config));
  }

  async fetchFilters(config: AxiosRequestConfig): Promise<ServiceAnswer> {
    try {
      // Filters are enabled only after the answer is there. A failure disables them and is then
      // thrown on, so the caller learns of it too.
      const answer = await this.pass(() => this.api().get('annotations/aggregate', config));
      enableFilters();
      return answer;
    } catch (error) {
      this.disableFilterOffline();
      throw error;
    }
  }

  fetchTags(config: AxiosRequestConfig): Promise<ServiceAnswer> {
    return this.pass(() => this.api().get('annotations/tags', config));
  }

  getNotesDownloadLink(path: string, config: AxiosRequestConfig): Promise<ServiceAnswer> {
    return this.pass(() => this.api().get(path, config));
  }

  onExportNote(path: string, body: unknown): Promise<ServiceAnswer> {
    return this.pass(() => this.api().post(path, body));
  }

  sortOnUpdatedTime(list: NoteRecord[], order: string): NoteRecord[] {
    return sortOnUpdatedTime(list, order);
  }

  /**
   * Logs only a 401; other statuses and failures without an answer pass without a log entry.
   */
  onErrorGotoLogin(failure: AnnotationRequestError): void {
    if (failure.response?.status === 401) log.error('###syncAnnotation annotation error', failure);
  }

  disableFilterOffline(): void {
    disableFilters();
  }

  /**
   * Turns each outcome of a request into a value, so callers must test for "failed" and for an
   * error before they use the id.
   */
  private async change(
    send: () => Promise<AxiosResponse<ChangeAnswer>>,
  ): Promise<{ id?: string } | 'failed' | AnnotationRequestError> {
    try {
      const { data } = await send();
      // A request can succeed while the change did not: the body then says so, in capitals or
      // small letters.
      if (typeof data?.status === 'string' && data.status.toUpperCase() === 'FAILURE') return 'failed';
      // Only the first result counts, as one note is sent at a time. The id may be undefined: a
      // creation then fails, a deletion keeps its old id.
      return { id: data?.successResults?.[0]?.id };
    } catch (error) {
      return this.report(error);
    }
  }

  private async pass(send: () => Promise<AxiosResponse<unknown>>): Promise<ServiceAnswer> {
    try {
      const { data } = await send();
      return { status: 200, data };
    } catch (error) {
      // Unlike `change`, this rejects, so callers of the methods built on it need a catch.
      throw this.report(error);
    }
  }

  private report(error: unknown): AnnotationRequestError {
    // Reduced first and logged second, so the log never receives the request's headers.
    const failure = new AnnotationRequestError(error);
    this.onErrorGotoLogin(failure);
    return failure;
  }
}

/** The notes that a course shares are asked for as highlights. */
function nameCourse(filter: NoteFilter): void {
  // For `SharedNote_8842` the filter becomes type Highlight, shared, course 8842. It is changed in
  // place, so the caller's object shows the new members too.
  const courseId = toCourseId(filter.annotationType ?? '');
  if (courseId) Object.assign(filter, { annotationType: 'Highlight', shared: true, courseId });
}
