import type { AssignmentChanges, ClassAssignment } from '@velmora/assignments/classes';
import { withoutSecrets } from '@velmora/framework/logging';
import { isAxiosError } from 'axios';
import { compareStructural } from 'mobx';
import { useState } from 'react';

import type { ClassRoom } from '../ClassRoom.ts';

const HAVE_BEGUN = 409;

interface Failure {
  text: 'saveFailed' | 'saveUncertain' | 'begunFailed';
  changes: AssignmentChanges;
}

/** Sends changes to the class, and says with which text they failed. */
export function useAssignmentChanges(room: ClassRoom) {
  const [pending, setPending] = useState<readonly AssignmentChanges[]>([]);
  const [failure, setFailure] = useState<Failure | null>(null);
  const hasTaken = (changes: AssignmentChanges) =>
    room.facts !== undefined && isMade(changes, room.facts.assignments);
  const change = async (changes: AssignmentChanges): Promise<boolean> => {
    setPending((known) => [...known, changes]);
    setFailure(null);
    try {
      await room.changeAssignments(changes);
      return true;
    } catch (error) {
      console.warn('Assignments were not changed:', withoutSecrets(error));
      const status = (isAxiosError(error) && error.response?.status) || 0;
      const isLost = status === 0 || status >= 500;
      // The class may be another one now: the changes can have arrived although their answer was lost.
      if (isLost || status === HAVE_BEGUN) await room.refresh();
      if (isLost && hasTaken(changes)) return true;
      // What was cut off can still arrive.
      const isUncertain = status === 0 || (isLost && room.hasFailed);
      const text = status === HAVE_BEGUN ? 'begunFailed' : isUncertain ? 'saveUncertain' : 'saveFailed';
      setFailure({ text, changes });
      return false;
    } finally {
      setPending((known) => known.filter((one) => one !== changes));
    }
  };
  return {
    change,
    pending,
    isBusy: pending.length > 0,
    failure: failure && !hasTaken(failure.changes) ? failure.text : null,
  };
}

/** Whether assignments are as changes would have them. */
function isMade({ save = [], remove = [] }: AssignmentChanges, assignments: readonly ClassAssignment[]) {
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
