/*
 * Reads a navigation document into nested table entries and two lists about printed pages.
 * toEntries and toEntry call each other, going down one level of lists per round, and take links
 * and labels from the direct children of an item only. filenameOf serves the NCX reader too, so
 * that both kinds of table name files alike.
 */
import type { TocEntry } from './epubData.ts';
import { childrenOf } from './xml.ts';

const OPS_NAMESPACE = 'http://www.idpf.org/2007/ops';

export function readNavigationDocument(nav: Document): {
  nav: Document;
  tocJSON: TocEntry[];
  pageJSON: string[];
  pageTargets: string[];
} {
  const tables = navigationOf(nav, 'toc');
  // One ul directly in any of the tables decides for all of them; lists inside wrappers are taken
  // whichever kind they are.
  const kind = tables.some((table) => childrenOf(table, 'ul').length > 0) ? 'ul' : 'ol';
  // Labels and targets both come from this array, so the same index means the same page in each.
  // findLabelsByPage relies on that.
  const printedPages = navigationOf(nav, 'page-list').flatMap((list) => [
    ...list.getElementsByTagNameNS('*', 'li'),
  ]);
  return {
    nav,
    tocJSON: tables.flatMap((table) => listsOf(table, kind)).flatMap(toEntries),
    pageJSON: printedPages.map(labelOf),
    pageTargets: printedPages.map(linkOf),
  };
}

/** The navigation elements of a kind, such as "toc". */
export function navigationOf(nav: Document, type: string): Element[] {
  // The type may hold several words, of which one has to match. The plain name epub:type is the
  // fallback for documents whose attribute carries no namespace.
  return [...nav.getElementsByTagNameNS('*', 'nav')].filter((element) =>
    (element.getAttributeNS(OPS_NAMESPACE, 'type') ?? element.getAttribute('epub:type') ?? '')
      .split(/\s+/)
      .includes(type),
  );
}

/** The lists that stand directly in the element or, when it holds none, those that its wrappers hold. */
function listsOf(table: Element, kind: 'ul' | 'ol'): Element[] {
  const lists = childrenOf(table, kind);
  if (lists.length > 0) return lists;
  // The descent stops at the first list on each branch; otherwise nested lists would turn up as
  // top-level ones as well.
  return [...table.children].flatMap((child) =>
    child.localName === 'ol' || child.localName === 'ul' ? [child] : listsOf(child, kind),
  );
}

function toEntries(list: Element): TocEntry[] {
  return childrenOf(list, 'li').map(toEntry);
}

function toEntry(item: Element): TocEntry {
  const href = linkOf(item);
  const label = labelOf(item);
  const kind = childrenOf(item, 'ul').length > 0 ? 'ul' : 'ol';
  const lists = childrenOf(item, kind);
  const id = item.getAttribute('id');
  // An item without nested lists gets false for subitems, not an empty array, and a heading is
  // added only where no link gives a label.
  return {
    label,
    href,
    filename: filenameOf(href),
    ...(id === null ? {} : { id }),
    subitems: lists.length > 0 && lists.flatMap(toEntries),
    ...(label === '' ? { heading: headingOf(item) } : {}),
  };
}

export function filenameOf(href: string): string {
  // Without a separator both searches give -1, so the slice starts at 0 and keeps the whole href.
  // A fragment stays: "text/ch1.xhtml#s2" gives "ch1.xhtml#s2".
  return href.slice(Math.max(href.lastIndexOf('/'), href.lastIndexOf('\\')) + 1);
}

function linkOf(item: Element): string {
  return childrenOf(item, 'a')[0]?.getAttribute('href')?.trim() || '#';
}

function labelOf(item: Element): string {
  return childrenOf(item, 'a')
    .map((link) => link.textContent)
    .join('')
    .trim();
}

/** The text before the nested list, or what stands for a picture there. */
function headingOf(item: Element): string {
  const heads = [...item.children].filter(({ localName }) => localName !== 'ol' && localName !== 'ul');
  const text = heads.map((head) => head.textContent).join(' ');
  const named = heads.flatMap((head) => [head, ...head.querySelectorAll('*')]);
  // The alt texts of all elements come before the first title, whatever their order in the item.
  const names = ['alt', 'title'].flatMap((name) => named.map((one) => one.getAttribute(name)?.trim()));
  return (text.trim() || names.find(Boolean) || '').replace(/\s+/g, ' ');
}
