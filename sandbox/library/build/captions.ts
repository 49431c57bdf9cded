/** A line of captions; times are in seconds. */
export interface Cue {
  begin: number;
  end: number;
  text: string;
}

export function writeCaptions(cues: readonly Cue[]): string {
  const blocks = cues.map(({ begin, end, text }) => `${toTime(begin)} --> ${toTime(end)}\n${wrap(text)}`);
  return `WEBVTT\n\n${blocks.join('\n\n')}\n`;
}

export function readCaptions(file: string): Cue[] {
  return [...file.matchAll(/(\S+) --> (\S+)\n(.+?)\n(?=\n|$)/gs)].map(
    ([, begin = '', end = '', text = '']) => ({
      begin: toSeconds(begin),
      end: toSeconds(end),
      text: text.replaceAll('\n', ' '),
    }),
  );
}

/** Captions that begin later, for a film with something in front. */
export function shiftCaptions(cues: readonly Cue[], seconds: number): Cue[] {
  return cues.map((cue) => ({ ...cue, begin: cue.begin + seconds, end: cue.end + seconds }));
}

function toTime(seconds: number): string {
  return new Date(Math.round(seconds * 1000)).toISOString().slice(11, 23);
}

function toSeconds(time: string): number {
  return Date.parse(`1970-01-01T${time}Z`) / 1000;
}

/** Two lines of a long sentence are easier to read than one. */
function wrap(text: string): string {
  if (text.length < 60) return text;
  const middle = text.lastIndexOf(' ', text.length / 2 + 5);
  return `${text.slice(0, middle)}\n${text.slice(middle + 1)}`;
}
