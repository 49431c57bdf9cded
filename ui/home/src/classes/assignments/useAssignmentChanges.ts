import type { AssignmentChanges } from '@velmora/assignments/classes';
import { withoutSecrets } from '@velmora/framework/logging';
import { isAxiosError } from 'axios';
import { useState } from 'react';

import { isMade } from '../assignmentChanges.ts';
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
  const change = async (changes: AssignmentChanges): Promise<boolean> => {
    setPending((known) => [...known, changes]);
    setFailure(null);
    try {
      await room.changeAssignments(changes);
      return true;
    } catch (error) {
      console.warn('Assignments were not changed:', withoutSecrets(error));
      const status = isAxiosError(error) ? error.response?.status : undefined;
      // What was cut off can still arrive.
      const isUncertain = !status || (status >= 500 && room.hasFailed);
      const text = status === HAVE_BEGUN ? 'begunFailed' : isUncertain ? 'saveUncertain' : 'saveFailed';
      setFailure({ text, changes });
      return false;
    } finally {
      setPending((known) => known.filter((one) => one !== changes));
    }
  };
  // The class may show them since.
  const isOver = failure && room.facts && isMade(failure.changes, room.facts.assignments);
  return { change, pending, isBusy: pending.length > 0, failure: isOver ? null : failure?.text };
}
