import { LIBRARY, openLibrary, readBookQuestions, readContentsTree } from '../../library/index.ts';
import type { Route, ServiceReply, ServiceRequest } from '../http.ts';
import type { Account } from '../identity/accounts.ts';
import type { Identity } from '../identity/identity.ts';
import { State } from '../state.ts';
import type { ClassRecord } from './classRecord.ts';
import { makeSampleClass } from './sampleClass.ts';

const REFUSED: ServiceReply = { status: 403, body: { message: 'Not for this account' } };
const UNKNOWN: ServiceReply = { status: 404, body: { message: 'No such class' } };

/** What a request for a class comes with once it is known who asks. */
export interface ClassRequest {
  account: Account;
  record: ClassRecord;
  /** Changes the class and keeps it. */
  change: <Result>(change: (record: ClassRecord) => Result) => Result;
  request: ServiceRequest;
}

/** The classes of the local service. Both ids name one: a course can have two books, and a book two courses. */
export class ClassRooms {
  private readonly classes: State<Record<string, ClassRecord>>;
  private readonly identity: Identity;

  constructor(dataFolder: string, identity: Identity) {
    this.classes = new State(dataFolder, 'class-rooms', {});
    this.identity = identity;
  }

  /** An address below that of a class, for its instructor or for the students who take it. */
  route(
    method: Route['method'],
    path: string,
    roles: readonly Account['role'][],
    answer: (request: ClassRequest) => ServiceReply | Promise<ServiceReply>,
  ): Route {
    return {
      method,
      path: `/instructor/api/classes/:courseId/:bookId${path}`,
      answer: this.identity.answer(async (account, request) => {
        if (!roles.includes(account.role)) return REFUSED;
        const { courseId = '', bookId = '' } = request.params;
        const book = LIBRARY.find(({ item }) => item.bookId === bookId);
        if (!book?.courses.includes(courseId)) return UNKNOWN;
        const record = await this.open(courseId, bookId);
        if (account.role === 'student' && !isMember(account, record)) return REFUSED;
        return answer({
          account,
          record,
          change: (change) => this.classes.change(() => change(record)),
          request,
        });
      }),
    };
  }

  /** A new service has the sample classes; afterwards each is what its people have made of it. */
  private async open(courseId: string, bookId: string): Promise<ClassRecord> {
    const key = `${courseId}/${bookId}`;
    const known = this.classes.value[key];
    if (known) return known;
    const folder = await openLibrary();
    const contents = await readContentsTree(folder, bookId);
    const questions = await readBookQuestions(folder, bookId);
    const members = this.identity.accounts.listStudents();
    return this.classes.change(
      (all) => (all[key] ??= makeSampleClass(courseId, contents, questions, members, new Date())),
    );
  }
}

function isMember({ profile }: Account, { students }: ClassRecord): boolean {
  return students.some(({ id, status }) => id === profile.id && status === 'active');
}
