import { randomUUID } from 'node:crypto';
import { join } from 'node:path';

import { openLibrary, readSampleNotes } from '../../library/index.ts';
import type { Route, ServiceReply, ServiceRequest } from '../http.ts';
import { type Identity, SIGNED_OUT } from '../identity/identity.ts';
import { isDeleted, type Note, NoteBook, type NoteContent, sharedWith } from './noteBook.ts';
import { writeExport } from './noteExport.ts';

const PATH = '/ombrin/api/v4/annotations';
const KEYS = ['apikey', 'x-tenantkey', 'x-tenantid'];
/** The notes to export, by the members that also narrow a list; `pages` names their headings by page id. */
type ExportRequest = Record<string, string> & { title?: string; pages?: Record<string, string> };

const REFUSED = { status: 'FAILURE', successResults: [] };

/** The notes that a user's devices share. A new service starts with those of the sample instructor. */
export function annotationRoutes(dataFolder: string, identity: Identity): Route[] {
  const book = new NoteBook(join(dataFolder, 'notes.jsonl'));
  let isReady: Promise<void> | undefined;
  const writeSamples = async () => {
    const instructor = identity.accounts.findByRole('instructor');
    if (book.isNew && instructor)
      book.create(instructor.profile.id, await readSampleNotes(await openLibrary()));
  };
  return noteRoutes(book, (request) => identity.findAccount(request)?.profile.id).map((route) => ({
    ...route,
    answer: async (request) => {
      await (isReady ??= writeSamples());
      return route.answer(request);
    },
  }));
}

/** `userOf` tells whose access token a request carries. */
export function noteRoutes(book: NoteBook, userOf: (request: ServiceRequest) => string | undefined): Route[] {
  const route = (
    method: Route['method'],
    path: string,
    answer: (request: ServiceRequest, userId: string) => object | Promise<object>,
  ): Route => ({
    method,
    path: PATH + path,
    answer: async (request): Promise<ServiceReply> => {
      const userId = userOf(request);
      if (!userId) return SIGNED_OUT;
      const isKnown = KEYS.every((name) => request.headers[name]) && request.headers.userid === userId;
      if (!isKnown) return { status: 403, body: { message: 'The keys or the user id do not fit.' } };
      return { body: await answer(request, userId) };
    },
  });
  const exports = new Map<string, string>();
  const readNotes = async (request: ServiceRequest) => (await request.json<{ notes: NoteContent[] }>()).notes;

  return [
    route('GET', '', ({ query }, userId) => toPage(findNotes(book, userId, query), query)),
    route('POST', '', async (request, userId) => succeed(book.create(userId, await readNotes(request)))),
    route('PUT', '', async (request, userId) => {
      const notes = await readNotes(request);
      return notes.every((note) => book.replace(userId, note)) ? succeed(notes) : REFUSED;
    }),
    route('DELETE', '', ({ query }, userId) => {
      const noteId = query.get('noteId') ?? '';
      return book.delete(userId, noteId) ? succeed([{ noteId }]) : REFUSED;
    }),
    route('GET', '/aggregate', ({ query }, userId) => {
      const notes = findNotes(book, userId, query).filter((note) => !isDeleted(note));
      return {
        total: notes.length,
        colors: count(notes.flatMap(({ color }) => color ?? [])),
        chapters: count(notes.flatMap(({ pageId }) => pageId ?? [])),
      };
    }),
    route('GET', '/tags', ({ query }, userId) => {
      const notes = findNotes(book, userId, query).filter((note) => !isDeleted(note));
      const tags = notes.flatMap((note) => note.tags ?? []);
      return { response: [...new Map(tags.map((tag) => [tag.tagName, tag])).values()] };
    }),
    // An export is made first, then asked for, and read at an address that needs no keys.
    route('POST', '/export', async (request, userId) => {
      const { title = 'Notes', pages = {}, ...filter } = await request.json<ExportRequest>();
      const notes = findNotes(book, userId, new URLSearchParams(filter)).filter((note) => !isDeleted(note));
      const exportId = randomUUID();
      exports.set(exportId, writeExport(title, notes, pages));
      return { status: 'SUCCESS', exportId, total: notes.length };
    }),
    route('GET', '/export/:exportId', ({ params, origin }) => {
      const { exportId = '' } = params;
      if (!exports.has(exportId)) return REFUSED;
      return { status: 'SUCCESS', downloadLink: `${origin}/ombrin/exports/${exportId}/notes.html` };
    }),
    {
      method: 'GET',
      path: '/ombrin/exports/:exportId/notes.html',
      answer: ({ params }) => {
        const body = exports.get(params.exportId ?? '');
        if (!body) return { status: 404, body: { message: 'No such export' } };
        return { headers: { 'content-disposition': 'attachment; filename="notes.html"' }, body };
      },
    },
  ];
}

/**
 * The user's notes that match the query, or those that a course shares. A device that asks for a whole type
 * learns of deleted notes too; a book's list leaves them out.
 */
function findNotes(book: NoteBook, userId: string, query: URLSearchParams): Note[] {
  const since = Date.parse(query.get('lastSyncTime') ?? '');
  const newer = book.list(Number.isNaN(since) ? '' : new Date(since).toISOString());
  const types = query.get('annotationType')?.split(',');
  const wanted = ['bookId', 'pageId', 'pageNo', 'color'].flatMap((name) => {
    const values = query.get(name)?.split(',');
    return values ? [{ name, values }] : [];
  });
  const tagIds = query.get('tagId')?.split(',');
  const course = query.get('shared') === 'true' ? (query.get('courseId') ?? '') : undefined;
  const listed = course === undefined ? newer : listForCourse(newer, course);
  return listed.filter(
    (note) =>
      (!types || types.includes(note.annotationType ?? '')) &&
      (course !== undefined || note.userId === userId) &&
      !(query.has('bookId') && isDeleted(note)) &&
      wanted.every(({ name, values }) => values.includes(String(note[name]))) &&
      (!tagIds || note.tags?.some(({ tagId }) => tagIds.includes(tagId))),
  );
}

/** Whoever may no longer see a note is told that it is deleted. */
function listForCourse(notes: Note[], course: string): Note[] {
  return notes.flatMap(({ formerCourses, ...note }) => {
    if (sharedWith(note) === course) return note;
    if (!formerCourses?.includes(course)) return [];
    const { noteId, userId, annotationType, serverUpdatedTime } = note;
    return { noteId, userId, annotationType, serverUpdatedTime, status: 'Deleted' };
  });
}

function toPage(notes: Note[], query: URLSearchParams): object {
  const limit = Number(query.get('limit')) || 100;
  const offset = Number(query.get('offset')) || 0;
  const response = notes.slice(offset, offset + limit);
  return { total: notes.length, response, isLast: offset + limit >= notes.length };
}

function succeed(notes: NoteContent[]): object {
  return { status: 'SUCCESS', successResults: notes.map(({ noteId }) => ({ id: noteId })) };
}

function count<Value>(values: Value[]): { value: Value; count: number }[] {
  const counts = new Map<Value, number>();
  for (const value of values) counts.set(value, (counts.get(value) ?? 0) + 1);
  return [...counts].map(([value, times]) => ({ value, count: times }));
}
