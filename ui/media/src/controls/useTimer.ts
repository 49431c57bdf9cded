import { useEffect, useState } from 'react';

export interface Timer {
  /** Replaces whatever still waited. */
  start: (delay: number, action: () => void) => void;
  stop: () => void;
}

/** One pending action at a time, which goes with its component. */
export function useTimer(): Timer {
  const [timer] = useState(createTimer);
  useEffect(() => timer.stop, [timer]);
  return timer;
}

function createTimer(): Timer {
  let pending: ReturnType<typeof setTimeout> | undefined;
  const stop = () => clearTimeout(pending);
  return {
    stop,
    start(delay, action) {
      stop();
      pending = setTimeout(action, delay);
    },
  };
}
