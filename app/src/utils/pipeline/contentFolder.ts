import { decodeEscapes, getMainProcess, joinPath } from '@velmora/framework/connection';

import { pathBelow } from '../files/folderNames.ts';

/** The folder that holds an unpacked EPUB publication: some archives bring one along around it. */
export async function findPublicationFolder(folder: string): Promise<string> {
  const { files } = getMainProcess();
  const names = await files.list(folder);
  if (names.includes('META-INF')) return folder;
  for (const inner of names.map((name) => pathBelow(folder, name))) {
    if (await files.facts(joinPath(inner, 'META-INF', 'container.xml'))) return inner;
  }
  return folder;
}

/**
 * The folder that a packed PDF book brings along, named like its archive: plain, where the archive's name comes
 * from an address and is escaped, and with letters and accents together or apart.
 */
export async function findPageFolder(folder: string, archiveName: string): Promise<string> {
  const name = archiveName.replace(/(?<=.)\.[^.]*$/, '');
  const names = await getMainProcess().files.list(folder);
  const plain = (text: string) => decodeEscapes(text).normalize();
  const found = names.includes(name) ? name : names.find((one) => plain(one) === plain(name));
  return pathBelow(folder, found ?? name);
}
