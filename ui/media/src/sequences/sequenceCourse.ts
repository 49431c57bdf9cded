import type { SlideTime } from './sequenceData.ts';

/** In what the players differ. */
export interface CourseRules {
  /** Has a place after the last slide, from which the player goes back to the first and rests. */
  hasEnd: boolean;
  /** While a slide fades the next one is shown already. */
  showsNextInFade: boolean;
  stepsStartPlaying: boolean;
}

export const courseRules = {
  default: { hasEnd: true, showsNextInFade: true, stepsStartPlaying: true },
  drisk: { hasEnd: false, showsNextInFade: false, stepsStartPlaying: false },
} satisfies Record<string, CourseRules>;

/** Where a sequence is: at slide `value`, or by a half in the fade to the next one. */
export interface Course {
  value: number;
  isPlaying: boolean;
  /** The slide has stood long enough: the next start begins with its fade. */
  startFade: boolean;
  /** Where on its line the user has pressed a slide that rests, as a share of the line. */
  pressedAt?: number;
  /** Slides change without a fade until the next start or pause. */
  isSudden: boolean;
  /** When the present phase began, in milliseconds. */
  since: number;
}

export const startCourse = (value: number, isPlaying: boolean, now: number): Course => ({
  value,
  isPlaying,
  startFade: false,
  isSudden: false,
  since: now,
});

/** In milliseconds: a slide that has stood as long before a pause isn't shown anew after it. */
const SEEN = 500;

const isFading = ({ value }: Course) => !Number.isInteger(value);

/** What follows when the present phase is over. */
export function goOn(course: Course, count: number, { hasEnd }: CourseRules, now: number): Course {
  const last = count - 1;
  const next = { ...course, since: now, pressedAt: undefined, startFade: false };
  if (course.value < last) return { ...next, value: course.value + 0.5 };
  return hasEnd ? { ...next, value: 0, isPlaying: false } : { ...next, isPlaying: false };
}

/** How long the present phase lasts; without end where nothing follows. */
export function phaseTime(course: Course, times: readonly SlideTime[], { hasEnd }: CourseRules): number {
  const { value } = course;
  if (value === times.length) return times[0]?.frame ?? 0;
  // Without a place behind it, the last slide is where the sequence stops at once.
  if (!hasEnd && value === times.length - 1) return 0;
  const time = times[Math.floor(value)];
  return (isFading(course) ? time?.fade : time?.frame) ?? 0;
}

export function togglePlaying(course: Course, count: number, { hasEnd }: CourseRules, now: number): Course {
  const isPlaying = !course.isPlaying;
  const next = { ...course, isPlaying, isSudden: false, startFade: false, since: now };
  if (hasEnd && course.value === count) return { ...next, value: 0, isPlaying: false, pressedAt: undefined };
  if (!hasEnd && course.value === count - 1) {
    return { ...next, value: 0, isPlaying: true, pressedAt: undefined };
  }
  if (isPlaying) return course.startFade ? { ...next, value: course.value + 0.5 } : next;
  if (isFading(course)) return { ...next, value: course.value + 0.5 };
  return { ...next, startFade: now - course.since > SEEN };
}

/** To a slide, where it rests; `pressedAt` is the place on its line, if that was pressed. */
export function jump(
  course: Course,
  value: number,
  pressedAt: number | undefined,
  time: SlideTime | undefined,
  now: number,
): Course {
  const startFade = pressedAt !== undefined && time !== undefined && pressedAt > frameShare(time);
  return { ...course, value, isPlaying: false, startFade, pressedAt, isSudden: true, since: now };
}

export function step(
  course: Course,
  isForward: boolean,
  count: number,
  rules: CourseRules,
  now: number,
): Course {
  const limit = rules.hasEnd ? count : count - 1;
  const value = isForward ? valueAfter(course.value, limit, rules) : valueBefore(course.value, limit, rules);
  return {
    ...course,
    value,
    isPlaying: course.isPlaying || rules.stepsStartPlaying,
    startFade: false,
    pressedAt: undefined,
    since: now,
  };
}

function valueAfter(value: number, limit: number, { hasEnd }: CourseRules): number {
  if (value === limit) return hasEnd ? 0 : value;
  // From within the last fade it would lead past the end.
  return value + 1 > limit ? limit : value + 1;
}

function valueBefore(value: number, limit: number, { hasEnd }: CourseRules): number {
  const shown = Math.ceil(value);
  if (shown > 0) return shown - 1;
  return hasEnd ? limit : 0;
}

export function shownSlide({ value }: Course, count: number, { showsNextInFade }: CourseRules): number {
  return Math.min(showsNextInFade ? Math.ceil(value) : Math.floor(value), count - 1);
}

/** The part of a slide's line that fills while it stands; the rest fills while it fades. */
const frameShare = ({ frame, fade }: SlideTime): number => frame / (frame + fade);

export interface LineFill {
  /** Shares of the line. */
  from: number;
  to: number;
  /** In milliseconds; 0 for a line that rests. */
  time: number;
}

const rest = (share: number): LineFill => ({ from: share, to: share, time: 0 });

/** How the line behind a dot is filled, or fills. */
export function fillLine(line: number, course: Course, times: readonly SlideTime[]): LineFill {
  const { value, isPlaying, startFade, pressedAt } = course;
  const time = times[line];
  if (!time || line > value) return rest(0);
  const share = frameShare(time);
  if (line + 0.5 === value) {
    return isPlaying ? { from: Math.max(share, pressedAt ?? 0), to: 1, time: time.fade } : rest(share);
  }
  if (line < value) return rest(1);
  if (isPlaying) return { from: Math.min(pressedAt ?? 0, share), to: share, time: time.frame };
  return rest(pressedAt ?? (startFade ? share : 0));
}
