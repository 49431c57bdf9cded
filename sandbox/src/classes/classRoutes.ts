import { openLibrary, readBookQuestions } from '../../library/index.ts';
import { replyWithNews, type Route } from '../http.ts';
import type { Identity } from '../identity/identity.ts';
import { assignmentRoutes } from './assignmentRoutes.ts';
import { attemptRoutes } from './attemptRoutes.ts';
import { listOpenAssignments } from './availability.ts';
import { ClassRooms } from './ClassRooms.ts';
import { listReports, reportRoutes } from './reportRoutes.ts';
import { rosterRoutes } from './rosterRoutes.ts';

/** What instructors know of their classes, and students of themselves in them. */
export function classRoutes(dataFolder: string, identity: Identity): Route[] {
  const rooms = new ClassRooms(dataFolder, identity);
  return [
    rooms.route('GET', '', ['instructor', 'student'], ({ account, record, request }) => {
      const reports = listReports(record, account);
      if (account.role === 'instructor') return replyWithNews(request, { ...record, reports });
      const { id } = account.profile;
      return replyWithNews(request, {
        settings: record.settings,
        students: record.students.filter((student) => student.id === id),
        assignments: listOpenAssignments(record, new Date()),
        attempts: record.attempts.filter(({ studentId }) => studentId === id),
        reports,
      });
    }),
    ...attemptRoutes(rooms),
    ...assignmentRoutes(rooms),
    ...reportRoutes(rooms),
    ...rosterRoutes(rooms),
    {
      method: 'GET',
      path: '/instructor/api/books/:bookId/questions',
      answer: identity.answer(async (_account, request) =>
        replyWithNews(request, await readBookQuestions(await openLibrary(), request.params.bookId ?? '')),
      ),
    },
  ];
}
