import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { DeploymentSettings } from '@velmora/contract';

const LOCAL_SERVICE = process.env.VELMORA_SERVICE ?? 'http://127.0.0.1:4780';

/** Reads what this installation is told of its service; "{service}" stands for the local one. */
export function readSettings(folder: string): DeploymentSettings {
  const read = <Name extends keyof DeploymentSettings>(name: Name) => {
    const text = readFileSync(join(folder, `${name}.json`), 'utf8');
    return JSON.parse(text.replaceAll('{service}', LOCAL_SERVICE)) as DeploymentSettings[Name];
  };
  return { host: read('host'), framework: read('framework'), environment: read('environment') };
}
