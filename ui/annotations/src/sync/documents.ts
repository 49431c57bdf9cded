import { type DocumentDatabase, readDocument, type StoredDocument } from '@velmora/framework/documents';

export interface WriteAnswer {
  id: string;
  rev: string;
}

type Saved<Document> = Document & { _rev: string };

/**
 * Writes what `change` makes of the stored document, and starts over with the newer one when another
 * write came between, so that neither is lost. An `undefined` from `change` leaves everything as it is.
 */
export async function changeDocument<Document extends StoredDocument>(
  database: DocumentDatabase,
  id: string,
  change: (stored: Saved<Document> | undefined) => Omit<Document, '_id'> | undefined,
): Promise<WriteAnswer | undefined> {
  for (;;) {
    const stored = await readDocument<Document>(database, id);
    const changed = change(stored);
    if (!changed) return undefined;
    const answer = await tryPut(database, withRevision({ ...changed, _id: id }, stored?._rev));
    if (answer) return answer;
  }
}

/** Undefined when the document is not the current revision. */
export async function tryPut(
  database: DocumentDatabase,
  document: StoredDocument,
): Promise<WriteAnswer | undefined> {
  return unlessConflict(() => database.put(document));
}

/** False when the document has changed since it was read. */
export async function tryRemove(
  database: DocumentDatabase,
  document: Saved<StoredDocument>,
): Promise<boolean> {
  const { _id, _rev } = document;
  return (
    (await unlessConflict(async () => ({ removed: await database.remove({ _id, _rev }) }))) !== undefined
  );
}

export function withRevision<Document extends StoredDocument>(document: Document, rev?: string): Document {
  const { _rev, ...rest } = document;
  return (rev ? { ...rest, _rev: rev } : rest) as Document;
}

/** Undefined when another write came first. */
export async function unlessConflict<Answer>(write: () => Promise<Answer>): Promise<Answer | undefined> {
  try {
    return await write();
  } catch (error) {
    if ((error as { name?: string }).name === 'conflict') return undefined;
    throw error;
  }
}
