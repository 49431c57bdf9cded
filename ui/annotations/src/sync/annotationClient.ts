import { getLogger } from '@velmora/framework/logging';
import { type AxiosRequestConfig, type AxiosResponse, isAxiosError } from 'axios';

import { isLocalId, type NoteRecord, type NoteTime, toMilliseconds } from './annotationRecord.ts';
import type { Callback } from './callback.ts';
import { disableFilters, enableFilters } from './noteFilters.ts';
import type { OmbrinApi } from './ombrinApi.ts';

export interface NoteFilter {
  annotationType?: string;
  lastSyncTime?: NoteTime;
  shared?: boolean;
  courseId?: string;
  [member: string]: unknown;
}

export interface NoteList {
  list: NoteRecord[];
  /** Absent when changes may be missing from the list. */
  lastUpdatedTime?: NoteTime;
}

interface NotePage {
  total: number;
  response: NoteRecord[];
  isLast: boolean;
}

/** An answer without the request that it came to, and so without tokens and keys. */
export interface ServiceAnswer {
  status: 200;
  data: unknown;
}

interface ChangeAnswer {
  status?: string;
  successResults?: { id?: string }[];
}

/** A failed request as callers learn of it: the tokens and keys that it was sent with are left out. */
export class AnnotationRequestError extends Error {
  readonly response?: { status: number; data: unknown };

  constructor(failure: unknown) {
    super(failure instanceof Error ? failure.message : String(failure));
    this.name = 'AnnotationRequestError';
    if (isAxiosError(failure) && failure.response) {
      const { status, data } = failure.response;
      this.response = { status, data };
    }
  }
}

const REQUEST = { timeout: 15_000 };
const SHARED_NOTES = 'SharedNote_';

const log = getLogger('AnnotationClient');

/** The way to the annotation service. */
export class AnnotationClient {
  private readonly api: OmbrinApi;

  constructor(api: OmbrinApi) {
    this.api = api;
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
    nameCourse(filter);
    const list = [...gathered];
    const totals = new Set<unknown>();
    for (let start = offset; ; start += pageSize) {
      let page: NotePage;
      try {
        page = (await this.fetch(filter, pageSize, start)).data;
      } catch (error) {
        callback(new AnnotationRequestError(error), this.toNoteList(list));
        return;
      }
      if (!Array.isArray(page?.response)) {
        callback(page || new AnnotationRequestError('The answer holds no notes.'), this.toNoteList(list));
        return;
      }
      if (page.response.length > 0) totals.add(page.total);
      // An entry without an id is no note; it must not keep the others from coming.
      list.push(...page.response.filter((note) => note?.noteId));
      if (list.length === 0 && page.response.length === 0) {
        callback(page, { list });
        return;
      }
      if (page.isLast === true || page.response.length === 0) {
        callback(null, this.toNoteList(list, totals.size > 1));
        return;
      }
    }
  }

  async fetch(filter: NoteFilter, pageSize: number, offset: number): Promise<AxiosResponse<NotePage>> {
    const path = `annotations?limit=${pageSize}&offset=${offset}`;
    return this.api().get<NotePage>(path, { ...REQUEST, params: filter });
  }

  /** The note with its new id after a creation, null after an update, "failed" or the failure. */
  async update(note: NoteRecord): Promise<NoteRecord | null | 'failed' | AnnotationRequestError> {
    // Callers know a missing note by this text.
    if (!note) return Promise.reject('invalid' as unknown as Error);
    const isNew = isLocalId(note.noteId ?? '');
    if (isNew) delete note.noteId;
    const path = `annotations?bookId=${encodeURIComponent(String(note.bookId))}`;
    const answer = await this.change(() =>
      isNew
        ? this.api().post<ChangeAnswer>(path, { notes: [note] }, REQUEST)
        : this.api().put<ChangeAnswer>(path, { notes: [note] }, REQUEST),
    );
    if (answer === 'failed' || answer instanceof Error) return answer;
    // An answer that names no note tells of none that was stored.
    if (!answer.id) return 'failed';
    if (!isNew) return null;
    note.noteId = answer.id;
    return note;
  }

  async delete(note: NoteRecord): Promise<NoteRecord | 'failed' | 'error' | AnnotationRequestError> {
    if (!note.noteId) return 'error';
    const path = `annotations?noteId=${encodeURIComponent(note.noteId)}`;
    const answer = await this.change(() =>
      this.api().delete<ChangeAnswer>(path, { ...REQUEST, data: { notes: [note] } }),
    );
    if (answer === 'failed' || answer instanceof Error) return answer;
    note.noteId = answer.id ?? note.noteId;
    return note;
  }

  applyFilters(config: AxiosRequestConfig): Promise<ServiceAnswer> {
    return this.pass(() => this.api().get('annotations', config));
  }

  async fetchFilters(config: AxiosRequestConfig): Promise<ServiceAnswer> {
    try {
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
    const direction = order === 'ascending' ? 1 : -1;
    const timeOf = (note: NoteRecord) => toMilliseconds(note.serverUpdatedTime) ?? 0;
    return list?.sort((one, other) => direction * (timeOf(one) - timeOf(other)));
  }

  onErrorGotoLogin(failure: AnnotationRequestError): void {
    if (failure.response?.status === 401) log.error('###syncAnnotation annotation error', failure);
  }

  disableFilterOffline(): void {
    disableFilters();
  }

  private toNoteList(gathered: NoteRecord[], hasMoved = false): NoteList {
    if (gathered.length === 0) return { list: [] };
    const sorted = this.sortOnUpdatedTime(gathered, 'descending');
    const newest = new Map<unknown, NoteRecord>();
    for (const note of sorted) if (!newest.has(note.noteId)) newest.set(note.noteId, note);
    const list = [...newest.values()];
    // A note on two pages, or another total, tells that the list moved while it was read: a note may have
    // slipped through.
    if (hasMoved || list.length < gathered.length) return { list };
    return { list, lastUpdatedTime: list[0]?.serverUpdatedTime };
  }

  private async change(
    send: () => Promise<AxiosResponse<ChangeAnswer>>,
  ): Promise<{ id?: string } | 'failed' | AnnotationRequestError> {
    try {
      const { data } = await send();
      if (typeof data?.status === 'string' && data.status.toUpperCase() === 'FAILURE') return 'failed';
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
      throw this.report(error);
    }
  }

  private report(error: unknown): AnnotationRequestError {
    const failure = new AnnotationRequestError(error);
    this.onErrorGotoLogin(failure);
    return failure;
  }
}

/** The notes that a course shares are asked for as highlights. */
function nameCourse(filter: NoteFilter): void {
  if (!filter.annotationType?.startsWith(SHARED_NOTES)) return;
  filter.courseId = filter.annotationType.slice(SHARED_NOTES.length);
  filter.annotationType = 'Highlight';
  filter.shared = true;
}
