import { keepAsking } from '@velmora/framework/clients';
import { getStore } from '@velmora/framework/stores';

/** Nobody waits longer with a book for what the service might add to it. */
const PATIENCE = 800;

/**
 * Calls back once with the answer, or with nothing when it fails or takes too long; then again if it comes after all.
 * Without a network nothing is asked. Once the user has left, nobody is called.
 */
export async function askPatiently<Answer>(
  ask: () => Promise<Answer>,
  onSettled: (answer: Answer | undefined) => void,
): Promise<void> {
  if (!navigator.onLine) {
    onSettled(undefined);
    return;
  }
  const userId = getStore('user')?.id;
  let isSettled = false;
  const settle = (answer: Answer | undefined) => {
    if ((isSettled && answer === undefined) || userId !== getStore('user')?.id) return;
    isSettled = true;
    onSettled(answer);
  };
  const timer = setTimeout(() => settle(undefined), PATIENCE);
  await new Promise<void>((resolve) => {
    const stop = keepAsking(
      ask,
      (answer) => {
        clearTimeout(timer);
        settle(answer);
        resolve();
      },
      (error) => {
        console.warn('The study-video service doesn’t answer:', error);
        clearTimeout(timer);
        settle(undefined);
        // With the network, or with another user, all is asked anew.
        if (!navigator.onLine || userId !== getStore('user')?.id) stop();
      },
    );
  });
}
