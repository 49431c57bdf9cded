import type { NoteRecord } from '@velmora/annotations/sync';
import { getDocumentDatabase, readDocument, type StoredDocument } from '@velmora/framework/documents';

/** A draft as it was at a time; without a note it had been stored by then, or thrown away. */
export interface DraftCopy {
  note?: NoteRecord;
  time: number;
}

type CopyDocument = StoredDocument & DraftCopy;

let newest: CopyDocument | undefined;
let isWriting = false;

/** Writes the copy to the database; one that comes while another is written waits, and gives way to a newer one. */
export async function writeDraftCopy(name: string, copy: DraftCopy): Promise<void> {
  newest = { _id: idOf(name), ...copy };
  if (isWriting) return;
  isWriting = true;
  try {
    const database = getDocumentDatabase();
    while (newest) {
      const document: CopyDocument = newest;
      newest = undefined;
      const stored = await readDocument(database, document._id);
      await database.put({ ...document, ...(stored && { _rev: stored._rev }) });
    }
  } catch (error) {
    console.warn('A note that is being written has no second copy:', error);
  } finally {
    isWriting = false;
  }
}

export async function readDraftCopy(name: string): Promise<DraftCopy | undefined> {
  return readDocument<CopyDocument>(getDocumentDatabase(), idOf(name)).catch(() => undefined);
}

/** The database keeps no earlier versions of documents with such ids. */
function idOf(name: string): string {
  return `_local/${name}`;
}
