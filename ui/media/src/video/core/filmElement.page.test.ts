/*
 * Pins down how the host's loading hints, credential flags and track list turn into attributes of
 * the browser's video element.
 */
import { expect, test } from 'vitest';

import { addNativeTracks, readCrossOrigin, readPreload } from './filmElement.ts';

test('loads as early, and with such credentials, as the host says', () => {
  // A missing hint counts like true and gives 'auto'.
  expect([true, false, 'metadata', 'none', undefined].map((hint) => readPreload(hint as never))).toEqual([
    'auto',
    'none',
    'metadata',
    'none',
    'auto',
  ]);
  // An explicit anonymous flag outranks useCredentials, which decides only when that flag is
  // absent.
  expect(readCrossOrigin({ anonymous: false, useCredentials: false })).toBe('use-credentials');
  expect(readCrossOrigin({ useCredentials: false })).toBe('anonymous');
  expect(readCrossOrigin({ useCredentials: true })).toBe('use-credentials');
  expect(readCrossOrigin({})).toBe('use-credentials');
  expect(readCrossOrigin({ useCredentials: true, crossorigin: 'anonymous' })).toBe('anonymous');
  // An unknown crossorigin value is passed over, and the flags decide.
  expect(readCrossOrigin({ anonymous: true, crossorigin: 'sometimes' })).toBe('anonymous');
});

test('names the browser’s own tracks by their place in the list', () => {
  const video = document.createElement('video');
  // The track without a source is skipped but still counts, so the third keeps index 2.
  addNativeTracks(video, [
    { src: 'a.vtt', title: 'A', trackKind: 'descriptions' },
    { src: '', title: 'B' },
    { src: 'c.vtt', title: 'C' },
  ]);
  const tracks = [...video.querySelectorAll('track')];
  expect(tracks.map(({ label, kind }) => [label, kind])).toEqual([
    ['transcript-0', 'captions'],
    ['transcript-2', 'subtitles'],
  ]);
});
