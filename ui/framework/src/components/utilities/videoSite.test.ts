/*
 * Checks which addresses yield a video id. An address that begins with two slashes is completed
 * with https before parsing, a relative path cannot be parsed, and another host is refused even
 * with a fitting `v` parameter.
 */
import { expect, test } from 'vitest';

import { youtubeUrl } from './videoSite.ts';

test.each([
  { address: 'https://www.youtube.com/watch?feature=share&v=dQw4w9WgXcQ&t=3', id: 'dQw4w9WgXcQ' },
  { address: 'https://youtu.be/dQw4w9WgXcQ?t=3', id: 'dQw4w9WgXcQ' },
  { address: '//www.youtube-nocookie.com/embed/dQw4w9WgXcQ', id: 'dQw4w9WgXcQ' },
  { address: 'https://media.example.org/watch?v=dQw4w9WgXcQ', id: false },
  { address: 'https://www.youtube.com/', id: false },
  { address: 'videos/a.mp4', id: false },
  { address: '', id: false },
])('finds $id in "$address"', ({ address, id }) => {
  expect(youtubeUrl(address)).toBe(id);
});
