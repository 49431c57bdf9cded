import { getMainProcess } from '@velmora/framework/connection';

import { pathBelow } from './folderNames.ts';

/** Removes the drafts of files whose transfer was cut short with the run, from the folders in this one. */
export async function removeDrafts(folder: string): Promise<void> {
  const { files } = getMainProcess();
  if (!(await files.facts(folder))) return;
  for (const name of await files.list(folder)) {
    const inner = pathBelow(folder, name);
    if ((await files.facts(inner))?.kind !== 'folder') continue;
    for (const file of await files.list(inner)) {
      if (file.endsWith('.part')) await files.remove(pathBelow(inner, file));
    }
  }
}
