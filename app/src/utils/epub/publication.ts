import { decodeText } from './decodeText.ts';
import { storedNames } from './packagePath.ts';

/** The files of an opened publication, by their path inside it. */
export interface Publication {
  kind: 'archive' | 'folder';
  /** Entries of the archive that are no folders; 0 for a folder. */
  fileCount: number;
  /** Whether there is a file of exactly that name. */
  has(name: string): Promise<boolean>;
  /** Fails when there is no file of exactly that name. */
  read(name: string): Promise<Uint8Array<ArrayBuffer>>;
}

export class EntryMissingError extends Error {
  constructor(name: string) {
    super(`file ${name} not found in zip`);
    this.name = 'EntryMissingError';
  }
}

/** The text of a file that the package names. */
export async function readDocument(publication: Publication, name: string): Promise<string> {
  return decodeText(await readFile(publication, name));
}

/** A file that the package names; the names under which it may be stored are tried in turn. */
export async function readFile(publication: Publication, name: string): Promise<Uint8Array<ArrayBuffer>> {
  let failure: unknown;
  for (const stored of storedNames(name)) {
    try {
      return await publication.read(stored);
    } catch (error) {
      failure ??= error;
    }
  }
  throw failure;
}
