import { readFile } from 'node:fs/promises';

import type { DeploymentSettings } from '@velmora/contract';

/** The sample settings, with the local service at the given origin. */
export async function readSampleSettings(serviceOrigin: string): Promise<DeploymentSettings> {
  const read = async (name: string) => {
    const text = await readFile(new URL(`../../app/settings/${name}.json`, import.meta.url), 'utf8');
    return JSON.parse(text.replaceAll('{service}', serviceOrigin)) as never;
  };
  return {
    host: await read('host'),
    framework: await read('framework'),
    environment: await read('environment'),
  };
}
