import { readdirSync } from 'node:fs';
import { dirname, join } from 'node:path';

import { expect, test } from 'vitest';

const files = readdirSync(join(import.meta.dirname, '..'), { recursive: true, encoding: 'utf8' });

test('each file of states is tested, by the one test of its folder or of one above', () => {
  const tested = files.filter((file) => file.endsWith('states.page.test.ts')).map(dirname);
  const states = files.filter((file) => file.endsWith('.states.tsx'));
  const odd = states.filter((file) => tested.filter((folder) => file.startsWith(`${folder}/`)).length !== 1);
  expect(states).not.toEqual([]);
  expect(odd).toEqual([]);
});
