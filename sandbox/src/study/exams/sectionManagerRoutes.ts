import { dayFrom } from '../../../library/courses.ts';
import type { Route, ServiceReply, ServiceRequest } from '../../http.ts';
import type { Account } from '../../identity/accounts.ts';
import type { Identity } from '../../identity/identity.ts';
import { listSchoolCourses, SCHOOLS, termOf } from '../syllabus/schools.table.ts';
import type { SyllabusDesk } from '../syllabus/syllabusRoutes.ts';
import type { ExamBook, StoredExam } from './ExamBook.ts';
import { findTextbook, listTextbooks } from './textbooks.table.ts';

/** A record of an exam as it is sent: `textbook` stands in where there is no id for it. */
type SentExam = Partial<StoredExam> & { textbook?: { id?: string } };

const REFUSED: ServiceReply = { status: 400, body: { status: 'An exam needs a name and a day' } };
const NO_EXAM: ServiceReply = { status: 404, body: { status: 'No such exam' } };

/** The course whose syllabus a student has uploaded, and who it was. */
const SHARED_COURSE = 'sci-101';
const UPLOADER = 'pack@northfield.example';

/** Schools, classes, textbooks and exams. */
export function sectionManagerRoutes(identity: Identity, exams: ExamBook, desk: SyllabusDesk): Route[] {
  const route = (
    method: Route['method'],
    path: string,
    answer: (account: Account, request: ServiceRequest) => ServiceReply | Promise<ServiceReply>,
  ): Route => ({
    method,
    path: `/section-manager/${path}`,
    answer: identity.answer(answer),
  });

  return [
    {
      method: 'GET',
      path: '/section-manager/v1/schools',
      answer: () => ({ body: SCHOOLS.map(({ id, name, shortName }) => ({ id, name, shortName })) }),
    },
    {
      method: 'GET',
      path: '/section-manager/v1/schools/:schoolId/courses',
      answer: ({ params, query }) => ({
        body: listSchoolCourses(params.schoolId ?? '', query.get('subject') ?? ''),
      }),
    },
    route('GET', 'v1/textbooks', (_account, { query }) => ({ body: listTextbooks(query.get('channel')) })),
    route('GET', 'api/section-manager/sections', ({ username }, { query }) => {
      const isOfClass = query.get('orvixCourseId')?.split(',').includes(SHARED_COURSE);
      const isShared = isOfClass && query.get('channel') === 'physics' && username !== UPLOADER;
      return { body: isShared ? describeSharedSection(new Date()) : null };
    }),
    route('POST', 'syllabus/presignedUrl', async ({ profile }, request) => {
      const { courseId, fileName } = await request.json<{ courseId: string; fileName: string }>();
      return {
        body: { url: desk.open(request.origin, [profile.id, courseId, fileName].join('/')).uploadUrl },
      };
    }),
    route('GET', 'user/exams', ({ profile }) => ({ body: exams.list(profile.id) })),
    route('POST', 'user/exams', async ({ profile }, request) => {
      const added = exams.add(profile.id, toStoredExam(await request.json<SentExam>()));
      return added ? { body: added } : REFUSED;
    }),
    route('PUT', 'user/exams/:id', async ({ profile }, request) => {
      const exam = toStoredExam(await request.json<SentExam>());
      const changed = exams.change(profile.id, request.params.id ?? '', exam);
      return changed ? { body: { result: changed } } : NO_EXAM;
    }),
    route('DELETE', 'user/exams/:id', ({ profile }, { params }) =>
      exams.remove(profile.id, params.id ?? '') ? { body: { success: true } } : NO_EXAM,
    ),
    route('POST', 'user/exams/bulk', async ({ profile }, request) => {
      const plan = await request.json<SentExam & { exams: SentExam[] }>();
      const { textbookId, textbook, orvix_course_id } = plan;
      const all = plan.exams.map((exam) => toStoredExam({ textbookId, textbook, orvix_course_id, ...exam }));
      return { body: { exams: exams.savePlan(profile.id, all) } };
    }),
  ];
}

function toStoredExam({ textbook, ...exam }: SentExam): Omit<StoredExam, 'id'> {
  const textbookId = exam.textbookId ?? textbook?.id;
  const channel = findTextbook(textbookId)?.channel ?? /^vantrels:([^:]*)/.exec(textbookId ?? '')?.[1];
  return { name: '', date: '', chapters_seq: '', ...exam, ...(textbookId && { textbookId, channel }) };
}

/** The class of a course of the course platform, with the exams that a classmate's syllabus named. */
function describeSharedSection(now: Date) {
  const school = SCHOOLS[0]!;
  const { code, title, sections } = school.classes[0]!;
  const { id, professor, days, start, end, isbn } = sections[1]!;
  const day = (count: number) => dayFrom(now, count).slice(0, 10);
  return {
    alternateId: id,
    ...termOf(now),
    meetingDays: days,
    startTime: `${day(0)}T${start}:00`,
    endTime: `${day(0)}T${end}:00`,
    Course: {
      title,
      code,
      School: { alternateId: school.id, name: school.name, shortName: school.shortName },
    },
    Professor: { ...professor, alternateId: professor.id },
    Textbook: { isbn },
    SectionDate: [
      { examId: 'quiz', date: day(12), chapters_seq: '1' },
      { examId: 'midterm', date: day(33), chapters_seq: '1,2' },
    ],
    Exam: [
      { id: 'quiz', name: 'First test' },
      { id: 'midterm', name: 'Midterm exam' },
    ],
  };
}
