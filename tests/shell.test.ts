import { spawn } from 'node:child_process';
import { once } from 'node:events';
import {
  mkdirSync,
  mkdtempSync,
  openSync,
  readFileSync,
  symlinkSync,
  truncateSync,
  writeFileSync,
} from 'node:fs';
import { createServer, type IncomingMessage } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';

import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';

import { PROGRAM } from '../scripts/program.mjs';
import {
  connectBrowser,
  type DrivenApplication,
  startDrivenApplication,
} from './support/drivenApplication.ts';
import { isRunning, processesOf } from './support/processes.ts';

let application: DrivenApplication;
let page: Page;

/**
 * A real recording, because the media test needs the browser to find a duration in it.
 */
const SOUND = join(import.meta.dirname, '../sandbox/library/books/waves/media/soft.m4a');
/**
 * Answers by the whole `request.url`, query included. `/filling` asks for the full screen as soon
 * as it loads and tells its parent page whether that was granted.
 */
const MEDIA: Record<string, [type: string, content: string | Buffer]> = {
  '/picture.svg': ['image/svg+xml', '<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>'],
  '/texts.vtt': ['text/vtt', 'WEBVTT\n\n00:00.000 --> 00:01.000\nOne'],
  '/sound.m4a': ['audio/mp4', readFileSync(SOUND)],
  '/filling': [
    'text/html',
    `<script>
      const tell = (answer) => () => parent.postMessage(answer, '*');
      document.documentElement.requestFullscreen().then(tell('filled'), tell('refused'));
    </script>`,
  ],
};

/** Stands in for the service and keeps what it is sent. It gives no page of another origin leave to read. */
const requests: IncomingMessage[] = [];
/**
 * A request is logged before it is answered, so the headers of a redirected one are kept too.
 */
const server = createServer((request, response) => {
  requests.push(request);
  // The policy on the redirect makes the browser ask for `/form` without a referrer, so that
  // request doesn't tell which page led to it.
  if (request.url === '/sign-in') {
    response.writeHead(302, { location: '/form', 'referrer-policy': 'no-referrer' }).end();
    return;
  }
  // Every address not listed, such as `/form` or `/help?a=1`, gets this page. Later tests rely on
  // its title, its paragraph and its text field.
  const [type, content] = MEDIA[request.url ?? ''] ?? [
    'text/html',
    '<title>Service</title><p>Text</p><input>',
  ];
  response.setHeader('content-type', type);
  response.end(content);
});
/**
 * Known only once the server listens, as the system chooses the port.
 */
let service: string;

/** Stands in for the system's program that opens addresses, and writes them down. */
const tools = mkdtempSync(join(tmpdir(), 'velmora-tools-'));
/**
 * Created empty at once, so that a test can read it before any address has been opened.
 */
const opened = join(tools, 'opened');
writeFileSync(opened, '');
// The quoted `$1` is written as it came, one address a line, and nothing in it is expanded by this
// script.
writeFileSync(join(tools, 'xdg-open'), `#!/bin/sh\nprintf '%s\\n' "$1" >> '${opened}'\n`, { mode: 0o755 });

// The server has to listen first: its port is part of the address that the application is given
// when it starts.
beforeAll(async () => {
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  service = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  // The tools folder stands first in the path, so its `xdg-open` is found before one of the
  // system.
  application = await startDrivenApplication({ service, env: { PATH: `${tools}:${process.env.PATH}` } });
  page = await application.mainPage();
});

afterAll(async () => {
  await application.stop();
  server.close();
});

/** Asks as the page's own scripts do. */
const ask = (address: string, options: RequestInit = {}) =>
  page.evaluate(
    async ([target, init]) => {
      // The request is made inside the page and so has the page's origin. Only plain values go
      // back to the test, as a `Response` can't be handed over.
      const response = await fetch(target as string, init as RequestInit);
      return {
        status: response.status,
        text: await response.text(),
        range: response.headers.get('content-range'),
      };
    },
    [address, options] as const,
  );

