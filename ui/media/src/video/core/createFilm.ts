import { createCaptionOperations } from './captionOperations.ts';
import { createCastOperations } from './castOperations.ts';
import { createControlDisplay, createMenuOperations } from './controlOperations.ts';
import { Film, type FilmPlace, type LoadEngine } from './film.ts';
import { FilmCaptions } from './filmCaptions.ts';
import { createMarkupOperations, FilmMarkup } from './filmMarkup.ts';
import { createThumbnails } from './filmThumbnails.ts';
import { createFullViewOperations } from './fullViewOperations.ts';
import { createPlayOperations } from './playOperations.ts';
import { createQuizOperations } from './quizOperations.ts';
import { createTimeOperations } from './timeOperations.ts';
import { createVersionOperations, setUpVersions } from './versionOperations.ts';
import type { VideoPlayerProps } from './videoPlayerProps.ts';
import { createViewOperations } from './viewOperations.ts';

/** A film with all that can be done with it. */
export interface FilmParts {
  film: Film;
  captions: FilmCaptions;
  markup: FilmMarkup;
  cast: ReturnType<typeof createCastOperations>;
  thumbnails: ReturnType<typeof createThumbnails>;
}

export function createFilm(props: VideoPlayerProps, place: FilmPlace, loadEngine?: LoadEngine): FilmParts {
  const film = new Film(props, place, loadEngine);
  const markup = new FilmMarkup(film);
  const captions = new FilmCaptions(film);
  const display = createControlDisplay(film);
  const cast = createCastOperations(film, captions);
  const thumbnails = createThumbnails(film);
  setUpVersions(film);
  film.operations = {
    ...createTimeOperations(film, thumbnails.lookAt),
    ...createPlayOperations(film),
    ...createCaptionOperations(film, captions),
    ...createVersionOperations(film, captions, markup),
    ...createMenuOperations(film, display),
    ...createFullViewOperations(film),
    ...cast,
    ...createMarkupOperations(film, markup),
    ...createQuizOperations(film),
    ...createViewOperations(film, display),
  };
  return { film, captions, markup, cast, thumbnails };
}
