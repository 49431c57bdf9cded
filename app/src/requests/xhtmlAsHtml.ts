import { isXhtml } from './contentType.ts';

/** Those that HTML lets hold nothing, and that need no end. */
const VOID = new Set('area base br col embed hr img input link meta param source track wbr'.split(' '));
const EMPTY_ELEMENT = /<([a-z][\w:.-]*)(?![\w:.-])([^<>]*)\/>/gi;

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
  const html = typed.replace(EMPTY_ELEMENT, (tag, name: string, attributes: string) =>
    VOID.has(name.toLowerCase()) ? tag : `<${name}${attributes}></${name}>`,
  );
  return html === text ? undefined : Buffer.from(html, 'latin1');
}
