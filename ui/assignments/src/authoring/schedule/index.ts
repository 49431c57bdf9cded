/**
 * Makes a term's assignments from weekdays: `StepperShell` with `useQuickScheduleStepper`, and in it
 * `QuickScheduleForm`, then `QuickScheduleReviewStep`. Their texts come from `useScheduleTexts()` and
 * `useBuilderTexts()`. The builder knows no other assignments: `leaveOutAssigned` and `takenDates` keep them out.
 */
export type { QuickScheduleFormValues, QuickScheduleSlot } from '../../foundation/schedule/quickSchedule.ts';
export { AssignmentsContainer as QuickScheduleContainer } from '../../foundation/texts/LibraryTexts.tsx';
export { leaveOutAssigned } from './assignedContent.ts';
export { coverSlot } from './coverSlot.ts';
export { QuickScheduleForm } from './form/QuickScheduleForm.tsx';
export { useDaysOfWeek } from './form/useDaysOfWeek.ts';
export { quickScheduleHelpers } from './quickScheduleHelpers.ts';
export { rescheduleSlots } from './rescheduleSlots.ts';
export { QuickScheduleReviewStep } from './review/QuickScheduleReviewStep.tsx';
export { useBuilderTexts } from './review/useBuilderTexts.ts';
export { StepperShell } from './stepper/StepperShell.tsx';
export type { StepValues } from './stepper/useQuickScheduleStepper.ts';
export { useScheduleTexts } from './texts/index.ts';
