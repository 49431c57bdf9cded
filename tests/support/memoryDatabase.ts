import type { DocumentDatabase } from '@velmora/framework/documents';
import memoryAdapter from 'pouchdb-adapter-memory';
import PouchDB from 'pouchdb-core';

PouchDB.plugin(memoryAdapter);

/** A document database that lives as long as the test. */
export function createMemoryDatabase(name: string = crypto.randomUUID()): DocumentDatabase {
  return new PouchDB(name, { adapter: 'memory' });
}
