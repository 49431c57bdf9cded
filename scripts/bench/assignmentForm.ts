import type { Measure } from './measure.ts';
import { compareInputs } from './measuredPage.ts';

const [LONG, SHORT] = [2000, 20];

export const typedLetter: Measure = {
  name: 'typedLetter',
  what: `a letter typed in the form of an assignment, from a book of ${LONG} sections / of ${SHORT}`,
  aim: 2,
  run: () => compare('timeOfLetter'),
};

export const treeTick: Measure = {
  name: 'treeTick',
  what: `a tick in the contents of a book of ${LONG} sections / of ${SHORT}`,
  aim: 2,
  run: () => compare('timeOfTick'),
};

function compare(work: 'timeOfLetter' | 'timeOfTick'): Promise<number> {
  return compareInputs('assignmentFormPage.tsx', work, 9, [LONG, SHORT]);
}