test('serves the files of the user books to its own pages, and nothing outside their folders', async () => {
  // In an address a bare `#` would begin a fragment and a bare `%` an escape, so this name is
  // found only if it is escaped and unescaped correctly.
  const book = join(application.dataFolder, 'books/u1/Größe #1 50%_book');
  mkdirSync(book, { recursive: true });
  writeFileSync(join(book, 'p 1.xhtml'), 'Page one');
  // The link lies inside the book but leads out of it; `etc/hostname` is asked for below and has
  // to be missing.
  symlinkSync('/etc', join(book, 'etc'));
  // Each part is escaped by itself, so the slashes stay separators: `/tmp/a b` becomes
  // `/files/tmp/a%20b`.
  const folder = `/files${book.split('/').map(encodeURIComponent).join('/')}`;

  expect((await ask(`${folder}/p%201.xhtml`)).text).toBe('Page one');
  // The book may name its file escaped, and the escapes are escaped once more on the way.
  expect((await ask(`${folder}/p%25201.xhtml`)).text).toBe('Page one');
  // Counted from zero, byte 5 of `Page one` is the `o` after the space.
  expect((await ask(`${folder}/p%201.xhtml`, { headers: { range: 'bytes=5-' } })).text).toBe('one');
  // With `%2f` the dots and slashes are one part of the path, which the browser doesn't shorten.
  // Unescaped, three steps up from the book would be `locale` in the data folder.
  for (const way of [
    `${folder}/etc/hostname`,
    `${folder}/..%2f..%2f..%2flocale`,
    '/files/etc/hostname',
    '/book/x',
  ]) {
    expect((await ask(way)).status, way).toBe(404);
  }
  expect((await ask(`${folder}/new`, { method: 'PUT', body: 'x' })).status).toBe(403);
  // A path of slashes alone is no address, and must not bring the application down.
  expect((await ask('http://velmora.localhost//')).status).toBe(200);
});

test('brings the engine that typesets formulas', async () => {
  expect((await ask('/math-engine/tex-mml-chtml.js')).status).toBe(200);
});

test('keeps what the pages store, however full the disk is', async () => {
  // Browsers may clear ordinary storage when space runs short, but not storage that is marked as
  // persistent.
  expect(await page.evaluate(() => navigator.storage.persisted())).toBe(true);
});

test('seeks in a large video without reading what lies before', async () => {
  const video = join(application.dataFolder, 'books/large.mp4');
  openSync(video, 'w');
  // Gives the file its length without writing any content, so the test stays quick.
  truncateSync(video, 100 * 1024 * 1024);
  // The file has 104857600 bytes, so a range from 104857590 asks for the last ten, up to number
  // 104857599.
  const { status, range } = await ask(`/files${video}`, { headers: { range: 'bytes=104857590-' } });
  expect([status, range]).toEqual([206, 'bytes 104857590-104857599/104857600']);
});

test('keeps pages of other sites, and a book page that takes the window, from files and messages', async () => {
  // A handle keeps the element itself, from which the driver can reach the frame's document.
  const frame = await page.evaluateHandle((address) => {
    const element = document.createElement('iframe');
    element.src = address;
    document.body.append(element);
    return element;
  }, service);
  const content = await frame.asElement()?.contentFrame();
  await content?.waitForLoadState();
  const answer = content?.evaluate(
    async () =>
      (await fetch('http://velmora.localhost/files/x', { credentials: 'include', mode: 'no-cors' })).type,
  );
  // The answer is there, but it can't be read, and without the key it says nothing.
  expect(await answer).toBe('opaque');
  // The menu's keys are the user's alone: this one would end the application.
  await content?.evaluate(() => dispatchEvent(new KeyboardEvent('keydown', { key: 'w', ctrlKey: true })));
  // The frame is of another site and has a session of its own, so what is evaluated there runs as
  // the frame's script.
  const session = await page.context().newCDPSession(content!);
  const place = page.url();
  // Browsers restrict a foreign frame that moves the top window without a user's action, so the
  // script is run as if there had been one.
  const lead = (way: string) =>
    session.send('Runtime.evaluate', { expression: `top.location = '${way}'`, userGesture: true });
  // Resolved against the frame's own address, this is a page of the service. It goes to the
  // system's program while the window stays where it was.
  await lead('/elsewhere');
  await expect.poll(() => readFileSync(opened, 'utf8')).toContain(`${service}/elsewhere`);
  expect(page.url()).toBe(place);
  // The test of new windows compares the whole file, so nothing may be left in it from here.
  writeFileSync(opened, '');
  // The wait begins before the window is led away; otherwise the page could have loaded before
  // anyone listened.
  const loaded = page.waitForEvent('load');
  // This address has the application's own origin and only names the foreign one. The window does
  // load again, but ends at the place it had.
  await lead(`http://velmora.localhost/loadUrl.html?url=${service}`);
  await loaded;
  await expect.poll(() => page.url()).toBe(place);

  // The book's script asks for the connection as a page would and writes any key it is handed into
  // its title.
  const book = join(application.dataFolder, 'books/taker.html');
  writeFileSync(
    book,
    `<script>dispatchEvent(new CustomEvent('shell-connect', { detail: (key) => (document.title = key) }))</script>Book`,
  );
  await page.goto(`http://velmora.localhost/files${book}`);
  // An empty title means that the callback was never given a key.
  expect(await page.title()).toBe('');
  // Puts the shared page back on a page of the application for the tests that follow.
  await page.goto('http://velmora.localhost/login');
});

