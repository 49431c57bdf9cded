import { mkdirSync, mkdtempSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { expect, test } from 'vitest';

import { findInFolders } from './alikeNames.ts';

const root = mkdtempSync(join(tmpdir(), 'velmora-names-'));
const book = join(root, 'book');
mkdirSync(join(book, 'Größe 1'.normalize('NFD')), { recursive: true });
mkdirSync(join(book, 'text'));
for (const name of [
  'Größe 1/a.PNG'.normalize('NFD'),
  'text/100%.xhtml',
  'text/50%25.xhtml',
  'text/b.xhtml',
  'text/B.xhtml',
  '../secret',
]) {
  writeFileSync(join(book, name), '');
}
symlinkSync(root, join(book, 'up'));

test.each([
  { wanted: 'Gr%C3%B6%C3%9Fe%201/A.png', found: 'Größe 1/a.PNG'.normalize('NFD') },
  { wanted: 'TEXT/100%25.xhtml', found: 'text/100%.xhtml' },
  { wanted: 'text/50%2525.xhtml', found: 'text/50%25.xhtml' },
  { wanted: 'Text/B.xhtml', found: 'text/B.xhtml' },
  { wanted: 'text/c.xhtml' },
  { wanted: '../secret' },
  { wanted: '%2e%2e/secret' },
  { wanted: 'UP/secret' },
])('finds for $wanted $found', async ({ wanted, found }) => {
  expect(await findInFolders(join(book, wanted), [book])).toBe(found && join(book, found));
});
