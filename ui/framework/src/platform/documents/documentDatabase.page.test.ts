import { expect, test, vi } from 'vitest';

import { getDocumentDatabase } from './documentDatabase.ts';

test('stores documents again after the browser has ended its connection', async () => {
  const database = getDocumentDatabase('reader');
  const transactions = vi.spyOn(IDBDatabase.prototype, 'transaction');
  await database.put({ _id: 'note1' });
  // As on a full disk, nobody is told.
  for (const connection of transactions.mock.contexts as IDBDatabase[]) connection.close();
  await Promise.all([database.put({ _id: 'note2' }), database.put({ _id: 'note3' })]);
  expect(await database.get('note1')).toMatchObject({ _id: 'note1' });
});
