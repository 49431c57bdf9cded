import { expect, test, vi } from 'vitest';

import { makeCaptions } from '../../samples/sound.ts';
import { TrackLoader } from './trackLoader.ts';

const toAddress = (text: string) => URL.createObjectURL(new Blob([text]));
const SRT = '1\n00:00:01,000 --> 00:00:02,500\nHello';

test('keeps the tracks that can be read, and tells of those that can’t', async () => {
  const onReady = vi.fn<(isFailure: boolean) => void>();
  const loader = new TrackLoader(
    [
      { idkey: 'srt', title: 'As SRT', label: 'As SRT', src: toAddress(SRT) },
      { idkey: 'nameless', title: '', src: toAddress('WEBVTT') },
      {
        idkey: 'en',
        title: 'English',
        label: 'English',
        src: makeCaptions([{ start: 1, end: 2, text: 'Hi' }]),
      },
    ],
    onReady,
  );
  expect(loader.getByIdKey('en')).toBeNull();
  await vi.waitFor(() => expect(onReady).toHaveBeenCalledTimes(2));
  expect(onReady.mock.calls).toEqual(expect.arrayContaining([[false], [true]]));
  expect(loader.getByIdKey('en')).toEqual([{ identifier: '', start: 1, end: 2, text: 'Hi', styles: '' }]);
  expect(loader.getOriginalByIdKey('en')).toMatch(/^WEBVTT\n/);
  expect([loader.getByIdKey('srt'), ...loader.missing]).toEqual([null, 'srt']);
  expect([loader.getIdKeyByLabel('English'), loader.getIdKeyByLabel('French')]).toEqual(['en', 'none']);
});

test.each([
  { name: 'SRT', text: SRT, found: 'Hello' },
  { name: 'one good cue among faulty ones', text: 'WEBVTT\n\n7\n\n00:01.000 --> 00:02.000\nHi', found: 'Hi' },
  {
    name: 'words that have times',
    text: 'WEBVTT\n\n00:01.000 --> 00:02.000\nA<00:00:01.500><c> string</c>',
    found: 'A<c> string</c>',
  },
  { name: 'a header that runs on', text: 'WEBVTTX\n\n00:01.000 --> 00:02.000\nHi', found: undefined },
  { name: 'no cue', text: 'WEBVTT', found: undefined },
])('reads $name', ({ text, found }) => {
  const track = new TrackLoader([]).parse(text);
  expect(track && [track.parsed[0]?.text, track.original.slice(0, 6)]).toEqual(
    found ? [found, 'WEBVTT'] : false,
  );
});

test('asks for files of other hosts securely, and for the page’s own as they are', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const request = vi.spyOn(globalThis, 'fetch').mockRejectedValue(new Error('offline'));
  const loader = new TrackLoader([]);
  loader.fetch('http://media.example/en.vtt', vi.fn());
  loader.fetch(`${location.origin}/en.vtt`, vi.fn());
  expect(request.mock.calls.map(([address]) => address)).toEqual([
    'https://media.example/en.vtt',
    `${location.origin}/en.vtt`,
  ]);
  await vi.waitFor(() => expect(console.warn).toHaveBeenCalledTimes(2));
});