test('reads pictures, media and their texts from the servers of the service', async () => {
  const read = page.evaluate(async (origin) => {
    // A failed load rejects, so the test ends with the error and not by running out of time.
    const load = async (element: HTMLElement, event: string) => {
      document.body.append(element);
      await new Promise((resolve, reject) => {
        element.addEventListener(event, resolve);
        element.addEventListener('error', reject);
      });
    };
    const picture = Object.assign(new Image(), { crossOrigin: 'anonymous', src: `${origin}/picture.svg` });
    await load(picture, 'load');
    // A picture that may not be read taints the canvas, and `toDataURL` would then throw. A data
    // URL thus proves that it may be read.
    const canvas = document.createElement('canvas');
    canvas.getContext('2d')?.drawImage(picture, 0, 0);

    const video = document.createElement('video');
    // With credentials the browser asks for more than a general leave: the answer has to name the
    // origin and allow credentials.
    Object.assign(video, { crossOrigin: 'use-credentials', src: `${origin}/sound.m4a` });
    await load(video, 'loadedmetadata');
    const texts = Object.assign(document.createElement('track'), { src: `${origin}/texts.vtt` });
    video.append(texts);
    // A track is fetched only when it belongs to a media element and its mode isn't `disabled`.
    // The file holds one cue, hence the 1 below.
    texts.track.mode = 'showing';
    await new Promise((resolve, reject) => {
      texts.addEventListener('load', resolve);
      texts.addEventListener('error', reject);
    });
    return [canvas.toDataURL().startsWith('data:image/png'), video.duration > 0, texts.track.cues?.length];
  }, service);
  expect(await read).toEqual([true, true, 1]);
});

test('tells the device to the login pages alone, and keeps cookies from the stream API', async () => {
  await page.context().addCookies([{ name: 'a', value: '1', url: service }]);
  const referer = 'http://velmora.localhost/';
  // Each visit names our page as its referrer, as if a link there had led to it.
  for (const path of ['/v1/login', '/stream/api', '/help']) await page.goto(service + path, { referer });
  await page.goto('http://velmora.localhost/login');
  // Takes the first request in the shared log, so no earlier test may ask for the same path.
  const sent = (path: string) => requests.find(({ url }) => url === path)?.headers;
  expect(sent('/v1/login')?.['user-agent']).toMatch(
    /^{"deviceId":\w+,"app": "kestro_desktop", "device":"Desktop"}$/,
  );
  // The header is there but empty; a missing one would be `undefined` and fail.
  expect(sent('/stream/api')?.cookie).toBe('');
  expect(sent('/help')).toMatchObject({
    cookie: 'a=1',
    'user-agent': expect.stringContaining('VelmoraReader/'),
  });
});

