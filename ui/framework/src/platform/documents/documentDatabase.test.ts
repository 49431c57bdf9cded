import { afterEach, expect, test } from 'vitest';

import { createMemoryDatabase } from '../../../../../tests/support/memoryDatabase.ts';
import {
  destroyDocumentDatabase,
  getDocumentDatabase,
  installDocumentDatabase,
  isNotFound,
} from './documentDatabase.ts';

afterEach(() => destroyDocumentDatabase());

test('refuses an update that carries no current revision', async () => {
  installDocumentDatabase(createMemoryDatabase());
  const database = getDocumentDatabase();
  await database.put({ _id: 'note1' });
  await expect(database.put({ _id: 'note1' })).rejects.toMatchObject({ name: 'conflict' });
  expect(isNotFound(await database.get('note2').catch((error: unknown) => error))).toBe(true);
});
