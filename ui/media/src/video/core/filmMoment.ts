import type { GivenAnswer, QuizData } from '../../controls/quiz/quizRecords.ts';
import type { AudioDescription, Rendition } from '../../controls/settings/filmVersions.ts';
import type { FilmParts } from './createFilm.ts';
import { listVersions } from './versionOperations.ts';

/** Less than this is no leap. */
const SAME_TIME = 0.2;

/** All that another player needs to go on with a film where this one is. */
export interface FilmMoment {
  /** In the film's time, whatever its clip is. */
  seconds: number;
  /** Where the clip begins that is played of it. */
  startTime: number;
  isPlaying: boolean;
  rate: number;
  /** Key of the track, or "none". */
  captions: string;
  rendition: Rendition | null;
  /** The described version that plays. */
  description: AudioDescription | null;
  /** What waits at this second is due, such as a question; else the film has passed it. */
  isDue?: boolean;
  /** Asked there: the film waits for its answer. */
  quiz?: QuizData;
  givenAnswer: GivenAnswer | null;
}

export function readMoment({ film }: FilmParts): FilmMoment {
  const { state, operations } = film;
  const isDescribed = operations.isAudioDescSelected();
  return {
    seconds: film.getCurrentTime(),
    startTime: state.startTime ?? 0,
    isPlaying: !film.isPaused(),
    rate: state.currentPlaybackRate,
    captions: isDescribed ? state.showCaptionForAD : state.showCaption,
    rendition: state.currentResolutionSelected,
    description: isDescribed ? state.selectedAudioDescObj : null,
    givenAnswer: state.givenAnswer,
  };
}

export function takeUpMoment({ film, captions }: FilmParts, moment: FilmMoment): void {
  const { seconds, rate, rendition, description } = moment;
  const { operations, state } = film;
  const present = operations.isAudioDescSelected() ? state.selectedAudioDescObj : null;
  if (present?.label !== description?.label) {
    const version = description ?? listVersions(film)[0];
    if (version) operations.handleAudioDescs(version.src, version);
  }
  if (rendition && rendition.label !== film.state.currentResolutionSelected?.label) {
    operations.chooseRendition(rendition);
  }
  // The picture of that moment takes the poster's place.
  film.setState({ notYetPlayed: false });
  if (film.element) film.element.video.preload = 'auto';
  captions.updateClosedCaptions(moment.captions);
  film.setRate(rate);
  if (moment.isDue || Math.abs(film.getCurrentTime() - seconds) > SAME_TIME)
    film.seek(seconds, !moment.isDue);
  film.setState({ givenAnswer: moment.givenAnswer });
  if (moment.quiz) operations.launchQuiz(moment.quiz);
  else if (moment.isPlaying) film.play();
  else film.pause();
}
