import { describe, expect, test } from 'vitest';

import {
  type Course,
  type CourseRules,
  courseRules,
  fillLine,
  goOn,
  jump,
  phaseTime,
  shownSlide,
  startCourse,
  step,
  togglePlaying,
} from './sequenceCourse.ts';
import { readTimes } from './sequenceData.ts';

const time = { frame: 3000, fade: 1000, fadeSpeed: 'medium' } as const;
const times = [time, time, time];

/** The slides that show until the sequence rests, each with its time. */
function play(course: Course, rules: CourseRules): (readonly [slide: number, time: number])[] {
  const shown: (readonly [number, number])[] = [];
  for (let now = course; now.isPlaying; now = goOn(now, times.length, rules, 0)) {
    shown.push([shownSlide(now, times.length, rules), phaseTime(now, times, rules)]);
  }
  return shown;
}

test('plays to its end, where the one waits and goes back, and the other stops at once', () => {
  const start = startCourse(0, true, 0);
  const { drisk } = courseRules;
  expect(play(start, courseRules.default)).toEqual([
    [0, 3000],
    [1, 1000],
    [1, 3000],
    [2, 1000],
    [2, 3000],
  ]);
  expect(play(start, drisk)).toEqual([
    [0, 3000],
    [0, 1000],
    [1, 3000],
    [1, 1000],
    [2, 0],
  ]);
});

describe.each(Object.entries(courseRules))('the %s player', (_name, rules) => {
  const toggle = (course: Course, now = 0) => togglePlaying(course, times.length, rules, now);

  test('completes a fade by a pause', () => {
    expect(toggle(startCourse(1.5, true, 0))).toMatchObject({ value: 2, isPlaying: false });
  });

  test('goes on with the fade of a slide that was seen, and shows others anew', () => {
    const seen = toggle(startCourse(1, true, 0), 2000);
    expect(fillLine(1, seen, times)).toEqual({ from: 0.75, to: 0.75, time: 0 });
    expect(toggle(seen)).toMatchObject({ value: 1.5, isPlaying: true });
    const fresh = toggle(startCourse(1, true, 0), 300);
    expect(fillLine(1, fresh, times).to).toBe(0);
    expect(toggle(fresh)).toMatchObject({ value: 1, isPlaying: true });
  });

  test('rests where its line is pressed, and goes on from there', () => {
    const inFade = jump(startCourse(2, true, 0), 1, 0.9, time, 0);
    expect(inFade).toMatchObject({ value: 1, isPlaying: false });
    expect(fillLine(1, inFade, times).to).toBe(0.9);
    expect(toggle(inFade).value).toBe(1.5);
    const inFrame = toggle(jump(startCourse(2, true, 0), 1, 0.4, time, 0));
    expect(fillLine(1, inFrame, times)).toEqual({ from: 0.4, to: 0.75, time: 3000 });
  });

  test('never steps past its end', () => {
    for (const value of [1.5, 2, 2.5]) {
      const next = step(startCourse(value, true, 0), true, times.length, rules, 0).value;
      expect(next).toBe(rules.hasEnd && value > 1.5 ? 3 : rules.hasEnd ? 2.5 : 2);
    }
  });
});

test('plays again from the first slide, or rests there', () => {
  const again = (value: number, rules: CourseRules) =>
    togglePlaying(startCourse(value, false, 0), times.length, rules, 0);
  expect(again(2, courseRules.drisk)).toMatchObject({ value: 0, isPlaying: true });
  expect(again(3, courseRules.default)).toMatchObject({ value: 0, isPlaying: false });
});

test('takes the times of a record, and usual ones for what it leaves open', () => {
  const gallery = Array.from({ length: 3 }, () => ({ src: 'a.png' }));
  expect(readTimes({ gallery })).toEqual(times);
  const animation = {
    defaultFrameTime: 2000,
    defaultFadeSpeed: 'odd',
    slides: [
      { index: 1, frameTime: 500, fadeSpeed: 'fast' },
      { index: 7, frameTime: 1 },
    ],
  };
  expect(readTimes({ gallery, config: { animation } })).toEqual([
    { frame: 2000, fade: 1000, fadeSpeed: 'medium' },
    { frame: 500, fade: 400, fadeSpeed: 'fast' },
    { frame: 2000, fade: 1000, fadeSpeed: 'medium' },
  ]);
});
