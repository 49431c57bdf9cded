/*
 * Finds browser processes through the command lines in Linux's /proc, and tells whether a child
 * process still runs.
 */
import type { ChildProcess } from 'node:child_process';
import { readdir, readFile } from 'node:fs/promises';

/** The browser processes that work on the data folder, the main one first. */
export async function processesOf(dataFolder: string): Promise<number[]> {
  const found: number[] = [];
  for (const name of await readdir('/proc')) {
    if (!/^\d+$/.test(name)) continue;
    // A process may end after the listing; its failed read counts as no match.
    const command = await readFile(`/proc/${name}/cmdline`, 'utf8').catch(() => '');
    if (command.includes(`--user-data-dir=${dataFolder}`)) found.push(Number(name));
  }
  return found.sort((a, b) => a - b);
}

export function isRunning({ exitCode, signalCode }: ChildProcess): boolean {
  // An exit sets one, a fatal signal the other.
  return exitCode === null && signalCode === null;
}
