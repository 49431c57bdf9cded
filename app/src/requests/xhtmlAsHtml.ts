import { isXhtml } from './contentType.ts';

/** Elements that HTML lets hold nothing, and that need no end. */
const VOID = new Set('area base br col embed hr img input link meta param source track wbr'.split(' '));
/** How a page declares prefixes of drawings and formulas, which HTML knows without one. */
const DRAWN_PREFIX = /\sxmlns:(\w+)\s*=\s*["']http:\/\/www\.w3\.org\/(?:2000\/svg|1998\/Math\/MathML)["']/g;
const PREFIXED_TAG = /<(\/?)(\w+):/g;
/** Around styles, where HTML takes them for a part of the first rule. */
const MARKED_STYLES = /(<style\b[^<>]*>\s*)<!\[CDATA\[|\]\]>(?=\s*<\/style)/gi;
const EMPTY_ELEMENT = /<([a-z][\w:.-]*)(?![\w:.-])([^<>]*)\/>/gi;
/** To HTML a slash behind it is a part of the value. */
const UNQUOTED_VALUE = /=[^\s"'=]+$/;

/**
 * A page in XHTML for a browser that reads it as HTML: there an element that is closed at once, as XML has it,
 * would hold all that follows, and a page without a document type has the styles of the oldest browsers.
 * Undefined when nothing has to change.
 */
export function toHtml(content: Buffer): Buffer | undefined {
  // One sign for each byte, whatever the encoding: only plain letters change.
  const text = content.toString('latin1');
  if (!isXhtml(text)) return undefined;
  const typed = /<!doctype/i.test(text) ? text : text.replace(/<html\b/i, '<!DOCTYPE html>$&');
  const drawn = new Set([...typed.matchAll(DRAWN_PREFIX)].map(([, prefix]) => prefix));
  const plain = typed.replace(PREFIXED_TAG, (tag, slash: string, prefix: string) =>
    drawn.has(prefix) ? `<${slash}` : tag,
  );
  const html = plain
    .replace(MARKED_STYLES, '$1')
    .replace(EMPTY_ELEMENT, (tag, name: string, attributes: string) =>
      VOID.has(name.toLowerCase()) || UNQUOTED_VALUE.test(attributes)
        ? tag
        : `<${name}${attributes}></${name}>`,
    );
  return html === text ? undefined : Buffer.from(html, 'latin1');
}
