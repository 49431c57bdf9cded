import type { Route, ServiceReply } from '../http.ts';
import type { Assignment, ClassRecord, ClassSettings } from './classRecord.ts';
import type { ClassRooms } from './ClassRooms.ts';
import { isTextList } from './textList.ts';

/** What an instructor does to assignments in one go. */
interface AssignmentChanges {
  /** New ones, and known ones as they are to be. Whoever sends one has made its id. */
  save?: Assignment[];
  remove?: string[];
}

/** Lets instructors change what their classes are asked to do: all that a request holds, or nothing of it. */
export function assignmentRoutes(rooms: ClassRooms): Route[] {
  return [
    rooms.route('POST', '/assignments', ['instructor'], async ({ change, record, request }) => {
      const { save = [], remove = [] } = await request.json<AssignmentChanges>();
      const odd = save.filter((assignment) => !isComplete(assignment)).map(({ id }) => id);
      if (odd.length > 0) return refuse(400, 'These assignments are not complete', odd);
      const begun = new Set(record.attempts.map(({ assignmentId }) => assignmentId));
      const touched = [...remove, ...save.filter((one) => hasOtherContent(one, record)).map(({ id }) => id)];
      const locked = touched.filter((id) => begun.has(id));
      if (locked.length > 0) return refuse(409, 'Students have begun these assignments', locked);

      return {
        body: change(() => {
          const all = new Map(
            [...record.assignments, ...save].map((assignment) => [assignment.id, assignment]),
          );
          for (const id of remove) all.delete(id);
          record.assignments = [...all.values()].toSorted((one, other) =>
            dueOf(one) < dueOf(other) ? -1 : 1,
          );
          return record.assignments;
        }),
      };
    }),
    rooms.route('PUT', '/settings', ['instructor'], async ({ change, request }) => {
      const settings = await request.json<ClassSettings>();
      return { body: change((record) => (record.settings = settings)) };
    }),
  ];
}

function refuse(status: number, message: string, refused: string[]): ServiceReply {
  return { status, body: { message, refused } };
}

function isComplete(assignment: Assignment): boolean {
  const { id, title, timeZone, textbookCoverage } = assignment;
  return (
    [id, title].every((text) => typeof text === 'string' && text.trim()) &&
    !Number.isNaN(Date.parse(`${dueOf(assignment)}Z`)) &&
    isTimeZone(timeZone) &&
    isTextList(textbookCoverage?.pages) &&
    textbookCoverage.pages.length > 0
  );
}

function isTimeZone(timeZone: string): boolean {
  try {
    return Boolean(timeZone && new Intl.DateTimeFormat('en', { timeZone }));
  } catch {
    return false;
  }
}

function dueOf({ date, time }: Assignment): string {
  return `${date}T${time}`;
}

function hasOtherContent({ id, textbookCoverage }: Assignment, { assignments }: ClassRecord): boolean {
  const known = new Set(assignments.find((one) => one.id === id)?.textbookCoverage.pages);
  const pages = new Set(textbookCoverage.pages);
  return known.size !== pages.size || [...pages].some((page) => !known.has(page));
}
