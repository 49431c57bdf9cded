import { expect, test } from 'vitest';

import { nameTracks } from './nameTracks.ts';

test('names tracks by their language where they have no title, and offers none without a name', () => {
  const tracks = [
    { src: 'a.vtt', title: 'With notes', lang: 'en' },
    { src: 'b.vtt', lang: 'zh-Hans' },
    { src: 'c.vtt', lang: 'pt-PT' },
    { src: 'd.vtt', lang: 'pt', label: 'Signs' },
    { src: 'e.vtt' },
    { src: '', title: 'Empty' },
  ];
  expect(nameTracks(tracks, 'caption')?.map(({ title, idkey }) => [title, idkey])).toEqual([
    ['With notes', 'caption-0'],
    ['Chinese (Simplified)', 'caption-1'],
    ['Portuguese', 'caption-2'],
    ['Signs', 'caption-3'],
  ]);
});
