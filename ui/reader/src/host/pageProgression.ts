import { getHost, joinPath } from '@velmora/framework';

const PACKAGE_PATH = /<(?:\w+:)?rootfile\b[^>]*\bfull-path\s*=\s*["']([^"']+)/;
const RIGHT_TO_LEFT = /<(?:\w+:)?spine\b[^>]*\bpage-progression-direction\s*=\s*["']rtl["']/;

/** Whether the book's pages are turned from right to left, as its package says. */
export async function readsRightToLeft(folder: string): Promise<boolean> {
  const { files } = getHost();
  const containerPath = joinPath(folder, 'META-INF', 'container.xml');
  try {
    // Page-image books have none.
    if (!(await files.facts(containerPath))) return false;
    const container = await files.readText(containerPath);
    const path = PACKAGE_PATH.exec(container)?.[1] ?? '';
    return RIGHT_TO_LEFT.test(await files.readText(joinPath(folder, path)));
  } catch (error) {
    console.warn('The book does not tell which way its pages are turned:', error);
    return false;
  }
}
