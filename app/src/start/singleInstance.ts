import { createHash } from 'node:crypto';
import { rmSync, statSync } from 'node:fs';
import { connect, createServer } from 'node:net';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';
import { setTimeout as pause } from 'node:timers/promises';

/** How the first process answers, so that no other program passes for it. */
const GREETING = 'velmora-reader is here';
/** How the first process answers while it ends: whoever starts the application then wants to see it again. */
const FAREWELL = 'velmora-reader is about to go';
const PATIENCE = 5000;

export class MeetingPointError extends Error {
  constructor(place: string) {
    super(`Another program holds the place at which a second start meets the first: ${place}`);
    this.name = 'MeetingPointError';
  }
}

/**
 * Answers whether this process is the first to run on the user's data. A later start makes the first one
 * call `onSecondStart`, which tells whether it goes on, and then is told to end; else it waits for its turn.
 */
export async function claimSingleInstance(
  dataFolder: string,
  onSecondStart: () => boolean,
): Promise<boolean> {
  const place = meetingPoint(dataFolder);
  while (!(await listen(dataFolder, place, onSecondStart))) {
    const met = readStamp(dataFolder, place);
    const answer = await knock(dataFolder, place);
    if (answer === GREETING) return false;
    if (answer === FAREWELL) {
      await pause(50);
      continue;
    }
    if (answer !== undefined) throw new MeetingPointError(place);
    // Whoever has only just come to the place doesn't hear yet.
    await pause(50);
    if ((await knock(dataFolder, place)) !== undefined) continue;
    // A process that was killed leaves its socket behind. Of several starts another may have cleared it away.
    if (met && met === readStamp(dataFolder, place)) rmSync(join(dataFolder, place), { force: true });
  }
  return true;
}

/** Tells one socket at the place from the next; undefined without any, as always on Windows. */
function readStamp(dataFolder: string, place: string): string | undefined {
  const facts = statSync(join(dataFolder, place), { throwIfNoEntry: false });
  return facts && `${facts.ino} ${facts.ctimeMs}`;
}

/** Answers false when the place is taken. */
function listen(dataFolder: string, place: string, onVisit: () => boolean): Promise<boolean> {
  return new Promise((resolve, reject) => {
    const server = createServer((visitor) => {
      visitor.on('error', () => undefined).end(onVisit() ? GREETING : FAREWELL);
    });
    server.once('error', (error: NodeJS.ErrnoException) =>
      error.code === 'EADDRINUSE' ? resolve(false) : reject(error),
    );
    server.once('listening', () => {
      // So that the next start need not ask who is there.
      process.once('exit', () => rmSync(join(dataFolder, place), { force: true }));
      resolve(true);
    });
    within(dataFolder, () => server.listen(place));
    server.unref();
  });
}

/** What whoever is there says; undefined when nobody is, or nobody any more. */
async function knock(dataFolder: string, place: string): Promise<string | undefined> {
  const visitor = within(dataFolder, () => connect(place));
  let isSilent = false;
  visitor.setTimeout(PATIENCE, () => {
    isSilent = true;
    visitor.destroy();
  });
  const isOpen = new Promise<boolean>((resolve) => {
    visitor.once('connect', () => resolve(true));
    visitor.once('error', () => resolve(false));
  });
  const answer = text(visitor).catch(() => '');
  if (!(await isOpen)) return undefined;
  return (await answer) || (isSilent ? '' : undefined);
}

/** Beside the user's data, where nobody else can be first. On Windows such places have no folder. */
function meetingPoint(dataFolder: string): string {
  if (process.platform !== 'win32') return 'meeting';
  return `\\\\.\\pipe\\velmora-${createHash('sha256').update(dataFolder).digest('hex').slice(0, 16)}`;
}

/** Whole paths of sockets must be short. */
function within<Result>(folder: string, act: () => Result): Result {
  const before = process.cwd();
  process.chdir(folder);
  try {
    return act();
  } finally {
    process.chdir(before);
  }
}
