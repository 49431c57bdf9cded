import { expect, onTestFinished, test } from 'vitest';

import { startService } from './service.ts';

test('goes on after a request for what is no address', async () => {
  const service = await startService();
  onTestFinished(() => service.close());
  const ask = async (path: string) => (await fetch(service.origin + path)).status;
  expect([await ask('//'), await ask('/health/index.html')]).toEqual([400, 200]);
});
