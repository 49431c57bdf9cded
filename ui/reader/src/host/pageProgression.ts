import { getHost, joinPath } from '@velmora/framework';

/** Which way the book's pages are turned; left to right unless its package says otherwise. */
export async function readPageProgression(folder: string): Promise<'ltr' | 'rtl'> {
  const { files } = getHost();
  const read = async (path: string) =>
    new DOMParser().parseFromString(await files.readText(joinPath(folder, path)), 'text/xml');
  try {
    const container = await read('META-INF/container.xml');
    const path = container.querySelector('rootfile[full-path]')?.getAttribute('full-path') ?? '';
    const spine = (await read(path)).getElementsByTagNameNS('*', 'spine')[0];
    return spine?.getAttribute('page-progression-direction') === 'rtl' ? 'rtl' : 'ltr';
  } catch (error) {
    console.warn('The book does not tell which way its pages are turned:', error);
    return 'ltr';
  }
}
