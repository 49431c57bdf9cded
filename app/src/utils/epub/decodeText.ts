const IN_XML = /^<\?xml[^>]*?encoding\s*=\s*["']([\w.:-]+)["']/;
const IN_HTML = /<meta\s[^>]*?charset\s*=\s*["']?([\w.:-]+)/i;

/** The text of a document: UTF-8 unless a byte-order mark, its first bytes or its own declaration say otherwise. */
export function decodeText(bytes: Uint8Array, isHtml = false): string {
  return new TextDecoder(findEncoding(bytes, isHtml)).decode(bytes);
}

function findEncoding(bytes: Uint8Array, isHtml: boolean): string {
  const [first, second] = bytes;
  if ((first === 0xff && second === 0xfe) || (first === 0x3c && second === 0)) return 'utf-16le';
  if ((first === 0xfe && second === 0xff) || (first === 0 && second === 0x3c)) return 'utf-16be';
  const start = String.fromCharCode(...bytes.subarray(0, 1024));
  const declared = (IN_XML.exec(start) ?? (isHtml ? IN_HTML.exec(start) : null))?.[1];
  // A declaration in single bytes cannot mean UTF-16, whatever it says.
  return declared && !/^utf-?16/i.test(declared) && isKnown(declared) ? declared : 'utf-8';
}

function isKnown(encoding: string): boolean {
  try {
    new TextDecoder(encoding);
    return true;
  } catch {
    return false;
  }
}
