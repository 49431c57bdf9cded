import type { AssignmentChanges, ClassAssignment } from '@velmora/assignments/classes';
import { compareStructural } from 'mobx';

/** Whether assignments are as changes would have them. */
export function isMade(
  { save = [], remove = [] }: AssignmentChanges,
  assignments: readonly ClassAssignment[],
) {
  const known = new Map(assignments.map((one) => [one.id, one]));
  const tell = ({ title, date, time, timeZone, textbookCoverage }: ClassAssignment) => [
    title,
    date,
    time,
    timeZone,
    textbookCoverage?.pages,
  ];
  return (
    save.every((one) => known.has(one.id) && compareStructural(tell(known.get(one.id)!), tell(one))) &&
    !remove.some((id) => known.has(id))
  );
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
