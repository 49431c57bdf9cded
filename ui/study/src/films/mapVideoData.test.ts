import { beforeAll, expect, test } from 'vitest';

import { loadSampleEnvironment } from '../../../../tests/support/sampleEnvironment.ts';
import { mapVideoData } from './mapVideoData.ts';

beforeAll(() => loadSampleEnvironment('http://service.example'));

const FILES = 'http://service.example/assets/_pmd.true/AB12';

test.each([
  {
    type: 'youtube',
    url: 'https://films.example/v/AB12?clip=7',
    film: {
      src: `${FILES}?mimeType=mpeg4&rendition=720`,
      clipId: '7',
      videoId: 'AB12',
      transcript: [{ id: 'Waves-transcript', src: `${FILES}?mimeType=vtt&lang=en`, trackKind: 'subtitles' }],
      thumbnail: { id: 'Waves-image', src: `${FILES}?mimeType=jpg` },
    },
  },
  {
    type: 'video-stream',
    url: '/film.mp4',
    film: {
      src: '/film.mp4',
      thumbnail: { src: '' },
      transcript: [{ src: expect.stringMatching(/courses\/physics\/transcripts\/a1\.vtt$/) as string }],
    },
  },
  { type: 'boclips', url: '/film.mp4', film: { src: '/film.mp4', thumbnail: { type: '', src: '' } } },
])('finds the files of a film of the kind $type', ({ type, url, film }) => {
  const asset = { id: 'a1', type, params: { title: 'Waves', url } };
  expect(mapVideoData(asset, 'stage', 'physics')).toMatchObject({ id: 'a1', title: 'Waves', ...film });
});
