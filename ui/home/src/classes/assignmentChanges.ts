import type { AssignmentChanges, ClassAssignment } from '@velmora/assignments/classes';
import { compareStructural } from 'mobx';

/** Whether assignments are as changes would have them. */
export function isMade(
  { save = [], remove = [] }: AssignmentChanges,
  assignments: readonly ClassAssignment[],
) {
  const known = new Map(assignments.map((one) => [one.id, one]));
  return (
    save.every((one) => known.has(one.id) && compareStructural(tell(known.get(one.id)!), tell(one))) &&
    !remove.some((id) => known.has(id))
  );
}

/** The changes on top of what has become `now` of the assignments that were known when they were made. */
export function withNews(
  changes: AssignmentChanges,
  known: readonly ClassAssignment[],
  now: readonly ClassAssignment[],
): AssignmentChanges {
  const save = changes.save?.map((one) => {
    const [before, since] = [known, now].map((all) => all.find(({ id }) => id === one.id));
    if (!before || !since) return one;
    const [wanted, left] = [tell(one), tell(before)];
    const isNews = ([name, value]: [string, unknown]) =>
      value !== undefined && name in wanted && compareStructural(wanted[name], left[name]);
    return { ...one, ...Object.fromEntries(Object.entries(since).filter(isNews)) };
  });
  return { ...changes, save };
}

/** What counts of an assignment. */
function tell({ title, date, time, timeZone, textbookCoverage }: ClassAssignment): Record<string, unknown> {
  return { title, date, time, timeZone, textbookCoverage: textbookCoverage?.pages };
}

/** The assignments as they will be once changes that are on their way have arrived. */
export function withChanges(
  assignments: readonly ClassAssignment[],
  pending: readonly AssignmentChanges[],
): ClassAssignment[] {
  const removed = new Set(pending.flatMap(({ remove = [] }) => remove));
  const saved = new Map(pending.flatMap(({ save = [] }) => save).map((one) => [one.id, one]));
  return assignments.filter(({ id }) => !removed.has(id)).map((one) => saved.get(one.id) ?? one);
}
