/** In milliseconds, before the second attempt; each further one waits twice as long. */
const FIRST_PAUSE = 5000;

/** Asks a service until it has answered; gives the way to end that. */
export function keepAsking<Answer>(
  ask: () => Promise<Answer>,
  take: (answer: Answer) => void,
  report: (error: unknown) => void,
): () => void {
  let isWanted = true;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const attempt = (pause: number) => {
    ask()
      .then((answer) => isWanted && take(answer))
      .catch((error: unknown) => {
        if (!isWanted) return;
        report(error);
        if (isWanted) timer = setTimeout(attempt, pause, pause * 2);
      });
  };
  attempt(FIRST_PAUSE);
  return () => {
    isWanted = false;
    clearTimeout(timer);
  };
}
