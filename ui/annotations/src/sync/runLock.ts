/**
 * Runs the work unless the same is under way in any window; with `isWaiting` it waits for its turn instead.
 * False when the work was not run.
 */
export type RunLock = (name: string, isWaiting: boolean, work: () => Promise<void>) => Promise<boolean>;

/** The browser frees the lock of a window that is gone, so a run cut short never blocks the next one. */
export const runLocked: RunLock = (name, isWaiting, work) =>
  navigator.locks.request(name, { ifAvailable: !isWaiting }, async (lock) => {
    if (lock) await work();
    return lock !== null;
  });
