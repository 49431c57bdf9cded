import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';

import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';

import { loadSampleEnvironment } from '../../../../../tests/support/sampleEnvironment.ts';
import { fetchJson } from './fetchJson.ts';
import { parseMediaLink } from './mediaLink.ts';
import { MediaLinkService } from './mediaLinkService.ts';

const PRODUCTION = 'media.velmora.example';
const CERTIFICATION = 'media-cert.velmora.example';

let server: Server;
let origin: string;
let answer: { status?: number; body?: string };
let asked: string[];

beforeAll(async () => {
  server = createServer((request, response) => {
    asked.push(request.url!);
    response.writeHead(answer.status ?? 200).end(answer.body);
  });
  await new Promise<void>((resolve) => {
    server.listen(0, '127.0.0.1', resolve);
  });
  origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  await loadSampleEnvironment(origin);
});

afterAll(() => server.close());

beforeEach(() => {
  asked = [];
  answer = { body: '{}' };
});

/** What the callback is told. */
function told(ask: (callback: (...result: unknown[]) => void) => unknown): Promise<unknown[]> {
  return new Promise((resolve) => {
    ask((...result) => resolve(result));
  });
}

test.each([
  { link: `${PRODUCTION}/assets/ABC`, info: { domain: PRODUCTION, refernceId: 'ABC', stage: false } },
  {
    link: `https://${CERTIFICATION}/assets/_frames.true/ABC?clip=12&x=1`,
    info: { domain: CERTIFICATION, refernceId: 'ABC', clipID: '12', framenav: true, stage: true },
  },
  {
    link: `//${PRODUCTION}/assets/_pmd.true/ABC?mimeType=jpg`,
    info: { domain: PRODUCTION, refernceId: 'ABC', stage: false },
  },
  {
    link: `${PRODUCTION}/assets/ABC?clip=1&myclip`,
    info: { domain: PRODUCTION, refernceId: 'ABC', stage: false },
  },
  { link: `https://${PRODUCTION}:443/assets/ABC`, info: false },
  { link: `https://${PRODUCTION}/assets/ABC/`, info: false },
  { link: `https://${PRODUCTION}/assets/?clip=1`, info: false },
  { link: `https://${PRODUCTION}/other/ABC`, info: false },
  { link: 'https://elsewhere.example/assets/ABC', info: false },
  { link: `https://${PRODUCTION}/assets/A"B`, info: false },
  { link: undefined, info: false },
])('takes apart $link', ({ link, info }) => {
  expect(parseMediaLink(link)).toEqual(info);
});

test('refuses a link to metadata on request', () => {
  const onAnswer = vi.fn();
  const link = `https://${PRODUCTION}/assets/_pmd.true/ABC`;
  expect(MediaLinkService.fetchDataFromTolsk(link, onAnswer, true)).toBe(false);
  expect(onAnswer).not.toHaveBeenCalled();
});

test('tells a long address that is none at once', () => {
  const start = performance.now();
  expect(parseMediaLink(`${'a-'.repeat(5000)}!`)).toBe(false);
  expect(performance.now() - start).toBeLessThan(1000);
});

test.each([
  { name: 'an answer', answers: { body: '{"src":"a.mp4"}' }, result: [false, { src: 'a.mp4' }] },
  { name: 'an empty answer', answers: { body: 'null' }, result: [false, null] },
  { name: 'no JSON', answers: { body: '<html>' }, result: [true, 'parsing failed'] },
  { name: 'a failing server', answers: { status: 500 }, result: [true, 'fetch failed'] },
  { name: 'an unknown medium', answers: { status: 404 }, result: [true, 'fetch failed'] },
])('reports $name', async ({ answers, result }) => {
  answer = answers;
  const address = `https://${PRODUCTION}/assets/_pmd.true/A%20B?player=qor`;
  expect((await told((callback) => fetchJson(address, callback))).slice(0, 2)).toEqual(result);
  expect(asked).toEqual(['/assets/_pmd.true/A%20B?player=qor']);
});

test('reports a server that is not there, and an address that is none', async () => {
  expect(await told((callback) => fetchJson('http://127.0.0.1:1/', callback))).toEqual([
    true,
    'fetch failed',
  ]);
  expect(await told((callback) => fetchJson(undefined, callback))).toEqual([true, 'invalid url undefined']);
});

test('asks the package service by the id as it was meant', async () => {
  const link = `https://${CERTIFICATION}/assets/A%2FB`;
  await told((callback) => MediaLinkService.fetchDataFromGaddoByParsingTolskURL(link, callback));
  expect(asked).toEqual(['/API/PackageExtractor/v1.0/ExtractVideo?format=json&Package=A%2FB']);
});

test('completes an item with what the server knows', async () => {
  answer.body = JSON.stringify({
    title: 'Other',
    src: 'new.mp4',
    resolution: '720p',
    transcript: [{ src: 'other.vtt' }],
    frameRate: 0,
  });
  const transcript = [{ src: 'own.vtt', title: 'English' }];
  const item = { title: 'Cells', src: `https://${PRODUCTION}/assets/_frames.true/ABC?clip=3`, transcript };
  const [result] = await told((callback) => MediaLinkService.adaptDataFromTolsk(item, callback));
  expect(result).toEqual({
    data: { title: 'Cells', src: 'new.mp4', transcript, resolution: '720p' },
    clipID: '3',
    enableFrameNavigation: true,
  });
  expect((result as { data: unknown }).data).toBe(item);
});

test('gives the item back when the look-up fails', async () => {
  answer = { status: 404 };
  const item = { src: 'own.mp4' };
  const result = await told((callback) =>
    MediaLinkService.fetchAndAdaptDataByReferenceId('ABC', callback, item),
  );
  expect(result).toEqual([true, { data: { src: 'own.mp4' } }]);
});
