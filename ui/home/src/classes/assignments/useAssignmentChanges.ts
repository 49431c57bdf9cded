import type { AssignmentChanges } from '@velmora/assignments/classes';
import { withoutSecrets } from '@velmora/framework/logging';
import { isAxiosError } from 'axios';
import { useState } from 'react';

import type { ClassRoom } from '../ClassRoom.ts';

const HAVE_BEGUN = 409;

/** Sends changes to the class, and says with which text they failed. */
export function useAssignmentChanges(room: ClassRoom) {
  const [isBusy, setIsBusy] = useState(false);
  const [failure, setFailure] = useState<'saveFailed' | 'begunFailed' | null>(null);
  const change = async (changes: AssignmentChanges): Promise<boolean> => {
    setIsBusy(true);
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
      setIsBusy(false);
    }
  };
  return { change, isBusy, failure };
}
