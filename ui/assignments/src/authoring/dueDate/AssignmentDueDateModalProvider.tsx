import { createContext, type ReactNode, use, useCallback, useMemo, useState } from 'react';

import type { DatedAssignment, DueDateTexts } from './AssignmentDueDateModal.tsx';

interface DueDateModalState {
  activeAssignmentId: string | null;
  openDueDateModal: (assignment?: DatedAssignment | null) => void;
  closeDueDateModal: () => void;
  handleDone: (assignment: DatedAssignment, dueDate: string) => void;
  textInfo: DueDateTexts;
}

const AssignmentDueDateModalContext = createContext<DueDateModalState | null>(null);

interface AssignmentDueDateModalProviderProps {
  textInfo: DueDateTexts;
  onDueDateSave?: ((assignment: DatedAssignment, dueDate: string) => void) | null;
  children: ReactNode;
}

/** Lets rows share one dialog: the row whose assignment is active draws it. */
export function AssignmentDueDateModalProvider(props: AssignmentDueDateModalProviderProps) {
  const { textInfo, onDueDateSave, children } = props;
  const [activeAssignmentId, setActiveAssignmentId] = useState<string | null>(null);
  const openDueDateModal = useCallback(
    (assignment?: DatedAssignment | null) => setActiveAssignmentId(assignment?.id ?? null),
    [],
  );
  const closeDueDateModal = useCallback(() => setActiveAssignmentId(null), []);
  const handleDone = useCallback(
    (assignment: DatedAssignment, dueDate: string) => {
      onDueDateSave?.(assignment, dueDate);
      setActiveAssignmentId(null);
    },
    [onDueDateSave],
  );
  const state = useMemo(
    () => ({ activeAssignmentId, openDueDateModal, closeDueDateModal, handleDone, textInfo }),
    [activeAssignmentId, openDueDateModal, closeDueDateModal, handleDone, textInfo],
  );
  return <AssignmentDueDateModalContext value={state}>{children}</AssignmentDueDateModalContext>;
}

/** Null outside of a provider. */
export function useDueDateModal(): DueDateModalState | null {
  return use(AssignmentDueDateModalContext);
}
