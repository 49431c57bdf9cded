import type { ConceptCheck, ConceptCheckAnswer } from '../../core/markup/interactiveMarkup.ts';

/** How the player stands beside an open question; "OFF" without one. */
export const MODE = { OFF: 'OFF', OVERLAY: 'OVERLAY', SIDEBYSIDE: 'SIDEBYSIDE' } as const;
export type QuizMode = keyof typeof MODE;
export const DEFAULT_MODE: QuizMode = 'SIDEBYSIDE';

/** An external concept check that is being asked. */
export interface QuizData {
  conceptcheck: ConceptCheck;
  /** Its start, as the markup writes it. */
  quizTime?: string;
}

/** The answer that was given to a question, and whose stretch of the film plays. */
export interface GivenAnswer {
  conceptcheck: ConceptCheck;
  answer: ConceptCheckAnswer;
}

/** A choice of the quiz, as it is submitted. */
export interface QuizChoice {
  id: string;
  content: { type: string; text: string }[];
  /** The answer of the markup. */
  data: ConceptCheckAnswer;
}

export function listChoices({ starttime, answers }: ConceptCheck): QuizChoice[] {
  const name = starttime ? starttime.replaceAll(':', '_') : '_1';
  return (answers ?? []).map((answer, index) => ({
    id: `mcq${name}_choice_${index}`,
    content: [{ type: 'text', text: answer.answerLabel ?? '' }],
    data: answer,
  }));
}
