import { createHash } from 'node:crypto';
import { mkdir, mkdtemp, readdir, rename, rm, stat } from 'node:fs/promises';
import { join } from 'node:path';

import { writeLibrary } from './writeLibrary.ts';

const DAY = 86_400_000;

/** The first requests to a new service come together, and one build is enough for them. */
const opening = new Map<string, Promise<string>>();

/**
 * The folder of the built library, whose files the service hands out below "/library/". Sources that
 * changed are built first, into a folder of their own: a service that still runs keeps what it serves.
 */
export function openLibrary(builds = join(import.meta.dirname, '../dist/library')): Promise<string> {
  const known = opening.get(builds);
  if (known) return known;
  const folder = findOrBuild(builds).finally(() => opening.delete(builds));
  opening.set(builds, folder);
  return folder;
}

async function findOrBuild(builds: string): Promise<string> {
  const folder = join(builds, await fingerprint(import.meta.dirname));
  if (await exists(folder)) return folder;
  await mkdir(builds, { recursive: true });
  const draft = await mkdtemp(join(builds, 'draft-'));
  await writeLibrary(draft);
  try {
    await rename(draft, folder);
  } catch (error) {
    // Another process may have built the same sources meanwhile.
    await rm(draft, { recursive: true });
    if (!(await exists(folder))) throw error;
  }
  await removeOldBuilds(builds);
  return folder;
}

async function fingerprint(folder: string): Promise<string> {
  const hash = createHash('sha256');
  for (const entry of (await readdir(folder, { recursive: true })).sort()) {
    const { mtimeMs, size } = await stat(join(folder, entry));
    hash.update(`${entry}\n${mtimeMs}\n${size}\n`);
  }
  return hash.digest('hex').slice(0, 16);
}

async function removeOldBuilds(builds: string): Promise<void> {
  for (const name of await readdir(builds)) {
    const folder = join(builds, name);
    const facts = await stat(folder).catch(() => undefined);
    if (facts && Date.now() - facts.mtimeMs > DAY) await rm(folder, { recursive: true, force: true });
  }
}

async function exists(path: string): Promise<boolean> {
  return stat(path).then(
    () => true,
    () => false,
  );
}