test('our page may leave, also by a site that leads on in secret, whose keys stay its own', async () => {
  await page.evaluate((address) => {
    // Marks this one document, to tell after going back whether it was loaded anew.
    document.title = 'Left';
    location.assign(address);
  }, `${service}/sign-in`);
  await page.waitForURL(`${service}/form`);
  // The site writes down each key it sees. `Service` with the three keys after it shows that none
  // was held back.
  await page.evaluate(() => addEventListener('keydown', ({ key }) => (document.title += key)));
  for (const key of ['Escape', 'F2', 'a']) await page.keyboard.press(key);
  expect(await page.title()).toBe('ServiceEscapeF2a');
  // One that came back as it was left would have lost its connection to the main process.
  await page.goBack();
  expect(await page.title()).not.toBe('Left');
});

test("keeps the browser's own menu, keys, zoom and selection from the window, and leaves texts theirs", async () => {
  // Only keys that nobody has cancelled by the time they reach the window are added to the title.
  await page.evaluate((src) => {
    document.body.append(Object.assign(document.createElement('iframe'), { src }));
    addEventListener('keydown', (event) => {
      if (!event.defaultPrevented) document.title += event.key;
    });
  }, service);
  // `dispatchEvent` returns false when a listener has cancelled the event, so false means that the
  // browser's menu stays away.
  const offersMenu = (element: Element) =>
    element.dispatchEvent(new MouseEvent('contextmenu', { bubbles: true, cancelable: true }));
  const field = page.locator('input[type=email]');
  const passage = page.frameLocator('iframe').locator('p');
  expect(await page.getByRole('heading').first().evaluate(offersMenu)).toBe(false);
  expect(await field.evaluate(offersMenu)).toBe(true);
  expect(await passage.evaluate(offersMenu)).toBe(false);
  // The same paragraph offered no menu before; with text selected in it, it does.
  await passage.selectText();
  expect(await passage.evaluate(offersMenu)).toBe(true);

  const zooms = (element: Element) =>
    element.dispatchEvent(new WheelEvent('wheel', { ctrlKey: true, bubbles: true, cancelable: true }));
  // Turning the wheel with Ctrl held is the browser's zoom, which is cancelled even over a text
  // field.
  for (const place of [field, passage]) expect(await place.evaluate(zooms)).toBe(false);

  await field.fill('someone');
  await field.press('Control+a');
  // Had Ctrl+A not selected the text, the field would now hold more than `x`.
  await field.press('x');
  expect(await field.inputValue()).toBe('x');
  await page.getByRole('heading').first().click();
  // Read only now, since the keys typed in the field may have changed the title as well.
  const title = await page.title();
  for (const keys of ['Control+a', 'F7', 'Alt+ArrowLeft', 'Alt+ArrowRight']) await page.keyboard.press(keys);
  expect(await page.evaluate(() => getSelection()?.toString())).toBe('');
  // Ctrl+A is the page's own to use; the others would reach the browser.
  expect(await page.title()).toBe(`${title}ControlaAltAlt`);
  // Drops the frame and the listener that this test has added.
  await page.reload();
});

test('no website fills the screen by itself from a frame in a page', async () => {
  const answer = await page.evaluate(
    (address) =>
      new Promise((resolve) => {
        // Listens before the frame is added, so that its answer can't be missed.
        window.addEventListener('message', ({ data }) => resolve(data));
        // The frame is allowed the full screen by its attribute, so a refusal doesn't come from
        // the lack of that.
        const frame = Object.assign(document.createElement('iframe'), { src: address, allow: 'fullscreen' });
        document.body.append(frame);
      }),
    `${service}/filling`,
  );
  expect(answer).toBe('refused');
  await page.reload();
});

test('a page that crashes comes back to its place with all that it may do', async () => {
  // The query is the mark by which the page is found again after the crash.
  await page.goto('http://velmora.localhost/login?place=7');
  const session = await page.context().newCDPSession(page);
  // Not awaited, because a page that crashes may never answer; a rejection is expected and
  // dropped.
  session.send('Page.crash').catch(() => undefined);
  await vi.waitFor(() => expect(application.output()).toContain('crashed'));
  // The driver gives a crashed page up; a new one finds what stands in its place.
  const portFile = join(application.dataFolder, 'profile/DevToolsActivePort');
  const browser = await connectBrowser(portFile, () => application.output());
  // The later tests use this variable too, so it has to hold the new page.
  page = browser
    .contexts()[0]
    ?.pages()
    .find((one) => one.url().endsWith('/login?place=7')) as Page;
  await page.getByRole('menubar').waitFor();
  // The server itself gives no leave to read, so readable text shows that the new page has its
  // rights again.
  expect((await ask(service)).text).toContain('Service');
});

