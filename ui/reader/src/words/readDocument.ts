import { decodeText } from '@velmora/pipeline/epub';

const XML = /\bx(ht)?ml\b/;
const TAG = /<[a-z][^<>]*>/gi;
const SCRIPT_ATTRIBUTE = /\son(?=[a-z]+\s*=)/gi;

/** A document of the book that need not be shown, as its frame reads it: damaged XML counts as HTML. */
export async function readDocument(address: string): Promise<Document> {
  const response = await fetch(address);
  if (!response.ok) throw new Error(`The page is missing: ${address}`);
  const isXml = XML.test(response.headers.get('content-type') ?? '');
  const text = decodeText(new Uint8Array(await response.arrayBuffer()), !isXml);
  // The browser reports scripts in attributes as refused, even where they would never run.
  const source = text.replace(TAG, (tag) => tag.replace(SCRIPT_ATTRIBUTE, ' data-on'));
  const parser = new DOMParser();
  const page = isXml ? parser.parseFromString(source, 'application/xhtml+xml') : undefined;
  return page && !page.querySelector('parsererror') ? page : parser.parseFromString(source, 'text/html');
}

/** For a document that has been read: films and sounds that stand in one keep it as long as the window is open. */
export function letGo(page: Document): void {
  for (const medium of page.querySelectorAll('audio, video')) medium.remove();
}
