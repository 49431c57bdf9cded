import { getMainProcess, joinPath } from '@velmora/framework/connection';

import { parseXml } from '../epub/xml.ts';

/** Before packages could say that their pages are fixed, a file of options beside the container did. */
export async function areOptionsForFixedPages(folder: string): Promise<boolean> {
  const { files } = getMainProcess();
  const place = joinPath(folder, 'META-INF');
  try {
    const name = (await files.list(place)).find((file) => file.endsWith('display-options.xml'));
    if (!name) return false;
    const options = parseXml(await files.readText(joinPath(place, name))).getElementsByTagName('option');
    return [...options].some(
      (option) => option.getAttribute('name') === 'fixed-layout' && option.textContent.trim() === 'true',
    );
  } catch (error) {
    console.warn('The display options of a book can’t be read:', error);
    return false;
  }
}
