import { decodeText } from './decodeText.ts';
import type { EpubData } from './epubData.ts';
import { openPublication, type PublicationSource } from './openPublication.ts';
import { EntryMissingError, type Publication } from './publication.ts';
import { readPublication } from './readPublication.ts';

export type EpubHandler = (error: unknown, epubdata?: EpubData) => void | Promise<void>;

/** The publication whose record is being handed over. */
let current: Publication | undefined;

export class EpubParserUtils {
  /**
   * Reads a publication and hands its record to `done`. When `done` fails over the record, it is called
   * once more, with its own failure as the error.
   */
  static async open(source: PublicationSource, done: EpubHandler): Promise<void> {
    let publication: Publication;
    let epubdata: EpubData;
    try {
      publication = await openPublication(source);
      epubdata = await readPublication(publication);
    } catch (error) {
      await done(error, undefined);
      return;
    }
    current = publication;
    try {
      await done(null, epubdata);
    } catch (error) {
      await done(error, undefined);
    } finally {
      if (current === publication) current = undefined;
    }
  }

  /** The text of a file of the publication that is being handed over. */
  static async extractText(name: string): Promise<string> {
    return decodeText(await currentPublication().read(name));
  }

  /** The bytes of an entry of the archive that is being handed over; the empty text when it has none. */
  static async extractBinary(name: string): Promise<Uint8Array | ''> {
    try {
      return await currentPublication().read(name);
    } catch (error) {
      if (error instanceof EntryMissingError) return '';
      throw error;
    }
  }

  static safeAccess<Item>(list: Item[] | null | undefined): Item[] {
    return list ?? [];
  }
}

function currentPublication(): Publication {
  if (!current) throw new Error('No publication is open.');
  return current;
}
