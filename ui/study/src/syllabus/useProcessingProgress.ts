import { useEffect, useState } from 'react';

const TICK = 2000;
const TICK_PERCENT = 5;
const STEP = 6666;

/** How far an analysis is that takes about 40 seconds; it says nothing of the one that runs. */
export function useProcessingProgress(labels: readonly string[]) {
  const [percentage, setPercentage] = useState(0);
  const [completed, setCompleted] = useState(0);
  const count = labels.length;

  useEffect(() => {
    const timer = setInterval(() => setPercentage((now) => Math.min(100, now + TICK_PERCENT)), TICK);
    return () => clearInterval(timer);
  }, []);
  useEffect(() => {
    const timer = setInterval(() => setCompleted((now) => Math.min(count, now + 1)), STEP);
    return () => clearInterval(timer);
  }, [count]);

  return { percentage, steps: labels.map((label, index) => ({ label, completed: index < completed })) };
}
