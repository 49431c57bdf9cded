/** Answers how many milliseconds have passed since. */
export type StartTimer = () => () => number;

/**
 * The clock may be set meanwhile, and the steady one stands still while the machine sleeps: whichever tells more.
 */
export const startTimer: StartTimer = () => {
  const [start, steadyStart] = [Date.now(), performance.now()];
  return () => Math.max(Date.now() - start, performance.now() - steadyStart);
};
