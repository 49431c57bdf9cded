import lesson from './books/waves/lesson/sections.json' with { type: 'json' };
import { writeSections } from './build/mediaMarkup.ts';

/** A film or recording as the media server describes it. "{service}" stands for the service's origin. */
export interface ServedMedium {
  id: string;
  title: string;
  alt: string;
  src: string;
  srcType: string;
  thumbnail: { id: string; type: 'image'; src: string };
  transcript: { src: string; title: string; label: string; lang: string }[];
  resolutions: { src: string; label: string }[];
  resolution: string;
  audioDescriptions?: { src: string; label: string }[];
  chapteringMarkup?: string;
  frameRate?: string;
}

const BOOK = '{service}/library/books/waves/OPS';

const track = (file: string, lang: string, title: string) => ({
  src: `${BOOK}/media/${file}`,
  title,
  label: title,
  lang,
});

export const SERVED_MEDIA: ServedMedium[] = [
  {
    id: 'standing-wave',
    title: 'A wave that goes nowhere',
    alt: 'Two thin waves and the thick wave that they add up to',
    src: `${BOOK}/media/standing-wave.mp4`,
    srcType: 'video/mp4',
    thumbnail: { id: '', type: 'image', src: `${BOOK}/images/standing-poster.svg` },
    transcript: [track('standing-wave.vtt', 'en', 'English')],
    resolutions: [{ src: `${BOOK}/media/standing-wave.mp4`, label: '360p' }],
    resolution: '360p',
    audioDescriptions: [{ src: `${BOOK}/media/standing-wave-described.mp4`, label: 'English' }],
    frameRate: '25',
  },
  {
    id: 'four-things-to-hear',
    title: 'Four things to hear',
    alt: 'A lesson for the ears',
    src: `${BOOK}/media/lesson.m4a`,
    srcType: 'audio/mp4',
    thumbnail: { id: '', type: 'image', src: `${BOOK}/images/opener-2.svg` },
    transcript: [track('lesson-en.vtt', 'en', 'English'), track('lesson-es.vtt', 'es', 'Español')],
    resolutions: [{ src: `${BOOK}/media/lesson.m4a`, label: '32 kbit/s' }],
    resolution: '32 kbit/s',
    chapteringMarkup: writeSections(lesson),
  },
];
