import { mkdtempSync, readdirSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { type Service, startService } from '@velmora/sandbox';
import { afterEach, beforeEach, expect, test } from 'vitest';

import { type DrivenApplication, startDrivenApplication } from './support/drivenApplication.ts';
import { signIn } from './support/signIn.ts';

const TITLE = 'The Night Sky';

let service: Service;
let application: DrivenApplication;

beforeEach(async () => {
  service = await startService({ dataFolder: mkdtempSync(join(tmpdir(), 'velmora-service-')), port: 0 });
});
afterEach(async () => {
  await application.stop();
  await service.close();
});

/** What the user's folders hold of books. */
const listBooks = (root: string) =>
  readdirSync(join(application.dataFolder, root), { recursive: true, encoding: 'utf8' }).filter((path) =>
    path.includes('_book'),
  );

test.each([
  {
    product: 'kestro',
    moment: 'before its archive is here',
    silent: '/library/archives',
    folder: 'downloads',
  },
  { product: 'kestro', moment: 'before its resources are here', silent: '/dravel', folder: 'books' },
  {
    product: 'corvane',
    moment: 'before its archive is here',
    silent: '/library/archives',
    folder: 'downloads',
  },
])('offers a $product book again that was cut short $moment', async ({ product, silent, folder }) => {
  const env = { VELMORA_APPLICATION: product };
  service.faults.set([{ path: silent, silent: true }]);
  application = await startDrivenApplication({ service: service.origin, env });
  let page = await application.mainPage();
  const button = (name: string) =>
    page.getByRole('listitem').filter({ hasText: TITLE }).first().getByRole('button', { name });
  await signIn(page);
  await button('Download').click();
  await expect.poll(() => listBooks(folder)).not.toEqual([]);
  await application.kill();

  service.faults.set([]);
  const { dataFolder } = application;
  application = await startDrivenApplication({ service: service.origin, env, dataFolder });
  page = await application.mainPage();
  await button('Download').waitFor();
  await expect.poll(() => [...listBooks('downloads'), ...listBooks('books')]).toEqual([]);
  await button('Download').click();
  await button('Read').waitFor();
});
