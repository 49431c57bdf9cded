import type { MediaItem } from '../core/links/mediaItem.ts';

const files = '../../../../sandbox/library/books/waves/media';

/** A film of the sample library. */
export const sampleFilm: MediaItem = {
  title: 'A wave that goes nowhere',
  alt: 'Two thin waves and the thick wave that they add up to',
  src: new URL(`${files}/standing-wave.mp4`, import.meta.url).href,
  srcType: 'video/mp4',
  transcript: [
    { src: new URL(`${files}/standing-wave.vtt`, import.meta.url).href, title: 'English', lang: 'en' },
  ],
};
