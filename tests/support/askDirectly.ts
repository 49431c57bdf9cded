import { get } from 'node:http';

import type { Ask } from '../../app/src/shell/index.ts';

const BUFFER = 4 * 1024 * 1024;

/** The network without the browser that the application asks, for tests and measures of what comes after. */
export const askDirectly: Ask = (address, { headers, signal } = {}) =>
  new Promise((resolve, reject) => {
    const options = { headers, signal, highWaterMark: BUFFER, agent: false as const };
    const sent = get(address, options, (response) =>
      resolve({
        status: response.statusCode ?? 0,
        headers: response.headers as Record<string, string>,
        body: response,
      }),
    );
    sent.on('error', reject);
  });
