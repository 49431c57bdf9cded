import { LIBRARY, openLibrary, readBookQuestions, readContentsTree } from '../../library/index.ts';
import type { Route, ServiceReply, ServiceRequest } from '../http.ts';
import { type Identity, SIGNED_OUT } from '../identity/identity.ts';
import { State } from '../state.ts';
import type { ClassRecord } from './classRecord.ts';
import { makeSampleClass } from './sampleClass.ts';

const REFUSED: ServiceReply = { status: 403, body: { message: 'For instructors only' } };
const UNKNOWN: ServiceReply = { status: 404, body: { message: 'No such class' } };

/** What instructors know of their classes. Both ids name one: a course can have two books, and a book two courses. */
export function classRoutes(dataFolder: string, identity: Identity): Route[] {
  const classes = new State<Record<string, ClassRecord>>(dataFolder, 'classes', {});

  const forInstructors = (
    path: string,
    answer: (request: ServiceRequest) => Promise<ServiceReply>,
  ): Route => ({
    method: 'GET',
    path: `/instructor/api${path}`,
    answer: (request) => {
      const account = identity.findAccount(request);
      if (!account) return SIGNED_OUT;
      return account.role === 'instructor' ? answer(request) : REFUSED;
    },
  });

  /** A new service has the sample classes; afterwards each is what its instructor has made of it. */
  const openClass = async (courseId: string, bookId: string): Promise<ClassRecord> => {
    const key = `${courseId}/${bookId}`;
    const known = classes.value[key];
    if (known) return known;
    const folder = await openLibrary();
    const contents = await readContentsTree(folder, bookId);
    const questions = await readBookQuestions(folder, bookId);
    return classes.change((all) => (all[key] ??= makeSampleClass(courseId, contents, questions, new Date())));
  };

  return [
    forInstructors('/classes/:courseId/:bookId', async ({ params }) => {
      const { courseId = '', bookId = '' } = params;
      const book = LIBRARY.find(({ item }) => item.bookId === bookId);
      if (!book?.courses.includes(courseId)) return UNKNOWN;
      return { body: await openClass(courseId, bookId) };
    }),
    forInstructors('/books/:bookId/questions', async ({ params }) => ({
      body: await readBookQuestions(await openLibrary(), params.bookId ?? ''),
    })),
  ];
}
