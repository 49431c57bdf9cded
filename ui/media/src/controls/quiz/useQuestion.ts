import { useEffect, useMemo, useRef, useState } from 'react';

import { listChoices, type QuizChoice, type QuizData } from './quizRecords.ts';

/** What a form asks, and the answer that was chosen there but not submitted yet. */
export function useQuestion(quizData: QuizData | null, mandatoryToAnswer = false) {
  const [answered, setAnswered] = useState<QuizChoice>();
  const legend = useRef<HTMLLegendElement>(null);
  const check = quizData?.conceptcheck;
  const choices = useMemo(() => (check ? listChoices(check) : []), [check]);
  // Other questions have a button in their header, which gets the focus.
  useEffect(() => {
    if (mandatoryToAnswer) legend.current?.focus();
  }, [mandatoryToAnswer]);
  return { check, choices, legend, answered, setAnswered };
}
