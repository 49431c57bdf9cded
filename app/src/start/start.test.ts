/*
 * Tests the steps of a start against real files and sockets in temporary folders: language, user
 * agent, configuration, the meeting of two starts and the spare room. Only console output, the
 * environment and the free disk space are replaced. Paths such as `app/settings` are relative, so
 * the tests must run from the folder that holds `app`.
 */
import { copyFileSync, mkdirSync, mkdtempSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { expect, onTestFinished, test, vi } from 'vitest';

import { mainPagePolicy } from '../requests/scriptPolicy.ts';
import { readAppConfig, readProduct } from '../settings/appConfig.ts';
import { getLanguage, readLanguage, storeLanguage } from '../settings/language.ts';
import { MainValues } from '../settings/mainValues.ts';
import { readSettings } from '../settings/settings.ts';
import { claimSingleInstance } from './singleInstance.ts';
import { keepSpareRoom } from './spareRoom.ts';
import { setCustomUserAgent } from './userAgent.ts';

/**
 * Each call makes a new folder, so no test sees another's locale file, socket or room.
 */
const folder = () => mkdtempSync(join(tmpdir(), 'velmora-start-'));

// The region can decide: `es-la` has a menu of its own, while `es` and `es-mx` get English.
// `constructor` is a name that every plain object inherits, so a careless lookup in a table would
// find a function instead of falling back to `en`.
test.each([
  ['en-us', 'en'],
  ['fr-ca', 'fr'],
  ['es-la', 'es'],
  ['es', 'en'],
  ['es-mx', 'en'],
  ['tr-tr', 'tr'],
  ['constructor', 'en'],
])('the locale %s has the menu language %s', (locale, language) => {
  expect(getLanguage(locale)).toBe(language);
});

test('keeps the chosen language in the locale file, English without one', () => {
  const values = new MainValues();
  const base = folder();
  values.set('USER_DATA_BASE_PATH', base);
  expect(readLanguage(values)).toBe('en');
  storeLanguage('de-de', values);
  // The file holds the menu language `de`, not the locale `de-de` that was passed in.
  expect(readFileSync(join(base, 'locale'), 'utf8')).toBe('de');
  expect(readLanguage(values)).toBe('de');
});

test('names the product in place of the shell, and in no other user agent', () => {
  const product = { name: 'Velmora', version: '7.1' };
  // Just the one word after the bracket gives way, here `shell/1.0`; the Chrome and Safari parts
  // stay. The second case lacks the bracket and comes back unchanged.
  expect(setCustomUserAgent('X (KHTML, like Gecko) shell/1.0 Chrome/156.0 Safari/1', product)).toBe(
    'X (KHTML, like Gecko) Velmora/7.1 Chrome/156.0 Safari/1',
  );
  expect(setCustomUserAgent('Other/1.0', product)).toBe('Other/1.0');
});

test('a configuration that can no longer be read leaves the values as they were', () => {
  const values = new MainValues();
  const pages = folder();
  writeFileSync(join(pages, 'appConfig.json'), '{"APP_ENV": "qa", "APPLICATION": "corvane"}');
  readAppConfig(pages, values);
  // Cut off in the middle, so it is no valid JSON. The second read must log this and keep `qa` and
  // `corvane` from the first.
  writeFileSync(join(pages, 'appConfig.json'), '{"APP_ENV": ');
  const log = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  readAppConfig(pages, values);
  expect(log).toHaveBeenCalledWith('local file read error');
  expect(values.get('USER_DATA_ENV_CONFIG')).toBe('qa');
  expect(values.get('USER_DATA_CURRENT_APP')).toBe('corvane');
  log.mockRestore();
});

test.each([
  { file: 'appConfig', text: '{"APPLICATION": "kestro"}', message: 'The setting APP_ENV is missing in ' },
  { file: 'host', text: '{"webDomain": "a.example"}', message: 'The setting webAddress is missing in ' },
  {
    file: 'environment',
    text: '{"base": {"QUILLON": {}}}',
    message: 'The setting base.QUILLON.STREAM_BASE_URL is missing in ',
  },
  { file: 'framework', text: '{"base": ', message: 'can’t be read: ' },
])('says what is wrong with the settings in $file', ({ file, text, message }) => {
  const place = folder();
  // The three settings files start out sound and then one file is overwritten, so the error can
  // only come from that one.
  for (const name of ['host', 'framework', 'environment']) {
    copyFileSync(`app/settings/${name}.json`, join(place, `${name}.json`));
  }
  writeFileSync(join(place, `${file}.json`), text);
  const start = () => {
    readAppConfig(place, new MainValues());
    readSettings(place);
  };
  // Keeps the output quiet: in the rows other than `appConfig` the folder has no appConfig.json,
  // and the start must still get as far as `readSettings`.
  const log = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  // The start runs twice with the same failure, once to check the reason and once to check that
  // the message gives the file's whole path.
  expect(start).toThrow(message);
  expect(start).toThrow(join(place, `${file}.json`));
  log.mockRestore();
});

test('names the setting when it holds no product, or no address', () => {
  vi.stubEnv('VELMORA_APPLICATION', 'something');
  // Registered at once, so that the variable is restored even when an expectation below fails.
  onTestFinished(() => void vi.unstubAllEnvs());
  const start = () => readAppConfig('app/pages/public', new MainValues());
  expect(start).toThrow('VELMORA_APPLICATION is neither kestro nor corvane: something');
  const { environment, ...settings } = readSettings('app/settings');
  // Only `qa` is replaced, by an address without scheme or host, which can't be used as it stands.
  const withPlayer = { ...settings, environment: { ...environment, qa: { PLAYER_URL: 'player.js' } } };
  expect(() => mainPagePolicy(withPlayer, '')).toThrow('PLAYER_URL holds no usable address: player.js');
});

test('a product without a version in the environment file takes that of the application', () => {
  const pages = folder();
  writeFileSync(join(pages, 'envConfig'), 'PRODUCT_NAME=Velmora Reader\n');
  expect(readProduct(pages, { name: 'app', version: '1.0.0' })).toEqual({
    name: 'Velmora Reader',
    version: '1.0.0',
  });
});

test('a second start reaches the first and ends, however long the way to the data', async () => {
  // The folder's name alone has 160 characters, more than a Unix socket's whole path may have. It
  // works because `within` changes into the folder and uses the short name `meeting`.
  const base = join(folder(), 'long'.repeat(40));
  mkdirSync(base);
  const calls = vi.fn(() => true);
  expect(await claimSingleInstance(base, calls)).toBe(true);
  expect(await claimSingleInstance(base, () => true)).toBe(false);
  await vi.waitFor(() => expect(calls).toHaveBeenCalledOnce());
});

test('a start that meets one about to end waits until it has gone', async () => {
  const base = folder();
  // `pop` takes from the end: the first two knocks hear the farewell, the third hears nothing, and
  // the server closes with it. The claim then finds nobody at the place and takes it.
  const answers = ['', 'velmora-reader is about to go', 'velmora-reader is about to go'];
  const leaving = createServer((visitor) => {
    visitor.end(answers.pop() ?? '');
    if (answers.length === 0) leaving.close();
  }).listen(join(base, 'meeting'));
  await vi.waitFor(() => expect(leaving.listening).toBe(true));
  expect(await claimSingleInstance(base, () => true)).toBe(true);
});

test('says so when another program holds the place where the starts meet', async () => {
  const base = folder();
  // `hello` is neither greeting nor farewell, so the claim must fail instead of waiting or
  // clearing the socket away.
  const other = createServer((visitor) => visitor.end('hello')).listen(join(base, 'meeting'));
  await vi.waitFor(() => expect(other.listening).toBe(true));
  await expect(claimSingleInstance(base, () => true)).rejects.toThrow('Another program');
  other.close();
});

test('room for some starts is set aside while the disk has it, and given back to one after the other', () => {
  const base = folder();
  // Room is written above 16 MiB of free space and given back below 1 MiB. So 1e9 writes 8 MiB,
  // 1.5e6 lies between the bounds and changes nothing, each 0 takes one off, and the last 1e9
  // fills 6 up to 8 again.
  const sizes = [1e9, 1.5e6, 0, 0, 1e9].map((free) => {
    keepSpareRoom(base, () => free);
    return statSync(join(base, 'room')).size / 1024 / 1024;
  });
  expect(sizes).toEqual([8, 8, 7, 6, 8]);
});
