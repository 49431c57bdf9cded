import { once } from 'node:events';
import { readdirSync } from 'node:fs';
import { createServer, request as get } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';

import { type Service, startService } from '@velmora/sandbox';
import { afterEach, beforeEach, expect, test } from 'vitest';

import { type DrivenApplication, startDrivenApplication } from './support/drivenApplication.ts';
import { downloadBook, findBook } from './support/shelf.ts';
import { signIn } from './support/signIn.ts';

const TITLE = 'The Night Sky';

let service: Service;
let application: DrivenApplication;

beforeEach(async () => {
  service = await startService();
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
  const button = (name: string) => findBook(page, TITLE).getByRole('button', { name });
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

test("streams a book by the session's proxy, with its cookies, wherever the servers lead", async () => {
  const asked: { path: string; cookie?: string }[] = [];
  const proxy = createServer((request, response) => {
    const url = new URL(request.url ?? '');
    if (url.pathname.startsWith('/library/archives/')) {
      asked.push({ path: url.search, cookie: request.headers.cookie });
      if (!url.search) {
        response.writeHead(302, { location: `${url.pathname}?moved` }).end();
        return;
      }
    }
    if (url.origin !== service.origin) {
      // The browser's own business.
      response.writeHead(502).end();
      return;
    }
    const { method, headers } = request;
    const passed = get(url, { method, headers }, (answer) => {
      response.writeHead(answer.statusCode ?? 0, answer.headers);
      answer.pipe(response);
    });
    request.pipe(passed);
  }).listen(0, '127.0.0.1');
  await once(proxy, 'listening');
  const { port } = proxy.address() as AddressInfo;
  const flags = `--remote-debugging-port=0 --proxy-server=127.0.0.1:${port} --proxy-bypass-list=<-loopback>;*.localhost`;
  const env = { VELMORA_APPLICATION: 'corvane', VELMORA_BROWSER_FLAGS: flags };
  application = await startDrivenApplication({ service: service.origin, env });
  const page = await application.mainPage();
  await page.context().addCookies([{ name: 'key', value: '1', url: service.origin }]);
  await signIn(page);
  // The terminal in which it was started is closed: its progress is printed to nobody.
  application.process.stdout?.destroy();
  await downloadBook(page, TITLE);
  expect(asked).toEqual([
    { path: '', cookie: expect.stringContaining('key=1') },
    { path: '?moved', cookie: expect.stringContaining('key=1') },
  ]);
  proxy.close();
});
