import { randomBytes } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const LENGTH = 32;

/** A secret that belongs to this folder of data alone and is made when it is first asked for. */
export function readInstallationKey(dataFolder: string): Buffer {
  const path = join(dataFolder, 'key');
  try {
    const key = readFileSync(path);
    if (key.length === LENGTH) return key;
  } catch {
    // The first start.
  }
  const key = randomBytes(LENGTH);
  writeFileSync(path, key, { mode: 0o600 });
  return key;
}
