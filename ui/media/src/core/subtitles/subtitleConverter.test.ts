import { expect, test } from 'vitest';

import { SubtitleConverter } from './subtitleConverter.ts';

const HEADER = 'WEBVTT\n\n';
const TIMES = '00:00:01,000 --> 00:00:02,500';
const CONVERTED = '00:00:01.000 --> 00:00:02.500';

test.each([
  { name: 'nothing but blanks', srt: ' \r\n ', vtt: '' },
  { name: 'a numbered cue', srt: `7\n${TIMES}\nHello`, vtt: `7\n${CONVERTED}\nHello\n\n` },
  {
    name: 'all lines of a text',
    srt: `12\n${TIMES}\n- One\n- <i>Two</i>\n- Three`,
    vtt: `12\n${CONVERTED}\n- One\n- <i>Two</i>\n- Three\n\n`,
  },
  {
    name: 'a cue without a number, with all its lines',
    srt: `${TIMES}\nHello\nthere`,
    vtt: `${CONVERTED}\nHello\nthere\n\n`,
  },
  { name: 'a name for a number', srt: `Cue-3\n${TIMES}\nHello`, vtt: `Cue\n${CONVERTED}\nHello\n\n` },
  {
    name: 'Windows line ends and a byte-order mark',
    srt: `\uFEFF1\r\n${TIMES}\r\nOne\r\n\r\n2\r\n${TIMES}\r\nTwo\r\n`,
    vtt: `1\n${CONVERTED}\nOne\n\n2\n${CONVERTED}\nTwo\n\n`,
  },
  {
    name: 'short arrows, short hours, and what stands after the times',
    srt: '0:00:01,000->0:00:02,000 X1:40 X2:600\nHello',
    vtt: '0:00:01.000 --> 0:00:02.000\nHello\n\n',
  },
  {
    name: 'times without a fraction',
    srt: '00:00:01 --> 00:00:02\nHello',
    vtt: '00:00:01.000 --> 00:00:02.000\nHello\n\n',
  },
  { name: 'no number that fills the file', srt: '1'.repeat(1_000_000), vtt: '' },
  { name: 'no cue with a point in its times', srt: `1\n${CONVERTED}\nHello`, vtt: '' },
  { name: 'no text without times', srt: `1\n${TIMES}\nHello\n\nthere`, vtt: `1\n${CONVERTED}\nHello\n\n` },
  { name: 'a cue without text', srt: `1\n${TIMES}`, vtt: `1\n${CONVERTED}\n\n` },
  { name: 'no numbered cue after a third line feed', srt: `a\n\n\n2\n${TIMES}\nTwo`, vtt: '' },
])('converts $name', ({ srt, vtt }) => {
  expect(SubtitleConverter.srt2webvtt(srt)).toBe(HEADER + vtt);
});
