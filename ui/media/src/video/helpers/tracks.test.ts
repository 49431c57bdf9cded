import { beforeEach, expect, test, vi } from 'vitest';

import type { CaptionTrack } from '../../core/subtitles/captionTrack.ts';
import { HlsTranscriptParser } from './hlsTranscriptParser.ts';
import { writeWebVtt } from './streamPlaylist.ts';
import { TrackSegregator } from './trackSegregator.ts';

const TRACKS = [
  { src: ' ', title: 'Nothing' },
  { src: 'a.vtt', title: 'English Transcript' },
  { src: 'b.vtt', title: 'English' },
  { src: 'c.vtt', title: '', lang: 'FR-CA' },
  { src: 'd.vtt', title: 'Described', trackKind: 'descriptions' },
];

test('tells transcripts from captions by their name, and those of the described film by their kind', () => {
  const sorted = new TrackSegregator({ enableTranscriptSegregation: true }).processClosedCaptionTracks(
    TRACKS,
  );
  const name = ({ label, idkey }: CaptionTrack) => `${idkey} ${label}`;
  const labels = Object.values({ ...sorted } as Record<string, CaptionTrack[]>).map((tracks) =>
    tracks.map(name),
  );
  expect(labels).toEqual([
    ['transcript-0 English Transcript'],
    ['transcript-1 English', 'transcript-2 French (Canada)'],
    ['transcript-3 Described'],
    ['transcript-3 Described'],
  ]);
});

test('names tracks also where a record has no text for that', () => {
  const odd = [{ title: 5 }, { title: null, lang: 'xx' }, {}].map((track) => ({ ...track, src: 'a.vtt' }));
  const { unparsedTranscriptsForNormal: tracks } = new TrackSegregator({
    enableTranscriptSegregation: true,
  }).processClosedCaptionTracks(odd as unknown as CaptionTrack[]);
  expect(tracks.map(({ label }) => label)).toEqual(['5', 'xx', '']);
});

const PIECES: Record<string, string> = {
  'https://x.example/s/en.m3u8':
    '#EXTM3U\n#EXTINF:9,\none.vtt\n#EXTINF:9,\ndir/two.vtt\n#EXTINF:9,\ngone.vtt\n',
  'https://x.example/s/one.vtt': 'WEBVTT\n\n00:01.000 --> 00:03.000\nA\n\n00:08.000 --> 00:11.000\nB\n',
  'https://x.example/s/dir/two.vtt': 'WEBVTT\n\n00:08.000 --> 00:11.000\nB\n\n00:12.000 --> 00:13.000\nC\n',
};

beforeEach(() => {
  vi.stubGlobal('location', { href: 'https://page.example/' });
  vi.stubGlobal(
    'fetch',
    async (address: string) => new Response(PIECES[address], { status: PIECES[address] ? 200 : 404 }),
  );
  return () => vi.unstubAllGlobals();
});

test('joins the pieces of a stream’s subtitles, which lie beside their playlist', async () => {
  const parser = new HlsTranscriptParser([
    { src: 'https://x.example/s/en.m3u8', title: 'English', idkey: 'en' },
  ]);
  await parser.fetchAndParseAll();
  const cues = parser.getByIdKey('en')!;
  expect(cues.map(({ identifier, text }) => `${identifier} ${text}`)).toEqual(['0.0 A', '0.1 B', '1.1 C']);
  expect(writeWebVtt(cues.slice(2))).toBe('WEBVTT\n\n00:00:12.000 --> 00:00:13.000\nC\n');
});

test('ends also where a track can’t be read, and asks once more', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  const parser = new HlsTranscriptParser([
    { src: 'https://x.example/none.m3u8', title: 'None', idkey: 'no' },
  ]);
  const done = parser.fetchAndParseAll();
  await vi.advanceTimersByTimeAsync(2000);
  await done;
  expect(parser.getByIdKey('no')).toBeUndefined();
  vi.useRealTimers();
});
