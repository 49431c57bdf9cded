import { expect, test } from 'vitest';

import { openPort } from './openPort.ts';

test('whoever asks before there is anybody to answer is answered later', async () => {
  const { answerWith, port, server } = await openPort();
  const early = fetch(`http://127.0.0.1:${port}/early`);
  await new Promise((resolve) => void server.once('request', resolve));
  answerWith((request, response) => void response.end(`here is ${request.url}`));
  expect(await (await early).text()).toBe('here is /early');
  server.close();
});
