/*
 * Reads an NCX into the same kind of entries as a navigation document and renders them as nested
 * HTML lists. Markup inside labels is removed from the raw text before parsing, and the returned
 * text is the one that was parsed. toEntry then builds the tree from the navMap downwards and
 * toHtml walks it again. Lenient reading forgives slips in single entries, but a wrong root or a
 * lacking navMap throws either way.
 */
import type { TocEntry } from './epubData.ts';
import { filenameOf } from './navigationDocument.ts';
import { childrenOf, parseXml } from './xml.ts';

const ESCAPES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };

export function readNcx(
  text: string,
  isLenient = false,
): {
  ncx: Document;
  ncxXML: string;
  ncxPrefix: string;
  tocJSON: TocEntry[];
  navMapHTML: string;
} {
  // Labels may hold formatting, which no reader of the table expects. One that never ends matches as well: else each
  // would be looked for anew.
  const ncxXML = text.replace(
    /(<text>)(.*?)(<\/text>|$)/gs,
    (_, start: string, label: string, end: string) => start + label.replace(/<[^<>]*>/g, '') + end,
  );
  const ncx = parseXml(ncxXML);
  const root = ncx.documentElement;
  if (root.localName !== 'ncx') throw new Error('Corrupt ncx file');
  const map = childrenOf(root, 'navMap')[0];
  if (!map) throw new Error('The NCX has no navMap.');
  const tocJSON = childrenOf(map, 'navPoint').map((point) => toEntry(point, isLenient));
  return {
    ncx,
    ncxXML,
    ncxPrefix: root.prefix ? `${root.prefix}:` : '',
    tocJSON,
    navMapHTML: `<ul>${tocJSON.map(toHtml).join('')}</ul>\n`,
  };
}

function toEntry(point: Element, isLenient: boolean): TocEntry {
  if (point.attributes.length === 0 && !isLenient)
    throw new Error('The NCX holds a navPoint without attributes.');
  const navLabel = childrenOf(point, 'navLabel')[0];
  // A label may be spoken only.
  const text = navLabel && childrenOf(navLabel, 'text')[0];
  const content = childrenOf(point, 'content')[0];
  // A navPoint without content links to "#" in both modes. Content without src does so only when
  // lenient; strictly it gives null, which throws below.
  const href = content?.getAttribute('src') ?? (content && !isLenient ? null : '#');
  if (href === null) throw new Error('The NCX holds a content without src.');
  const nested = childrenOf(point, 'navPoint');
  const id = point.getAttribute('id');
  // "Untitled" stands in only for a lacking text element; an empty one gives an empty label.
  return {
    label: text ? text.textContent.trim() : 'Untitled',
    href,
    filename: filenameOf(href),
    ...(id === null ? {} : { id }),
    subitems: nested.length > 0 && nested.map((one) => toEntry(one, isLenient)),
  };
}

function toHtml({ href, label, subitems }: TocEntry): string {
  const nested = subitems ? `<ul>${subitems.map(toHtml).join('')}</ul>\n` : '';
  return `<li><a href="${escapeHtml(href)}">${escapeHtml(label)}</a>${nested}</li>\n`;
}

function escapeHtml(text: string): string {
  // One pass over the text, so the ampersands of the inserted entities aren't escaped again: "a<b"
  // becomes "a&lt;b".
  return text.replace(/[&<>"]/g, (sign) => ESCAPES[sign] ?? sign);
}
