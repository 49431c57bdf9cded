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

export const WORKSHEET_1: SheetLine[] = [
  heading('Worksheet 1: a rope and a clock'),
  ...lines(
    'You need a rope of at least 5 m, a door handle and a clock.',
    '1. Measure the length of the rope:  L = ________ m',
    '2. Send a pulse to the door and back, five times. Time:  t = ________ s',
    '3. The speed of the pulse is  v = 10 x L / t = ________ m/s',
    '4. Pull harder and repeat. What has changed?',
    '____________________________________________________________',
  ),
  heading('Think further'),
  ...lines('How hard would you have to pull to double the speed?'),
];

export const WORKSHEET_2: SheetLine[] = [
  heading('Worksheet 2: how far is the storm?'),
  ...lines(
    'Count the seconds from the flash to the thunder, and divide by three.',
    'Flash at ____:____    seconds ______    distance ______ km',
    'Flash at ____:____    seconds ______    distance ______ km',
    'Flash at ____:____    seconds ______    distance ______ km',
    'Is the storm coming nearer? How fast does it travel?',
    '____________________________________________________________',
  ),
];

export const WORKSHEET_ANSWERS: SheetLine[] = [
  heading('Answers to the worksheets'),
  heading('Worksheet 1'),
  ...lines(
    'A soft rope gives 5 to 15 m/s. What counts is that the two results differ.',
    'Four times the force gives twice the speed.',
  ),
  heading('Worksheet 2'),
  ...lines('Storms travel at 20 to 60 km/h. Compare the results with the weather report.'),
];
