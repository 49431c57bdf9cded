/*
 * Keeps documents in memory behind the part of the database interface that the notes use. Readers
 * get clones, while writes go through one revision check that numbers the change and records it.
 * What `open` returns holds no data of its own, so several windows can work on one map and a new
 * process finds what an old one left.
 */
import type { DocumentDatabase, StoredDocument } from '@velmora/framework/documents';

type Saved = StoredDocument & { _rev: string; _deleted?: boolean };

/** What a machine keeps of its documents: it outlives the application's processes. */
export class DocumentMap {
  readonly documents = new Map<string, Saved>();
  /** Everything that was ever written. */
  readonly history: Saved[] = [];
  /**
   * The number of the last change to each document, in the order of those changes, deletions
   * included.
   */
  private readonly sequence = new Map<string, number>();
  private lastChange = 0;

  /** A process's way to the documents; `turn` is awaited before each operation. */
  open(turn: (operation: string) => Promise<void>): DocumentDatabase {
    // After its turn an operation runs without another await, so none can cut in halfway, and a
    // turn that fails leaves the documents untouched.
    const database = {
      get: async (id: string) => {
        await turn('get');
        return structuredClone(this.read(id) ?? fail('not_found'));
      },
      put: async (document: StoredDocument) => {
        await turn('put');
        return this.write(document) ?? fail('conflict');
      },
      remove: async (document: Saved) => {
        await turn('remove');
        return this.write({ ...document, _deleted: true } as Saved) ?? fail('conflict');
      },
      bulkDocs: async (documents: StoredDocument[]) => {
        await turn('bulkDocs');
        return documents.map(
          (document) => this.write(document) ?? { id: document._id, error: true, name: 'conflict' },
        );
      },
      allDocs: async ({ startkey, endkey }: { startkey: string; endkey: string }) => {
        await turn('allDocs');
        // Both ends of the range belong to it; deleted documents drop out below, where `read`
        // gives undefined.
        const ids = [...this.documents.keys()].filter((id) => id >= startkey && id <= endkey);
        return {
          rows: ids
            .toSorted()
            .flatMap((id) => structuredClone(this.read(id) ?? []))
            .map(toRow),
        };
      },
      changes: async ({ since }: { since: number }) => {
        await turn('changes');
        const changed = [...this.sequence].filter(([, sequence]) => sequence > since);
        const results = changed.map(([id]) => {
          const doc = structuredClone(this.documents.get(id)!);
          return { id, doc, deleted: doc._deleted };
        });
        return { results, last_seq: this.lastChange };
      },
      destroy: async () => this.documents.clear(),
    };
    return database as unknown as DocumentDatabase;
  }

  read(id: string): Saved | undefined {
    const document = this.documents.get(id);
    return document?._deleted ? undefined : document;
  }

  private write(document: StoredDocument): { id: string; rev: string } | undefined {
    const { _id: id, _rev } = document;
    // A writer must name the current revision, or none if the document is absent or deleted. After
    // a first write gave "1-x", a second without `_rev` is a conflict.
    if (this.read(id)?._rev !== _rev) return undefined;
    this.lastChange += 1;
    const rev = `${this.lastChange}-x`;
    // As JSON: members without a value are not stored.
    const saved = { ...(JSON.parse(JSON.stringify(document)) as StoredDocument), _rev: rev };
    this.documents.set(id, saved);
    // The database tells of no changes to documents of this kind.
    if (id.startsWith('_local/')) return { id, rev };
    this.history.push(saved);
    // As in the database, what changed last comes last.
    this.sequence.delete(id);
    // Setting a key that is still in a Map keeps its old place, hence the deletion before.
    this.sequence.set(id, this.lastChange);
    return { id, rev };
  }
}

function toRow(doc: Saved) {
  return { id: doc._id, value: { rev: doc._rev }, doc };
}

function fail(name: string): never {
  throw Object.assign(new Error(name), { name });
}
