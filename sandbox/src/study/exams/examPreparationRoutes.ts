import type { Route, ServiceReply, ServiceRequest } from '../../http.ts';
import type { Account } from '../../identity/accounts.ts';
import type { Identity } from '../../identity/identity.ts';
import type { SyllabusDesk } from '../syllabus/syllabusRoutes.ts';
import type { ExamBook, StoredExam } from './ExamBook.ts';
import { findTextbook, readContents, TEXTBOOKS } from './textbooks.table.ts';

interface SentExam {
  name?: string;
  date?: string;
  chapters?: { id: string; number?: number }[];
}

const REFUSED: ServiceReply = { status: 400, body: { message: 'An exam needs a name and a day' } };
const NO_EXAM: ServiceReply = { status: 404, body: { message: 'No such exam' } };
const OF_ANOTHER: ServiceReply = { status: 403, body: { message: 'These are the exams of another student' } };

/** The same exams as the study-video service tells them: with their chapters, course by course. */
export function examPreparationRoutes(
  api: string,
  identity: Identity,
  exams: ExamBook,
  desk: SyllabusDesk,
): Route[] {
  const OWN = `${api}/users/:userId/courses/:channelId/exams`;
  const ofUser = (
    method: Route['method'],
    path: string,
    answer: (account: Account, request: ServiceRequest) => ServiceReply | Promise<ServiceReply>,
  ): Route => ({
    method,
    path: OWN + path,
    answer: identity.answer((account, request) =>
      account.profile.id === request.params.userId ? answer(account, request) : OF_ANOTHER,
    ),
  });

  return [
    {
      method: 'GET',
      path: `${api}/courses/:channelId/toc/:tocId`,
      answer: ({ params: { tocId = '' } }) => {
        const chapters = readContents(tocId);
        return chapters ? { body: { toc: { details: { id: tocId }, chapters } } } : { status: 404, body: {} };
      },
    },
    {
      method: 'POST',
      path: `${api}/courses/:channelId/syllabus`,
      answer: identity.answer(async ({ profile }, request) => {
        const { fileName } = await request.json<{ fileName: string }>();
        const id = [profile.id, request.params.channelId, fileName].join('/');
        return toExtraction(await desk.read(id));
      }),
    },
    ofUser('GET', '', ({ profile }, { params }) => ({
      body: exams
        .list(profile.id)
        .filter(({ channel }) => channel === params.channelId)
        .map(withChapters),
    })),
    ofUser('POST', '', async ({ profile }, request) => {
      const { exam, tocId } = await request.json<{ exam: SentExam; tocId: string }>();
      const added = exams.add(profile.id, toStoredExam(exam, tocId, request.params.channelId));
      return added ? { body: withChapters(added) } : REFUSED;
    }),
    ofUser('PUT', '/:id', async ({ profile }, request) => {
      const { exam, tocId } = await request.json<{ exam: SentExam; tocId: string }>();
      const { channelId, id = '' } = request.params;
      const changed = exams.change(profile.id, id, toStoredExam(exam, tocId, channelId));
      return changed ? { body: withChapters(changed) } : NO_EXAM;
    }),
    ofUser('DELETE', '/:id', ({ profile }, { params }) =>
      exams.remove(profile.id, params.id ?? '') ? { body: { success: true } } : NO_EXAM,
    ),
    ofUser('POST', '/bulk', async ({ profile }, request) => {
      const plan = await request.json<{ exams: SentExam[]; tocId: string }>();
      const all = plan.exams.map((exam) => toStoredExam(exam, plan.tocId, request.params.channelId));
      return { body: { exams: exams.savePlan(profile.id, all) } };
    }),
  ];
}

function toStoredExam({ name = '', date = '', chapters = [] }: SentExam, tocId: string, channel = '') {
  const contents = readContents(tocId) ?? [];
  const numbers = chapters.map(
    (chapter) => chapter.number ?? contents.find(({ id }) => id === chapter.id)?.number,
  );
  const book = TEXTBOOKS.find((one) => one.tocId === tocId);
  return {
    channel,
    name,
    date,
    chapters_seq: numbers.filter(Boolean).join(','),
    ...(book && { textbookId: `vantrels:${channel}:${book.alternateId ?? book.velmoraId}` }),
  };
}

function withChapters({ chapters_seq, ...exam }: StoredExam) {
  const contents = readContents(findTextbook(exam.textbookId)?.tocId ?? '') ?? [];
  const numbers = chapters_seq.split(',').filter(Boolean).map(Number);
  const chapters = numbers.map(
    (number) =>
      contents.find((chapter) => chapter.number === number) ?? { id: String(number), title: '', number },
  );
  return { ...exam, chapters };
}

/** A finished record, as this service reads syllabi. */
function toExtraction(analysis: Awaited<ReturnType<SyllabusDesk['read']>>): ServiceReply {
  if (!analysis) return { status: 422, body: { message: 'No syllabus can be read there' } };
  const { school, course, textbook, schedule } = analysis.data;
  return {
    body: {
      enrollmentData: {
        activeStep: 2,
        school: school ?? null,
        course: course && { code: course.code, name: course.title },
        textbookISBN: textbook.isbn,
      },
      exams: schedule
        .filter(({ type }) => type === 'exam')
        .map(({ title, date, textbookCoverage }) => ({
          name: title,
          date,
          chaptersNumbers: textbookCoverage.chapters.map(({ num }) => num),
        })),
    },
  };
}
