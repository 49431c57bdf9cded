import type { EpubSource } from './epubSource.ts';
import { type Entry, toTree } from './navigation.ts';
import type { PageImageSource } from './pageImages.ts';

/** A book's pages and table of contents, as the content service tells them: with the ids that the book's files yield. */
export function describeContents(source: EpubSource): object {
  const toUri = (file: string) => `${source.root}text/${file}.xhtml`;
  let order = 0;
  const toNode = ({ page, entries }: Entry, level: number): object => {
    order += 1;
    return {
      id: source.version === '2.0' ? page.file : `toc-${order}`,
      title: page.title,
      href: toUri(page.file),
      playOrder: order,
      level,
      children: entries.map((entry) => toNode(entry, level + 1)),
    };
  };
  return {
    slates: source.pages
      .filter(({ isAside }) => !isAside)
      .map(({ file, title, label }, index) => ({
        id: file,
        type: 'slate',
        uri: toUri(file),
        playOrder: String(index + 1),
        title,
        ...(label ? { label } : {}),
      })),
    children: toTree(source.pages).map((entry) => toNode(entry, 1)),
  };
}

export function describeImageContents({ pages, bookmarks }: PageImageSource): object {
  const children: { children: object[] }[] = [];
  for (const [index, { title, page, level }] of bookmarks.entries()) {
    const uri = `pages/page${page}`;
    const node = { id: String(index + 1), title, id1: page, uri, playOrder: page + 1, children: [] };
    if (level === 1) children.push(node);
    else children.at(-1)?.children.push(node);
  }
  return {
    slates: pages.map(({ label }, index) => ({
      id: String(index),
      type: 'slate',
      uri: `pages/page${index}`,
      playOrder: String(index + 1),
      title: label,
      label,
    })),
    children,
  };
}
