import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { DeploymentSettings } from '@velmora/contract';

import { requireSettings, SettingError } from './settingError.ts';

const LOCAL_SERVICE = process.env.VELMORA_SERVICE ?? 'http://127.0.0.1:4780';

/** What the main process itself can't do without. */
const NEEDED = {
  host: ['webDomain', 'webAddress', 'loginAddresses', 'cookielessAddresses'],
  framework: [],
  environment: ['base.QUILLON.STREAM_BASE_URL'],
} as const;

/** Reads what this installation is told of its service; "{service}" stands for the local one. */
export function readSettings(folder: string): DeploymentSettings {
  const read = <Name extends keyof DeploymentSettings>(name: Name) => {
    const path = join(folder, `${name}.json`);
    const text = readFileSync(path, 'utf8').replaceAll('{service}', LOCAL_SERVICE);
    const settings = parse(text, path) as DeploymentSettings[Name];
    requireSettings(settings, path, NEEDED[name]);
    return settings;
  };
  return { host: read('host'), framework: read('framework'), environment: read('environment') };
}

function parse(text: string, path: string): unknown {
  try {
    return JSON.parse(text);
  } catch (error) {
    throw new SettingError(`The settings in ${path} can’t be read: ${(error as Error).message}`);
  }
}
