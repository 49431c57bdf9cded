import { decodeEscapes, getMainProcess, joinPath } from '@velmora/framework/connection';

import { pathBelow } from '../files/folderNames.ts';

/** The folder that holds an unpacked EPUB publication. */
export function findPublicationFolder(folder: string): Promise<string> {
  return findFolderOf(folder, 'META-INF', 'container.xml');
}

/**
 * The folder that holds the pages of a page-image book. Some archives bring one along that is named like them: plain,
 * where the archive's name comes from an address and is escaped, and with letters and accents together or apart.
 */
export async function findPageFolder(folder: string, archiveName = ''): Promise<string> {
  const plain = (text: string) => decodeEscapes(text).normalize();
  const name = plain(archiveName.replace(/(?<=.)\.[^.]*$/, ''));
  const names = await getMainProcess().files.list(folder);
  const found = names.find((one) => plain(one) === name);
  return found ? pathBelow(folder, found) : findFolderOf(folder, 'pages');
}

/** Some archives bring a folder along around what they hold. */
async function findFolderOf(folder: string, ...path: string[]): Promise<string> {
  const { files } = getMainProcess();
  const names = await files.list(folder);
  for (const place of [folder, ...names.map((name) => pathBelow(folder, name))]) {
    if (await files.facts(joinPath(place, ...path))) return place;
  }
  return folder;
}
