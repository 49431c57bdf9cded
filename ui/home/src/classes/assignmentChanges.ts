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

/** An assignment as far as it is known for sure. */
export type KnownAssignment = Pick<ClassAssignment, 'id'> & Partial<ClassAssignment>;

/** The changes on top of what has become `now` of the assignments that were known when they were made. */
export function withNews(
  changes: AssignmentChanges,
  known: readonly KnownAssignment[],
  now: readonly ClassAssignment[],
): AssignmentChanges {
  const save = changes.save?.map((one) => {
    const since = now.find(({ id }) => id === one.id);
    const touched = findTouched(one, known);
    if (!since || !touched) return one;
    const isNews = ([name, value]: [string, unknown]) => value !== undefined && touched[name] === false;
    return { ...one, ...Object.fromEntries(Object.entries(since).filter(isNews)) };
  });
  return { ...changes, save };
}

/** What is still known for sure once changes have failed: they may have arrived all the same. */
export function withoutTouched(
  known: readonly KnownAssignment[],
  failed: AssignmentChanges,
  knownBefore: readonly KnownAssignment[],
): KnownAssignment[] {
  return known.map((one) => {
    const changed = failed.save?.find(({ id }) => id === one.id);
    const touched = (changed && findTouched(changed, knownBefore)) ?? {};
    const unsure = Object.keys(touched).filter((name) => touched[name]);
    return { ...one, ...Object.fromEntries(unsure.map((name) => [name, undefined])) };
  });
}

/** Tells of each part of an assignment whether it was changed; undefined where nobody knew the assignment before. */
function findTouched(
  changed: ClassAssignment,
  known: readonly KnownAssignment[],
): Record<string, boolean> | undefined {
  const before = known.find(({ id }) => id === changed.id);
  if (!before) return undefined;
  const [wanted, left] = [tell(changed), tell(before)];
  const isTouched = (name: string) => !compareStructural(wanted[name], left[name]);
  return Object.fromEntries(Object.keys(wanted).map((name) => [name, isTouched(name)]));
}

/** What counts of an assignment. */
function tell({ title, date, time, timeZone, textbookCoverage }: KnownAssignment): Record<string, unknown> {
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
