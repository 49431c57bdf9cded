import { useEffect, useState } from 'react';

import { type Answer, streamAnswer } from './streamAnswer.ts';

const NOTHING: Answer = { requestId: '', streamStatus: '', text: '' };

/** Follows the answer to a question, and asks it again on request. */
export function useAnswer(bookId: string, question: string) {
  const [attempt, setAttempt] = useState(1);
  const [answer, setAnswer] = useState(NOTHING);
  const [hasFailed, setFailed] = useState(false);
  useEffect(() => {
    const run = new AbortController();
    const follow = async () => {
      try {
        for await (const piece of streamAnswer(bookId, question, run.signal)) setAnswer(piece);
      } catch (error) {
        if (run.signal.aborted) return;
        console.warn('The tutor did not finish its answer:', String(error));
        setFailed(true);
      }
    };
    void follow();
    return () => run.abort();
  }, [bookId, question, attempt]);
  return {
    answer,
    hasFailed,
    askAgain: () => {
      setAnswer(NOTHING);
      setFailed(false);
      setAttempt(attempt + 1);
    },
  };
}
