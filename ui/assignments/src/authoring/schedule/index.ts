/**
 * Makes a term's assignments from weekdays: `StepperShell` with `useQuickScheduleStepper`, and in it
 * `QuickScheduleForm`. Its texts are those of `useScheduleTexts()`.
 */
export { QuickScheduleForm } from './form/QuickScheduleForm.tsx';
export { useDaysOfWeek } from './form/useDaysOfWeek.ts';
export { quickScheduleHelpers } from './quickScheduleHelpers.ts';
export { StepperShell } from './stepper/StepperShell.tsx';
export type { StepValues } from './stepper/useQuickScheduleStepper.ts';
export { useScheduleTexts } from './texts/index.ts';
