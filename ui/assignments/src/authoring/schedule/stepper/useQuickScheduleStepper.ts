import { useState } from 'react';

import {
  EMPTY_QUICK_SCHEDULE_FORM_VALUES,
  type QuickScheduleFormValues,
} from '../../../foundation/schedule/quickSchedule.ts';
import { isReachable, type Step } from './steps.ts';

export const QUICK_SCHEDULE_STEP_IDS = { SCHEDULE: 'schedule', REVIEW: 'review' } as const;

const STEPS: readonly Step[] = [
  { id: 'schedule', label: '1' },
  { id: 'review', label: '2' },
];

export type StepValues = Partial<QuickScheduleFormValues> & { skipped?: boolean };

interface QuickScheduleStepperOptions {
  onFinish?: (values: StepValues) => void;
  steps?: readonly Step[];
}

/** Where somebody is who makes a schedule, by the names of the shell's properties. */
export function useQuickScheduleStepper({ onFinish, steps = STEPS }: QuickScheduleStepperOptions = {}) {
  const [activeStepId, setActiveStepId] = useState<string>('schedule');
  const [completedStepIds, setCompletedStepIds] = useState<readonly string[]>([]);
  const [formValues, setFormValues] = useState<StepValues>(EMPTY_QUICK_SCHEDULE_FORM_VALUES);

  const onStepChange = (stepId: string) => {
    if (isReachable(stepId, steps, completedStepIds)) setActiveStepId(stepId);
  };

  const onStepComplete = (stepId: string, values?: StepValues) => {
    if (values && !values.skipped) setFormValues(values);
    setCompletedStepIds((ids) => (ids.includes(stepId) ? ids : [...ids, stepId]));
    if (stepId !== 'review') {
      const position = steps.findIndex(({ id }) => id === stepId);
      setActiveStepId(steps[position + 1]?.id ?? stepId);
    } else if (values) {
      onFinish?.(values);
    }
  };

  return { steps, activeStepId, completedStepIds, formValues, onStepChange, onStepComplete };
}
