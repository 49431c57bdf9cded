import {
  FRAMES,
  HORIZON,
  LESSON_FILM,
  LESSON_STREAM,
  LONG,
  POND,
  ROPE,
  type SampleFilm,
  STANDING_WAVE,
} from './books/waves/films.ts';
import lesson from './books/waves/lesson/sections.json' with { type: 'json' };
import { writeSections } from './build/mediaMarkup.ts';

/** A film or recording as the media server describes it. "{service}" stands for the service's origin. */
export interface ServedMedium extends Omit<SampleFilm, 'thumbnail'> {
  id: string;
  thumbnail?: { id: string; type: 'image'; src: string };
}

const BOOK = '/library/books/waves/OPS';
const MEDIA = `{service}${BOOK}/media/`;

const track = (file: string, lang: string, title: string) => ({
  src: MEDIA + file,
  title,
  label: title,
  lang,
});

/** One of the textbook's films, whose addresses are relative there. */
function serve(id: string, { thumbnail, ...film }: SampleFilm): ServedMedium {
  const place = <Item extends { src: string }>(item: Item): Item => ({
    ...item,
    src: `{service}${new URL(item.src, `http://service${BOOK}/media/`).pathname}`,
  });
  return {
    ...place(film),
    id,
    thumbnail: thumbnail && { id: '', type: 'image', ...place(thumbnail) },
    transcript: film.transcript?.map(place),
    resolutions: film.resolutions?.map(place),
    audioDescriptions: film.audioDescriptions?.map(place),
  };
}

export const SERVED_MEDIA: ServedMedium[] = [
  serve('standing-wave', STANDING_WAVE),
  serve('lesson-film', LESSON_FILM),
  serve('lesson-stream', LESSON_STREAM),
  serve('pond', POND),
  serve('rope', ROPE),
  serve('frames', FRAMES),
  serve('long', LONG),
  serve('horizon', HORIZON),
  {
    id: 'four-things-to-hear',
    title: 'Four things to hear',
    alt: 'A lesson for the ears',
    src: `${MEDIA}lesson.m4a`,
    srcType: 'audio/mp4',
    thumbnail: { id: '', type: 'image', src: `{service}${BOOK}/images/opener-2.svg` },
    transcript: [track('lesson-en.vtt', 'en', 'English'), track('lesson-es.vtt', 'es', 'Español')],
    resolutions: [{ src: `${MEDIA}lesson.m4a`, label: '32 kbit/s' }],
    resolution: '32 kbit/s',
    chapteringMarkup: writeSections(lesson),
  },
];
