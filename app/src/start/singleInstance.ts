import { createHash } from 'node:crypto';
import { rmSync } from 'node:fs';
import { connect, createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/**
 * Answers whether this process is the first to run on the user's data. A later start makes the first one
 * call `onSecondStart` and is told to end.
 */
export async function claimSingleInstance(dataFolder: string, onSecondStart: () => void): Promise<boolean> {
  const address = meetingPoint(dataFolder);
  if (await knock(address)) return false;
  // What a killed process left behind would keep this one from listening.
  if (process.platform !== 'win32') rmSync(address, { force: true });
  await new Promise<void>((resolve, reject) => {
    const server = createServer((visitor) => {
      visitor.end();
      onSecondStart();
    });
    server.once('error', reject);
    server.listen(address, resolve);
    server.unref();
  });
  return true;
}

function knock(address: string): Promise<boolean> {
  return new Promise((resolve) => {
    const visitor = connect(address);
    visitor.once('connect', () => {
      visitor.end();
      resolve(true);
    });
    visitor.once('error', () => resolve(false));
  });
}

/** Socket paths are short, so the folder's name goes in as a digest. */
function meetingPoint(dataFolder: string): string {
  const name = `velmora-${createHash('sha256').update(dataFolder).digest('hex').slice(0, 16)}`;
  return process.platform === 'win32' ? `\\\\.\\pipe\\${name}` : join(tmpdir(), `${name}.sock`);
}
