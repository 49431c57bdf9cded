import type { Attempt } from '@velmora/assignments/classes';
import { expect, test } from 'vitest';

import { mergeAttempts } from './mergeAttempts.ts';

const attempt = (id: string, confidence?: Attempt['confidence']) => ({ id, confidence }) as Attempt;

test('puts the answers of another device where they were given, and keeps what is on its way', () => {
  const known = [attempt('own', 'great'), attempt('unsent')];
  const told = [attempt('other'), attempt('own', 'okay'), attempt('unknown here')];
  const merge = (waiting: string[]) =>
    mergeAttempts(known, told, new Set(waiting)).map(({ id, confidence }) => [id, confidence]);
  expect(merge(['unsent'])).toEqual([
    ['other', undefined],
    ['own', 'okay'],
    ['unknown here', undefined],
    ['unsent', undefined],
  ]);
  expect(merge(['own', 'unknown here', 'unsent'])).toEqual([
    ['other', undefined],
    ['own', 'great'],
    ['unsent', undefined],
  ]);
});
