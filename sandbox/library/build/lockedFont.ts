import { createHash } from 'node:crypto';

const LOCKED_BYTES = 1040;

/** Masks the beginning of a font with the book's name, as publishers must do with some typefaces. */
export function lockFont(font: Buffer, identifier: string): Buffer {
  const key = createHash('sha1').update(identifier.replaceAll(/\s/g, '')).digest();
  return Buffer.from(
    font.map((byte, index) => (index < LOCKED_BYTES ? byte ^ (key[index % key.length] ?? 0) : byte)),
  );
}

/** Tells reading systems which files are masked. */
export function toEncryptionFile(paths: string[]): string {
  const entries = paths.map(
    (path) => `  <enc:EncryptedData>
    <enc:EncryptionMethod Algorithm="http://www.idpf.org/2008/embedding"/>
    <enc:CipherData><enc:CipherReference URI="${path}"/></enc:CipherData>
  </enc:EncryptedData>`,
  );
  return `<?xml version="1.0" encoding="UTF-8"?>
<encryption xmlns="urn:oasis:names:tc:opendocument:xmlns:container" xmlns:enc="http://www.w3.org/2001/04/xmlenc#">
${entries.join('\n')}
</encryption>
`;
}
