import { expect, test } from 'vitest';

import { defineService } from './defineService.ts';

test.each([
  { data: '{"id": 7}', isAnswer: true },
  { data: '', isAnswer: true },
  { data: '<html>Sign in to the school network</html>', isAnswer: false },
  { data: '{"id": 7}{"id": 7}', isAnswer: false },
])('takes $data for an answer of the service: $isAnswer', async ({ data, isAnswer }) => {
  const client = defineService({ address: () => 'http://service.example' })();
  client.defaults.adapter = async (config) => ({ data, config, status: 200, statusText: '', headers: {} });
  const isTaken = client.put('/notes').then(
    () => true,
    () => false,
  );
  expect(await isTaken).toBe(isAnswer);
});
