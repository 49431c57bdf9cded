import type { MainProcessValues } from '@velmora/contract';

import { installMainProcess } from '../../ui/framework/src/platform/connection/mainProcess.ts';
import { loadEnvironment } from '../../ui/framework/src/platform/environment/env.ts';
import { readSampleSettings } from './settings.ts';

/** What the page asked of the main process besides its values and settings, in order. */
export const sentMessages: { name: string; payload: unknown }[] = [];

/** Fills `env` with the sample settings, in Node.js and in the page; other requests are answered with nothing. */
export async function loadSampleEnvironment(
  service = 'http://service.example',
  values: Partial<MainProcessValues> = {},
): Promise<void> {
  const settings = readSampleSettings(service);
  sentMessages.length = 0;
  installMainProcess({
    request: (name, payload) => {
      if (name === 'get-settings') return Promise.resolve(settings as never);
      if (name === 'getGlobal') return Promise.resolve(values[payload as keyof MainProcessValues] as never);
      sentMessages.push({ name, payload });
      return Promise.resolve(undefined as never);
    },
    notify: (name, payload) => void sentMessages.push({ name, payload }),
    on: () => () => {},
    files: {} as never,
  });
  await loadEnvironment();
}
