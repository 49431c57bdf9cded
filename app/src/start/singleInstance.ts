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
  while (!(await listen(address, onSecondStart))) {
    if (await knock(address)) return false;
    // A process that was killed leaves its socket behind.
    if (process.platform !== 'win32') rmSync(address, { force: true });
  }
  return true;
}

/** Answers false when the address is taken. */
function listen(address: string, onVisit: () => void): Promise<boolean> {
  return new Promise((resolve, reject) => {
    const server = createServer((visitor) => {
      visitor.on('error', () => undefined).end();
      onVisit();
    });
    server.once('error', (error: NodeJS.ErrnoException) =>
      error.code === 'EADDRINUSE' ? resolve(false) : reject(error),
    );
    server.listen(address, () => resolve(true));
    server.unref();
  });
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
