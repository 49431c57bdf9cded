import { fetchText } from '../fetchText.ts';

/** Begins where a number does: a long one would be tried from each of its digits. */
const CLOCK = /(?<!\d)\d+:\d+:\d+/;
const TIME = String.raw`(${CLOCK.source})(?:,(\d+))?`;
const TIME_LINE = new RegExp(String.raw`${TIME}\s*--?>\s*${TIME}`);

/** Turns SRT subtitles into WebVTT, which every player reads. */
export const SubtitleConverter = {
  /** Blocks that form no cue are left out. */
  srt2webvtt(srt: string): string {
    const blocks = srt.replaceAll('\r', '').trim().split('\n\n');
    return `WEBVTT\n\n${blocks.map((block) => SubtitleConverter.convertSrtCue(block)).join('')}`;
  },

  convertSrtCue(block: string): string {
    const lines = block.split('\n');
    const hasNumberLine = !CLOCK.test(lines[0]!) && CLOCK.test(lines[1] ?? '');
    const [timeLine = '', ...textLines] = hasNumberLine ? lines.slice(1) : lines;
    const times = TIME_LINE.exec(timeLine);
    if (!times) return '';

    // Readers of WebVTT insist on a fraction.
    const [, start, startFraction = '000', end, endFraction = '000'] = times;
    const identifier = hasNumberLine ? /\w+/.exec(lines[0]!) : null;
    const text = textLines.join('\n');
    return [
      identifier && `${identifier[0]}\n`,
      `${start}.${startFraction} --> ${end}.${endFraction}\n`,
      text && `${text}\n`,
      '\n',
    ].join('');
  },

  /** Hands over the text at the address; a caller that must know of failures asks for itself. */
  fetch(address: string, callback?: (error: false, text: string) => void): void {
    if (!callback) return;
    void fetchText(address).then(
      (text) => callback(false, text),
      () => {},
    );
  },
};
