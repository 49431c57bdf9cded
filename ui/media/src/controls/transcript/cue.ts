/** One timed text of a caption or transcript track. */
export interface TranscriptCue {
  identifier: string;
  /** Seconds from the start of the medium. */
  start: number;
  end: number;
  /** May hold markup. */
  text: string;
  /** The cue settings as written in the file. */
  styles: string;
}

const WORD_TIME = /<(?:\d+:)?\d\d:\d\d\.\d{3}>/g;

/** The cues without the times that a file may give to single words; shown, they would stand among these. */
export function dropWordTimes(cues: readonly TranscriptCue[]): TranscriptCue[] {
  return cues.map((cue) => ({ ...cue, text: cue.text.replaceAll(WORD_TIME, '') }));
}

/** The last cue that has begun, its own starting moment not counted; before all of them, the first. */
export function findCurrentCue(starts: readonly number[], time: number): number {
  let low = 0;
  let high = starts.length;
  while (low < high) {
    const middle = (low + high) >>> 1;
    if (starts[middle]! < time) low = middle + 1;
    else high = middle;
  }
  return Math.max(low - 1, 0);
}

/** The cue on the screen at a time, for captions: between cues there is none. */
export function findCaption(cues: readonly TranscriptCue[], time: number): TranscriptCue | undefined {
  return cues.find(({ start, end }) => start <= time && time < end);
}

/** The text as a search compares it, and as long as before: of all letters, the Turkish one alone would grow. */
export function withoutCapitals(text: string): string {
  return text.replaceAll('İ', 'i').toLowerCase();
}

/** What a search looks through: no markup, and line breaks as blanks. */
export function readPlainText(text: string): string {
  return withoutCapitals(text)
    .replaceAll(/[\r\n]/g, ' ')
    .replaceAll(/<\/?[a-z][^>]*(>|$)/g, '');
}

/** "01:05", from the first hour on "01:00:05". */
export function formatTimeStamp(seconds: number): string {
  const whole = Math.max(Math.floor(seconds), 0);
  const parts = [Math.floor(whole / 3600), Math.floor(whole / 60) % 60, whole % 60];
  return (parts[0] ? parts : parts.slice(1)).map((part) => String(part).padStart(2, '0')).join(':');
}
