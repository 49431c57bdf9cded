import * as films from '@velmora/sandbox/films';

import type { MediaItem } from '../core/links/mediaItem.ts';

const BOOK = new URL('../../../../sandbox/library/books/waves/films.ts', import.meta.url).href;

const place = <Item extends { src: string }>(item: Item): Item => ({
  ...item,
  src: new URL(`media/${item.src}`, BOOK).href,
});

const toItem = ({ thumbnail, ...film }: films.SampleFilm): MediaItem => ({
  ...place(film),
  // The other pictures are drawn when the textbook is built.
  thumbnail: thumbnail?.src.endsWith('.jpg') ? place(thumbnail) : undefined,
  transcript: film.transcript?.map(place),
  resolutions: film.resolutions?.map(place),
  audioDescriptions: film.audioDescriptions?.map(place),
});

/** The sample textbook's films, for states and tests. */
export const sampleFilms = {
  standingWave: toItem(films.STANDING_WAVE),
  lesson: toItem(films.LESSON_FILM),
  /** With buttons, links and notes on the picture, and a time at which it pauses. */
  lessonWithButtons: toItem({ ...films.LESSON_FILM, chapteringMarkup: films.LESSON_WITH_BUTTONS }),
  /** Questions in words and with shapes, one at the very beginning. */
  lessonWithQuestions: toItem({ ...films.LESSON_FILM, chapteringMarkup: films.LESSON_WITH_QUESTIONS }),
  /** In pieces, with captions, sizes and soundtracks of its own. */
  stream: toItem(films.LESSON_STREAM),
  pond: toItem(films.POND),
  rope: toItem(films.ROPE),
  /** Shows the number of each frame. */
  frames: toItem(films.FRAMES),
  /** More than twelve minutes. */
  long: toItem(films.LONG),
  horizon: toItem(films.HORIZON),
} satisfies Record<string, MediaItem>;
