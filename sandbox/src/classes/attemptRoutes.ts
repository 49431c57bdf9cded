import { openLibrary, readBookQuestions } from '../../library/index.ts';
import type { Route, ServiceReply } from '../http.ts';
import type { Attempt } from './classRecord.ts';
import type { ClassRooms } from './ClassRooms.ts';
import { isTextList } from './textList.ts';

type Answer = Omit<Attempt, 'id' | 'studentId' | 'isCorrect' | 'date'>;

const UNKNOWN: ServiceReply = {
  status: 400,
  body: { message: 'No such question, answer, assignment, help or confidence' },
};

const HELP_KINDS = ['reading', 'video', 'ai'];
const CONFIDENCES = ['needsreview', 'okay', 'great'];

/** Takes the answers of students. The service grades and dates them itself. */
export function attemptRoutes(rooms: ClassRooms): Route[] {
  return [
    rooms.route('PUT', '/attempts/:attemptId', ['student'], async ({ account, record, change, request }) => {
      const { bookId = '', attemptId: id = '' } = request.params;
      const studentId = account.profile.id;
      const answer = await request.json<Answer>();
      const chapters = await readBookQuestions(await openLibrary(), bookId);
      const { assignmentId, questionId, optionId, helpOpened, confidence } = answer;
      const option = chapters
        .flatMap(({ questions }) => questions)
        .find((question) => question.questionId === questionId)
        ?.options.find((one) => one.id === optionId);
      const isAssigned = record.assignments.some((assignment) => assignment.id === assignmentId);
      const isHelpKnown = helpOpened === undefined || isTextList(helpOpened, HELP_KINDS);
      const isRatingKnown = confidence === undefined || CONFIDENCES.includes(confidence);
      if (!option || !isHelpKnown || !isRatingKnown) return UNKNOWN;
      if (assignmentId !== null && !isAssigned) return UNKNOWN;

      const attempt = change(({ attempts }) => {
        const known = attempts.find((one) => one.id === id && one.studentId === studentId);
        // What was chosen stays; how sure the student is, and what helped, can be told later.
        if (known) return Object.assign(known, { helpOpened, confidence });
        const added: Attempt = {
          id,
          studentId,
          assignmentId,
          questionId,
          optionId,
          isCorrect: option.correct_choice === 'Yes',
          date: new Date().toISOString(),
          helpOpened,
          confidence,
        };
        attempts.push(added);
        return added;
      });
      return { body: attempt };
    }),
  ];
}
