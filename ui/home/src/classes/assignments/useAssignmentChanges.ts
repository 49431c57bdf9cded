import type { AssignmentChanges, ClassFacts } from '@velmora/assignments/classes';
import { withoutSecrets } from '@velmora/framework/logging';
import { isAxiosError } from 'axios';
import { useEffect, useMemo, useRef, useState } from 'react';

import { isMade, withChanges } from '../assignmentChanges.ts';
import type { ClassRoom } from '../ClassRoom.ts';
import { useDraft } from '../useDraft.ts';

const HAVE_BEGUN = 409;

interface Failure {
  text: 'saveFailed' | 'saveUncertain' | 'begunFailed';
  changes: AssignmentChanges;
}

/** What is on its way to each class, whichever screen has sent it. */
const sent = new WeakMap<ClassRoom, readonly AssignmentChanges[]>();

/** What has failed once its screen had been left: the list of assignments tells it. */
const missed = new WeakMap<ClassRoom, Failure>();

/** The class as it will be once the changes of its assignments have arrived. */
export function useChangedFacts(room: ClassRoom, facts: ClassFacts): ClassFacts {
  const [pending] = useDraft(sent, room);
  return useMemo(
    () => (pending ? { ...facts, assignments: withChanges(facts.assignments, pending) } : facts),
    [facts, pending],
  );
}

/** Sends changes to the class, and says with which text they failed. */
export function useAssignmentChanges(room: ClassRoom) {
  const [count, setCount] = useState(0);
  const [, keepSent] = useDraft(sent, room);
  const [missedFailure, keepMissed] = useDraft(missed, room);
  const [failure, setFailure] = useState<Failure>();
  const isLeft = useRef(false);
  useEffect(() => {
    isLeft.current = false;
    return () => {
      isLeft.current = true;
    };
  }, []);
  /** `begun` has assignments as they were when their changes were begun, where the class may show newer ones. */
  const change = async (
    changes: AssignmentChanges,
    begun: AssignmentChanges['save'] = [],
  ): Promise<boolean> => {
    const pending = sent.get(room) ?? [];
    const known = withChanges(room.facts?.assignments ?? [], [...pending, { save: begun }]);
    setCount((before) => before + 1);
    keepSent([...pending, changes]);
    setFailure(undefined);
    keepMissed();
    try {
      await room.changeAssignments(changes, known);
      return true;
    } catch (error) {
      console.warn('Assignments were not changed:', withoutSecrets(error));
      const status = isAxiosError(error) ? error.response?.status : undefined;
      // What was cut off can still arrive.
      const isUncertain = !status || (status >= 500 && room.hasFailed);
      const text = status === HAVE_BEGUN ? 'begunFailed' : isUncertain ? 'saveUncertain' : 'saveFailed';
      (isLeft.current ? keepMissed : setFailure)({ text, changes });
      return false;
    } finally {
      setCount((before) => before - 1);
      const others = sent.get(room)?.filter((one) => one !== changes) ?? [];
      keepSent(others.length > 0 ? others : undefined);
    }
  };
  // The class may show them since.
  const tell = (one?: Failure) =>
    one && room.facts && isMade(one.changes, room.facts.assignments) ? undefined : one?.text;
  return { change, isBusy: count > 0, failure: tell(failure), missedFailure: tell(missedFailure) };
}
