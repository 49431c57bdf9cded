import { useEffect, useMemo, useState } from 'react';

import type { BookPractice } from './BookPractice.ts';
import { findNextSection, listSteps, type PracticeFacts, type PracticeStep } from './practiceSteps.ts';
import { useSectionAtHand, useSectionPlaces } from './useSectionAtHand.ts';

/**
 * Where the student is among the questions: at those of the section at hand, unless one of another section is in
 * work. To be called by an observer.
 */
export function usePracticePlace(practice: BookPractice, facts: PracticeFacts) {
  const here = useSectionAtHand();
  const { goToSection } = useSectionPlaces();
  const { wantedId } = practice;
  const [now] = useState(() => new Date());
  const stepsOf = (sectionId: string) => listSteps(sectionId, facts, wantedId, now);
  const isOpen = (one: PracticeStep) =>
    one.kind === 'question' && !practice.attemptsAt(one).some(({ isCorrect }) => isCorrect);
  const enter = (sectionId: string, isByPanel: boolean) => {
    const all = stepsOf(sectionId);
    return { sectionId, isByPanel, stepKey: (all.find(isOpen) ?? all[0])?.key };
  };

  const [place, setPlace] = useState(() => {
    const entered = enter(here, true);
    // The panel closes for whoever looks something up in the text.
    const left = stepsOf(here).find(({ key }) => key === practice.leftKey);
    return left && (left.kind === 'end' || isOpen(left)) ? { ...entered, stepKey: left.key } : entered;
  });
  const [lastSeen, setLastSeen] = useState(here);
  const { sectionId, stepKey } = place;
  useEffect(() => practice.noteStep(stepKey), [practice, stepKey]);
  const steps = useMemo(() => listSteps(sectionId, facts, wantedId, now), [sectionId, facts, wantedId, now]);
  const position = Math.max(
    0,
    steps.findIndex(({ key }) => key === stepKey),
  );
  const step = steps[position];
  if (here !== lastSeen) {
    setLastSeen(here);
    if (here !== sectionId && !isInWork(practice, step)) setPlace(enter(here, false));
  }

  const isDone = step !== undefined && !isOpen(step);
  const isLast = position >= steps.length - 1;
  const next =
    isLast && (isDone || !step) ? findNextSection(sectionId, facts, wantedId, now, isOpen) : undefined;
  // The end of an assignment itself leads to what has no answer in it.
  const isLedOn =
    step?.kind === 'end' &&
    step.work.questions.some((question) => practice.attemptsAt({ question, work: step.work }).length === 0);
  return {
    steps,
    position,
    step,
    isDone,
    /** The student came to the step in the panel, not by turning a page. */
    isByPanel: place.isByPanel,
    /** The section that is read, where the questions are about another one. */
    elsewhere: here !== sectionId && stepsOf(here).length > 0 ? here : undefined,
    /** Where to go on once all is done here. */
    next: isLedOn ? undefined : next,
    show: (by: number) => setPlace({ ...place, isByPanel: true, stepKey: steps[position + by]?.key }),
    /** Goes to a section in the panel and in the book. */
    move: (id: string) => {
      setPlace(enter(id, true));
      if (id !== here) goToSection(id, { keepsKeys: true });
    },
  };
}

/** Something was chosen, asked, or answered wrongly; or a report is being read. */
function isInWork(practice: BookPractice, step: PracticeStep | undefined): boolean {
  if (step?.kind !== 'question') return step !== undefined;
  const last = practice.attemptsAt(step).at(-1);
  const { selectedOptionId, helpOpened } = practice.viewOf(step);
  return selectedOptionId !== null || helpOpened.length > 0 || last?.isCorrect === false;
}
