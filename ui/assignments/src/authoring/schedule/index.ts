export { quickScheduleHelpers } from './quickScheduleHelpers.ts';
export { StepperShell } from './stepper/StepperShell.tsx';
export type { StepValues } from './stepper/useQuickScheduleStepper.ts';
