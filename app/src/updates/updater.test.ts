/*
 * Takes one `Updater` through refusal, download and installation, against a local HTTP server that
 * serves both the feed and the package. The steps build on each other: the package fetched midway
 * is the one that is spoilt, restored and installed at the end.
 */
import { createHash, generateKeyPairSync, sign } from 'node:crypto';
import { mkdirSync, mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { buffer } from 'node:stream/consumers';

import { expect, test, vi } from 'vitest';
import { ZipFile } from 'yazl';

import { askDirectly } from '../../../tests/support/askDirectly.ts';
import { Updater } from './updater.ts';

test('installs a newer version that the publisher signed, and no other', async () => {
  const { publicKey, privateKey } = generateKeyPairSync('ed25519');
  const archive = new ZipFile();
  archive.addBuffer(Buffer.from('new'), 'main.mjs');
  archive.end();
  const content = await buffer(archive.outputStream);
  const digest = createHash('sha512').update(content).digest('hex');
  // The server reads these variables at each request, so the test can change what the feed claims
  // between two checks.
  let signed = '2.0.0';
  let size = content.length;
  let sent = 0;
  const server = createServer((request, response) => {
    const signature = sign(null, Buffer.from(`${signed} ${digest}`), privateKey).toString('base64');
    if (request.url === '/feed') {
      response.end(JSON.stringify({ version: '2.0.0', package: '/p.zip', size, signature }));
      return;
    }
    sent += 1;
    response.end(content);
  }).listen(0, '127.0.0.1');
  await vi.waitFor(() => expect(server.listening).toBe(true));

  const folder = mkdtempSync(join(tmpdir(), 'velmora-update-'));
  const programFolder = join(folder, 'program');
  mkdirSync(programFolder);
  writeFileSync(join(programFolder, 'main.mjs'), 'old');
  const onReady = vi.fn();
  const updater = new Updater({
    ask: askDirectly,
    feed: `http://127.0.0.1:${(server.address() as AddressInfo).port}/feed`,
    publicKey: publicKey.export({ type: 'spki', format: 'pem' }).toString(),
    version: '1.10.0',
    workFolder: join(folder, 'update'),
    programFolder,
    onReady,
  });

  // The feed still announces 2.0.0, but the signature is for 1.0.0, so the signed text no longer
  // matches.
  signed = '1.0.0';
  await expect(updater.check()).rejects.toThrow('signature');
  signed = '2.0.0';
  // One byte too few announced: the download breaks off, and no package may remain.
  size -= 1;
  await expect(updater.check()).rejects.toThrow('larger');
  expect(updater.hasPackage()).toBe(false);
  size += 1;
  sent = 0;
  await updater.check();
  await updater.check();
  expect(onReady.mock.calls).toEqual([['2.0.0'], ['2.0.0']]);
  // The second check finds the waiting package valid and reports it without another download.
  expect(sent).toBe(1);
  const waiting = join(folder, 'update/update.zip');
  // The signature is checked again at installation, so a file changed on the disk is refused.
  writeFileSync(waiting, 'another one');
  await expect(updater.install()).rejects.toThrow('signature');
  writeFileSync(waiting, content);
  // Who sees nothing happen chooses it again.
  await Promise.all([updater.install(), updater.install()]);
  // Both calls shared one installation; a second one would have found the package already removed.
  expect(readFileSync(join(programFolder, 'main.mjs'), 'utf8')).toBe('new');
  server.close();
});
