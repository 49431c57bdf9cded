import { getMainProcess, joinPath } from '@velmora/framework/connection';

import { openPublication } from './openPublication.ts';
import { storedNames } from './packagePath.ts';
import { type Publication, readDocument } from './publication.ts';
import { readPublication } from './readPublication.ts';
import { parseXml } from './xml.ts';

interface Masking {
  /** How many bytes at the start of a font are masked. */
  length: number;
  toKey: (identifier: string) => Promise<Uint8Array>;
}

/** The ways in which books mask the fonts that they bring along, by the names that they give them. */
const MASKINGS: Record<string, Masking> = {
  'http://www.idpf.org/2008/embedding': {
    length: 1040,
    toKey: async (identifier) => {
      const text = new TextEncoder().encode(identifier.replace(/[\t\n\r ]/g, ''));
      return new Uint8Array(await crypto.subtle.digest('SHA-1', text));
    },
  },
  'http://ns.adobe.com/pdf/enc#RC': {
    length: 1024,
    toKey: async (identifier) => {
      const digits = identifier.replace(/^urn:uuid:/i, '').replace(/[^\da-f]/gi, '');
      return Uint8Array.from(digits.match(/../g) ?? [], (pair) => Number.parseInt(pair, 16));
    },
  },
};

const ENCRYPTION_FILE = 'META-INF/encryption.xml';

/** How the files of fonts begin. */
const FONT_STARTS = new Set(['\0\u0001\0\0', 'OTTO', 'true', 'ttcf', 'wOFF', 'wOF2']);

/** Unmasks the fonts of an unpacked book, which can be read without them, too. */
export async function restoreFonts(folder: string): Promise<void> {
  const publication = await openPublication(folder);
  if (!(await publication.has(ENCRYPTION_FILE))) return;
  await restoreListed(folder, publication).catch((error: unknown) => {
    console.warn('The list of a book’s masked fonts can’t be read:', error);
  });
}

async function restoreListed(folder: string, publication: Publication): Promise<void> {
  const text = await readDocument(publication, ENCRYPTION_FILE);
  const { raw } = await readPublication(publication, { isLenient: true, skipsOverlays: true });
  const identifiers = [...raw.json.opf.getElementsByTagNameNS('*', 'identifier')].map(
    (one) => one.textContent,
  );
  for (const data of parseXml(text).getElementsByTagNameNS('*', 'EncryptedData')) {
    const method = data.getElementsByTagNameNS('*', 'EncryptionMethod')[0]?.getAttribute('Algorithm');
    const name = data.getElementsByTagNameNS('*', 'CipherReference')[0]?.getAttribute('URI');
    const masking = MASKINGS[method ?? ''];
    if (!masking || !name) continue;
    await restoreFont(folder, name, masking, identifiers).catch((error: unknown) => {
      console.warn('A font of a book stays masked:', error);
    });
  }
}

async function restoreFont(
  folder: string,
  name: string,
  { length, toKey }: Masking,
  identifiers: string[],
): Promise<void> {
  const { files } = getMainProcess();
  for (const path of storedNames(name).map((stored) => joinPath(folder, stored))) {
    if ((await files.facts(path))?.kind !== 'file') continue;
    const font = await files.readBytes(path);
    if (isFont(font)) return;
    // Some books were given a new identifier after their fonts were masked by another one of theirs.
    for (const identifier of identifiers) {
      const key = await toKey(identifier);
      const restored = font.map((byte, place) =>
        place < length ? byte ^ (key[place % key.length] ?? 0) : byte,
      );
      if (isFont(restored)) {
        await files.write(path, restored);
        return;
      }
    }
    throw new Error(`None of the book’s identifiers opens ${name}`);
  }
}

function isFont(content: Uint8Array): boolean {
  return FONT_STARTS.has(String.fromCharCode(...content.subarray(0, 4)));
}
