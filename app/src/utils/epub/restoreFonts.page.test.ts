/*
 * Runs restoreFonts twice over a book held in memory and then looks at the stored files. The
 * encryption list mixes both masking methods with a font that is already plain, a cipher that has
 * no entry among the maskings, and a path that leads out of the folder. A write replaces the entry
 * in `files`, so contents are looked up only after both runs.
 */
import { expect, test, vi } from 'vitest';

import { restoreFonts } from './restoreFonts.ts';
import { FOLDER, installFiles, packageDocument } from './testPublication.ts';

const IDPF = 'http://www.idpf.org/2008/embedding';
const RC = 'http://ns.adobe.com/pdf/enc#RC';

function list(fonts: Record<string, string>): string {
  const data = Object.entries(fonts).map(
    ([uri, method]) => `<enc:EncryptedData><enc:EncryptionMethod Algorithm="${method}"/>
      <enc:CipherData><enc:CipherReference URI="${uri}"/></enc:CipherData></enc:EncryptedData>`,
  );
  return `<encryption xmlns="urn:oasis:names:tc:opendocument:xmlns:container"
    xmlns:enc="http://www.w3.org/2001/04/xmlenc#">${data.join('')}</encryption>`;
}

/** A file of zeros after its first bytes. */
const fontOf = (start: number[]) => Uint8Array.from({ length: 2000 }, (_, place) => start[place] ?? 0);
/**
 * Turns each of the first four bytes into one character, to compare them with a signature.
 */
const startOf = (content: unknown) =>
  new TextDecoder('latin1').decode((content as Uint8Array).subarray(0, 4));

test('unmasks fonts once, each by the identifier that fits, and leaves everything else alone', async () => {
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  // The RC key is made of the UUID's hex digits: 78, 119, 17, 40 XOR 0x01, 0x23, 0x45, 0x67 give
  // 79, 84, 84, 79, which reads "OTTO".
  const files = await installFiles({
    'OEBPS/content.opf': packageDocument({
      metadata: `<dc:identifier>urn:uuid:01234567-89ab-cdef-0123-456789abcdef</dc:identifier>
        <dc:identifier id="id"> urn:x:1 </dc:identifier>`,
    }),
    'META-INF/encryption.xml': list({
      'OEBPS/a%201.woff2': IDPF,
      'OEBPS/b.otf': RC,
      'OEBPS/plain.otf': IDPF,
      'OEBPS/locked.xhtml': 'http://www.w3.org/2001/04/xmlenc#aes256-cbc',
      '../../outside.otf': IDPF,
    }),
    'OEBPS/a 1.woff2': fontOf([233, 82, 55, 51]),
    'OEBPS/b.otf': fontOf([78, 119, 17, 40]),
    'OEBPS/plain.otf': fontOf([0x4f, 0x54, 0x54, 0x4f]),
    'OEBPS/locked.xhtml': 'secret',
  });
  await restoreFonts(FOLDER);
  // Unmasking is an XOR, so applying it again would mask the fonts anew; the check of their first
  // bytes has to prevent that.
  await restoreFonts(FOLDER);
  const woff = files['OEBPS/a 1.woff2'] as Uint8Array;
  expect(startOf(woff)).toBe('wOF2');
  // Byte 1039 is the last masked one, and a zero there turns into the key's byte 19. If the mask
  // ran one byte further, byte 1040 would become 158, the key's first byte.
  expect([woff[1039], woff[1040]]).toEqual([57, 0]);
  expect(startOf(files['OEBPS/b.otf'])).toBe('OTTO');
  expect(startOf(files['OEBPS/plain.otf'])).toBe('OTTO');
  expect(files['OEBPS/locked.xhtml']).toBe('secret');
  expect(warn).toHaveBeenCalled();
});
