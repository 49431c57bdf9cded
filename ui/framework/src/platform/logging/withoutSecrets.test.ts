import { inspect } from 'node:util';

import axios, { type AxiosError } from 'axios';
import { expect, test } from 'vitest';

import { withoutSecrets } from './withoutSecrets.ts';

test('a failed request is told of without its headers and its body', async () => {
  const options = { headers: { token: 'hidden' } };
  const failure = await axios
    .post('http://127.0.0.1:9/', 'password=hidden', options)
    .catch((error: AxiosError) => error);
  expect(inspect(failure)).toContain('hidden');
  const told = withoutSecrets(failure);
  expect(inspect(told, { depth: 9, showHidden: true })).not.toContain('hidden');
  expect(told).toMatchObject({ message: 'connect ECONNREFUSED 127.0.0.1:9', code: 'ECONNREFUSED' });
});
