import { expect, test } from 'vitest';

import { createBookDownloadProgressLogger } from './progressLogger.ts';

const MEBIBYTE = 1024 * 1024;

test.each([
  {
    name: 'a line for each whole percent',
    calls: [
      [1, 300 * MEBIBYTE],
      [2, 300 * MEBIBYTE],
      [3 * MEBIBYTE, 300 * MEBIBYTE],
    ],
    lines: ['0.00 MB / 300.00 MB (0%)', '3.00 MB / 300.00 MB (1%)'],
  },
  {
    name: 'a line for each step when the size is unknown',
    calls: [
      [4 * MEBIBYTE, 0],
      [5 * MEBIBYTE, 0],
      [9 * MEBIBYTE, 0],
      [10.5 * MEBIBYTE, 0],
    ],
    lines: ['5.00 MB (total unknown)', '10.50 MB (total unknown)'],
  },
])('prints $name', ({ calls, lines }) => {
  const printed: string[] = [];
  const log = createBookDownloadProgressLogger(5, (text) => void printed.push(text));
  for (const [received = 0, total = 0] of calls) log(received, total);
  expect(printed.map((line) => line.trimEnd())).toEqual(lines.map((line) => `\r[Book download] ${line}`));
});
