import idbAdapter from 'pouchdb-adapter-idb';
import PouchDB from 'pouchdb-core';

export interface StoredDocument {
  _id: string;
  /** The revision that the database gave the stored document; an update carries the one it read. */
  _rev?: string;
}

export interface DocumentRow<Document> {
  id: string;
  value: { rev: string };
  doc: Document & { _rev: string };
}

interface DocumentRange {
  startkey: string;
  endkey: string;
  include_docs: true;
}

interface ChangesOptions {
  since: number | string;
  include_docs: true;
}

interface DocumentChanges<Document> {
  /** Each document once, as it is now. */
  results: { id: string; deleted?: boolean; doc?: Document & { _rev: string } }[];
  /** Where the next reading goes on. */
  last_seq: number | string;
}

/** Documents by id, each with its revision. Failures carry a `name`: "not_found", "conflict". */
export interface DocumentDatabase {
  get<Document extends StoredDocument>(id: string): Promise<Document & { _rev: string }>;
  /** Fails with a conflict unless the document is new or carries the current revision. */
  put(document: StoredDocument): Promise<{ id: string; rev: string }>;
  bulkDocs(
    documents: StoredDocument[],
  ): Promise<({ id: string; rev: string } | { error: true; name: string })[]>;
  remove(document: { _id: string; _rev: string }): Promise<unknown>;
  /** The documents of an id range, in ascending order of their ids' character codes. */
  allDocs<Document extends StoredDocument>(range: DocumentRange): Promise<{ rows: DocumentRow<Document>[] }>;
  /** What was written since an earlier reading, in this window or another; since 0 it is everything. */
  changes<Document extends StoredDocument>(options: ChangesOptions): PromiseLike<DocumentChanges<Document>>;
  destroy(): Promise<unknown>;
}

PouchDB.plugin(idbAdapter);

const DATABASE_NAME = 'velmora';

const open = new Map<string, DocumentDatabase>();

/** The page's local document database, or that of one user, which nobody else on the machine reads. */
export function getDocumentDatabase(userId = ''): DocumentDatabase {
  const database = open.get(userId) ?? connect(userId ? `${DATABASE_NAME}-${userId}` : DATABASE_NAME);
  open.set(userId, database);
  return database;
}

/** A full disk ends the browser's connection for good: who comes next gets another. */
function connect(name: string): DocumentDatabase {
  let connection = Promise.resolve(new PouchDB(name));
  const renew = async (lost: typeof connection) => {
    // Until it is closed, a new one would share its end.
    await (await lost).close().catch(() => undefined);
    return new PouchDB(name);
  };
  const request = async <Answer>(
    ask: (database: DocumentDatabase) => PromiseLike<Answer>,
  ): Promise<Answer> => {
    const used = connection;
    try {
      return await ask(await used);
    } catch (error) {
      // Somebody else may have found out before.
      if (connection === used) {
        if (!isConnectionLost(error)) throw error;
        connection = renew(used);
      }
      return ask(await connection);
    }
  };
  return {
    get: <Document extends StoredDocument>(id: string) => request((database) => database.get<Document>(id)),
    put: (document) => request((database) => database.put(document)),
    bulkDocs: (documents) => request((database) => database.bulkDocs(documents)),
    remove: (document) => request((database) => database.remove(document)),
    allDocs: <Document extends StoredDocument>(range: DocumentRange) =>
      request((database) => database.allDocs<Document>(range)),
    changes: <Document extends StoredDocument>(options: ChangesOptions) =>
      request((database) => database.changes<Document>(options)),
    destroy: () => request((database) => database.destroy()),
  };
}

/** It was closed, or could not be opened; neither says anything of a document. */
function isConnectionLost(error: unknown): boolean {
  const { name = '' } = (error ?? {}) as { name?: string };
  return ['InvalidStateError', 'indexed_db_went_bad'].includes(name);
}

/** Puts another database in its place, for tests. */
export function installDocumentDatabase(database: DocumentDatabase, userId = ''): void {
  open.set(userId, database);
}

/** Removes everything that it holds; the next use starts with an empty one. */
export async function destroyDocumentDatabase(userId = ''): Promise<unknown> {
  const answer = await getDocumentDatabase(userId).destroy();
  open.delete(userId);
  return answer;
}

/** Whether the database answered that it holds no document of that id. */
export function isNotFound(error: unknown): boolean {
  return (error as { name?: string } | undefined)?.name === 'not_found';
}

/** Undefined where there is no such document. */
export async function readDocument<Document extends StoredDocument>(
  database: DocumentDatabase,
  id: string,
): Promise<(Document & { _rev: string }) | undefined> {
  try {
    return await database.get<Document>(id);
  } catch (error) {
    if (isNotFound(error)) return undefined;
    throw error;
  }
}
