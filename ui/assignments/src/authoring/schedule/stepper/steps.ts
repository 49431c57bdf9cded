export interface Step {
  id: string;
  /** Stands in the step's button; without one, the step's number. */
  label?: string;
  /** It may be skipped. */
  optional?: boolean;
}

/** Whether all steps before one are completed. One that isn't listed has none before it. */
export function isReachable(
  stepId: string,
  steps: readonly Step[],
  completedIds: readonly string[],
): boolean {
  const position = steps.findIndex(({ id }) => id === stepId);
  return steps.slice(0, Math.max(position, 0)).every(({ id }) => completedIds.includes(id));
}
