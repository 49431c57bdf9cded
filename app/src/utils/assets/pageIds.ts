import { isZintra } from '@velmora/framework/environment';

/** The last segment of a link, by which pages and entries of the table of contents find each other. */
export function lastSegmentOf(link: string): string {
  if (!link.includes('/')) return link;
  return link.slice(Math.max(link.lastIndexOf('/'), link.lastIndexOf('\\')) + 1);
}

/**
 * Tells the page id of any link into a book: the last segment. Where files of several folders share a name,
 * their ids hold the folders too, or every link to them would lead to the first.
 */
export function createPageIds(pages: readonly { uri: string }[]): (link: string) => string {
  const isShort = isZintra();
  const places = new Map<string, string>();
  const shared = new Set<string>();
  for (const { uri } of pages) {
    const name = lastSegmentOf(uri);
    if ((places.get(name) ?? uri) !== uri) shared.add(name);
    places.set(name, uri);
  }
  return (link) => {
    const segment = lastSegmentOf(link);
    const name = segment.split('#', 1)[0] ?? '';
    const id = shared.has(name) ? link.replaceAll(/[\\/]/g, '-') : segment;
    return isShort ? id.replace('.xhtml', '') : id;
  };
}

/** The ids of the pages, in their order. A page that is shown again has one more, to which no link leads. */
export function listPageIds(pages: readonly { uri: string }[], toPageId = createPageIds(pages)): string[] {
  const counts = new Map<string, number>();
  return pages.map(({ uri }) => {
    const id = toPageId(uri);
    const count = (counts.get(id) ?? 0) + 1;
    counts.set(id, count);
    return count === 1 ? id : `${id}~${count}`;
  });
}
