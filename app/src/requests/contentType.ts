import { open } from 'node:fs/promises';

import { getMimeType } from './mimeType.ts';

const XHTML = 'application/xhtml+xml';
const XML_TYPES = [XHTML, 'application/xml'];
/** Their files may hold a document of another type. */
const UNSURE_TYPES = ['text/html', 'application/octet-stream'];
const START_LENGTH = 4096;
const XHTML_START = /<html\b[^>]*\sxmlns\s*=\s*["']http:\/\/www\.w3\.org\/1999\/xhtml/i;
const DRAWING_START =
  /^(?:\s|<\?[^>]*>|<!--(?:(?!-->).)*-->|<!DOCTYPE[^>[]*(?:\[[^\]]*\])?>)*<(?:\w+:)?svg\b/is;
/** To an HTML parser the rest of the page is the text of this element. */
const SWALLOWS_PAGE = /<(?:title|style|script)\b[^<>]*\/>/i;

/**
 * The type of a book's file: by its extension, and by its first lines where that does not tell enough. A page
 * that is no sound XML can be had as HTML.
 */
export async function findContentType(path: string, asHtml = false): Promise<string> {
  const type = getMimeType(path);
  const isSure = ![...UNSURE_TYPES, ...(asHtml ? XML_TYPES : [])].includes(type);
  return isSure ? type : recognizeDocument(type, await readStart(path).catch(() => ''));
}

/** Whether the text is that of a page in XHTML; its first lines tell. */
export function isXhtml(text: string): boolean {
  return XHTML_START.test(text.slice(0, START_LENGTH));
}

function recognizeDocument(type: string, start: string): string {
  const hasXhtml = isXhtml(start);
  if (type === 'text/html') return hasXhtml && SWALLOWS_PAGE.test(start) ? XHTML : type;
  if (XML_TYPES.includes(type)) return hasXhtml ? 'text/html' : type;
  if (!/^\s*</.test(start)) return type;
  if (hasXhtml) return XHTML;
  if (DRAWING_START.test(start)) return 'image/svg+xml';
  return /<html\b/i.test(start) ? 'text/html' : type;
}

async function readStart(path: string): Promise<string> {
  const file = await open(path);
  try {
    const { buffer, bytesRead } = await file.read(Buffer.alloc(START_LENGTH));
    return buffer.toString('utf8', 0, bytesRead).replace('\uFEFF', '');
  } finally {
    await file.close();
  }
}
