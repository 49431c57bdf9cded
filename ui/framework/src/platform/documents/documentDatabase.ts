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
  allDocs<Document extends StoredDocument>(range: {
    startkey: string;
    endkey: string;
    include_docs: true;
  }): Promise<{ rows: DocumentRow<Document>[] }>;
  /** What was written since an earlier reading, in this window or another; since 0 it is everything. */
  changes<Document extends StoredDocument>(options: {
    since: number | string;
    include_docs: true;
  }): PromiseLike<DocumentChanges<Document>>;
  destroy(): Promise<unknown>;
}

PouchDB.plugin(idbAdapter);

const DATABASE_NAME = 'velmora';

const open = new Map<string, DocumentDatabase>();

/** The page's local document database, or that of one user, which nobody else on the machine reads. */
export function getDocumentDatabase(userId = ''): DocumentDatabase {
  const database = open.get(userId) ?? new PouchDB(userId ? `${DATABASE_NAME}-${userId}` : DATABASE_NAME);
  open.set(userId, database);
  return database;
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
