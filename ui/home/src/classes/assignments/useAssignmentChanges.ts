import type { AssignmentChanges, ClassAssignment } from '@velmora/assignments/classes';
import { withoutSecrets } from '@velmora/framework/logging';
import { isAxiosError } from 'axios';
import { useState } from 'react';

import type { ClassRoom } from '../ClassRoom.ts';

const HAVE_BEGUN = 409;

/** Sends changes to the class, and says with which text they failed. */
export function useAssignmentChanges(room: ClassRoom) {
  const [pending, setPending] = useState<readonly AssignmentChanges[]>([]);
  const [failure, setFailure] = useState<'saveFailed' | 'begunFailed' | null>(null);
  const change = async (changes: AssignmentChanges): Promise<boolean> => {
    setPending((known) => [...known, changes]);
    setFailure(null);
    try {
      await room.changeAssignments(changes);
      return true;
    } catch (error) {
      console.warn('Assignments were not changed:', withoutSecrets(error));
      const status = isAxiosError(error) ? error.response?.status : undefined;
      setFailure(status === HAVE_BEGUN ? 'begunFailed' : 'saveFailed');
      // Without an answer, too, the class may be another one now.
      if (!status || status === HAVE_BEGUN) void room.refresh();
      return false;
    } finally {
      setPending((known) => known.filter((one) => one !== changes));
    }
  };
  return { change, pending, isBusy: pending.length > 0, failure };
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
