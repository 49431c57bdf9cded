import type { Route } from '../http.ts';
import type { Account } from '../identity/accounts.ts';
import type { ClassRecord, Report } from './classRecord.ts';
import type { ClassRooms } from './ClassRooms.ts';
import { isTextList } from './textList.ts';

/** Takes what students and instructors find wrong with a question: one report each. */
export function reportRoutes(rooms: ClassRooms): Route[] {
  return [
    rooms.route(
      'PUT',
      '/reports/:questionId',
      ['student', 'instructor'],
      async ({ account, change, request }) => {
        const { reasons = [], comment = '' } = await request.json<Partial<Report>>();
        const isReadable = isTextList(reasons) && typeof comment === 'string';
        if (!isReadable || (reasons.length === 0 && !comment.trim())) {
          return { status: 400, body: { message: 'A report has a reason or a comment, in words' } };
        }
        const { questionId = '' } = request.params;
        const { role, profile } = account;
        const record = change((changed) => {
          const others = changed.reports.filter(
            (report) => report.questionId !== questionId || report.userId !== profile.id,
          );
          changed.reports = [...others, { questionId, userId: profile.id, role, reasons, comment }];
          return changed;
        });
        return { body: listReports(record, account) };
      },
    ),
  ];
}

/** Instructors see all reports but not whose they are; students see their own. */
export function listReports({ reports }: ClassRecord, { role, profile }: Account): Omit<Report, 'userId'>[] {
  return reports
    .filter(({ userId }) => role === 'instructor' || userId === profile.id)
    .map(({ questionId, role: reporter, reasons, comment }) => ({
      questionId,
      role: reporter,
      reasons,
      comment,
    }));
}
