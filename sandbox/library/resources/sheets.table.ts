import type { SheetLine } from '../build/pdf.ts';

const heading = (text: string): SheetLine => ({ text, isHeading: true });
const lines = (...texts: string[]): SheetLine[] => texts.map((text) => ({ text }));

export const FORMULA_SHEET: SheetLine[] = [
  heading('Waves and Sound: formulas on one page'),
  ...lines('v  speed    f  frequency    L  length    n = 1, 2, 3 ...'),
  heading('Waves'),
  ...lines(
    'Period and frequency:  f = 1 / T',
    'Speed:  v = f x wavelength',
    'String:  v = square root of (tension / mass per metre)',
  ),
  heading('Sound'),
  ...lines(
    'Speed in air:  v = (331 + 0.6 x temperature in °C) m/s',
    'Echo:  distance = v x time / 2',
    'Ten decibels more:  ten times the intensity',
  ),
  heading('Music'),
  ...lines(
    'String and open pipe:  f = n x v / (2 x L)',
    'Pipe closed at one end:  f = n x v / (4 x L), odd n only',
    'Moving source:  f heard = f x v / (v -/+ speed of the source)',
  ),
];

export const TEACHING_NOTES: SheetLine[] = [
  heading('Waves and Sound: notes for instructors'),
  heading('Chapter 1, two lessons'),
  ...lines(
    'Start with the rope, not with the definition. Let the class predict where the knot will be.',
    'Common mistake: measuring the amplitude from trough to crest.',
    'Exercise 6: ask for a drawing of the moment before and after.',
  ),
  heading('Chapter 2, three lessons'),
  ...lines(
    'The echo laboratory needs a calm day and a wall without bushes. Book the sports ground.',
    'Expect results between 320 and 360 m/s. Discuss the spread before you tell the true value.',
  ),
  heading('Chapter 3, three lessons'),
  ...lines(
    'Bring a guitar. Everything in sections 3.2 and 3.4 can be heard on one string.',
    'Exercise 4: a real bottle sounds lower. Let them find out why.',
  ),
];
