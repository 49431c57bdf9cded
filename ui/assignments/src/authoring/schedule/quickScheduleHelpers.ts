import { buildQuickScheduleAssignments } from '../../foundation/schedule/quickSchedule.ts';
import { hasAnyQuickScheduleSlotWithQuestions, hasQuickScheduleSlotZeroQuestions } from './slotQuestions.ts';
import { QUICK_SCHEDULE_STEP_IDS, useQuickScheduleStepper } from './stepper/useQuickScheduleStepper.ts';

/** What hosts need for schedules, by the names that they know. */
export const quickScheduleHelpers = {
  QUICK_SCHEDULE_STEP_IDS,
  buildQuickScheduleAssignments,
  hasAnyQuickScheduleSlotWithQuestions,
  hasQuickScheduleSlotZeroQuestions,
  useQuickScheduleStepper,
};