test("pages reach the main process again after the browser's network has crashed", async () => {
  // The list of processes belongs to the browser as a whole, so a page's session won't do.
  const session = await page.context().browser()!.newBrowserCDPSession();
  const { processInfo } = await session.send('SystemInfo.getProcessInfo');
  const network = processInfo.find(({ type }) => type.includes('network'));
  process.kill(network!.id, 'SIGKILL');
  await vi.waitFor(() => expect(application.output()).toContain('network has crashed'));
  await page.getByRole('menubar').waitFor();
  expect((await ask(service)).text).toContain('Service');
});

test('a page gets no window of its own: the system opens web addresses, others are dropped', async () => {
  const before = page.context().pages().length;
  // Addresses of the application itself are neither given a window nor handed to the system.
  const ours = ['/loader.html', 'http://book-1.localhost/a.html'];
  // The service's address comes last and the whole file is compared, so an earlier one that was
  // passed on would show. Its `$(x)` has to arrive unchanged.
  for (const address of ['file:///etc/hostname', ...ours, `${service}/help?a=1&b=$(x)`]) {
    await page.evaluate((target) => void window.open(target), address);
  }
  await vi.waitFor(() => expect(readFileSync(opened, 'utf8')).toBe(`${service}/help?a=1&b=$(x)\n`));
  // Polled, as a window that is being closed may still be counted for a moment.
  await vi.waitFor(() => expect(page.context().pages().length).toBe(before));
});

test('a second start ends at once and leaves the first one running', async () => {
  // The same data folder is what makes this a second start of the same application.
  const second = spawn(process.execPath, [PROGRAM], {
    env: { ...process.env, VELMORA_DATA: application.dataFolder },
  });
  // Listens before the output is read, as the process may exit during the reading and the event
  // comes once.
  const ended = once(second, 'exit');
  expect(await text(second.stdout)).toContain('its window is in front now');
  expect(await ended).toEqual([0, null]);
  expect(await page.title()).toBe('Velmora+');
});

test("the menu's keys work from a frame too, and closing the window ends the application", async () => {
  // One of another site, which the browser keeps apart.
  await page.evaluate((src) => {
    document.body.append(Object.assign(document.createElement('iframe'), { src }));
  }, service);
  await page.evaluate(() => {
    document.title = '';
    // Key events in a foreign frame don't bubble into this document. One seen here with the
    // `iframe` as its target has been passed on by the application.
    window.addEventListener('keydown', ({ key, target }) => {
      document.title += `${(target as Element).localName} ${key}`;
    });
  });
  await page.frameLocator('iframe').locator('input').focus();
  // Text fields keep what they may have a use for.
  for (const keys of ['Control+f', 'Escape']) await page.keyboard.press(keys);
  // Ctrl+F was pressed first and has left nothing in the title, neither `Control` nor `f`.
  await expect.poll(() => page.title()).toBe('iframe Escape');
  // The window is gone before the key is up again.
  await page.keyboard.press('Control+w').catch(() => undefined);
  // The exit code is `null` while the process runs; 0 is an orderly end.
  await expect.poll(() => application.process.exitCode).toBe(0);
});

// Each case starts an application of its own, since the shared one has ended by now.
test.each([
  { name: 'the main process', victim: (app: DrivenApplication) => app.process.pid },
  { name: 'the browser', victim: async (app: DrivenApplication) => (await processesOf(app.dataFolder))[0] },
])('killing $name leaves nothing behind', async ({ victim }) => {
  const app = await startDrivenApplication({ service });
  // Waits until the window is there, so that the browser is running when its process is looked up.
  await app.mainPage();
  process.kill((await victim(app)) as number, 'SIGKILL');
  await vi.waitFor(async () => expect(await processesOf(app.dataFolder)).toEqual([]));
  await vi.waitFor(() => expect(isRunning(app.process)).toBe(false));
});
