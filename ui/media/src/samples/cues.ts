import type { TranscriptCue } from '../controls/transcript/cue.ts';

const LINES = [
  'A string moves, and the air moves with it.',
  'What reaches the ear is pressure: a little more, a little less.',
  'How often it changes in a second is the <i>pitch</i>.',
  'How far it changes is the loudness.',
  'A longer string moves more slowly, and sounds lower.',
  'Press it against a fret and the pitch rises.',
];

/** A lesson in which something is said every few seconds. */
export function makeCues(count: number, step = 5): TranscriptCue[] {
  return Array.from({ length: count }, (_, index) => ({
    identifier: '',
    start: index * step,
    end: (index + 1) * step,
    text: LINES[index % LINES.length]!,
    styles: '',
  }));
}
