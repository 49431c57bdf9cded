import type { FilmParts } from './createFilm.ts';
import { hasThumbnails, placeControls } from './createVideoState.ts';
import type { FilmPlace } from './film.ts';
import { chooseSource } from './filmSource.ts';
import { reportOpening } from './reportOperations.ts';
import { takeRenditions } from './versionOperations.ts';
import type { VideoPlayerProps } from './videoPlayerProps.ts';

/** Takes what the host says now. */
export function receiveProps(parts: FilmParts, props: VideoPlayerProps, place: FilmPlace): void {
  const { film } = parts;
  const before = film.props;
  film.place = place;
  film.props = props;
  const changed = (...names: (keyof VideoPlayerProps)[]) =>
    names.some((name) => !Object.is(props[name], before[name]));

  const isOther = changed('url', 'hlsVideoSrc');
  if (!isOther && changed('clipID', 'chapteringMarkup', 'startTime', 'endTime')) {
    parts.markup.prepare();
    film.measure();
    if (changed('clipID', 'startTime', 'endTime')) film.seek(film.state.startTime ?? 0);
  }
  // Of changes that come at once, hosts expect that the first of these alone counts.
  if (isOther) takeFilm(parts);
  else if (changed('forcePause')) {
    if (props.forcePause) film.pause();
  } else if (changed('miniPlayer')) {
    if (props.autoPlay) film.play();
  } else if (changed('fullScreenMode') && props.fullScreenMode !== false && !props.embeddedMode) {
    reportOpening(film, 'Open Video Player');
  }
  if (changed('fullScreenMode') && props.fullScreenMode === false) film.operations.noticeLeftFullView();
  if (changed('enableFrameNavigation', 'frameRate')) film.setState(placeControls(props));
  if (changed('enableChromeCast', 'enableAirPlay')) parts.cast.connectCast();
  if (changed('enableThumbnailInProgressBar', 'enable360VideoSupport')) {
    film.setState({ enableThumbnailInProgressBar: hasThumbnails(props) });
  }
  // The view was drawn from what the host said before. Its handlers are new each time, and never drawn.
  const names = Object.keys({ ...before, ...props }) as (keyof VideoPlayerProps)[];
  if (changed(...names.filter((name) => typeof props[name] !== 'function'))) film.setState({});
}

/** Another film in the same player: nothing of the last one is left. */
function takeFilm({ film, captions, markup, cast, thumbnails }: FilmParts): void {
  const { persistSelectedPlaybackRate, isPlayed, duration = 0, autoPlay } = film.props;
  film.pause();
  cast.endCast();
  thumbnails.stop();
  film.source = chooseSource(film.props);
  film.setState({
    isCompleted: isPlayed ?? false,
    notYetPlayed: !isPlayed,
    notTriggeredPlayYet: true,
    isVideoLoaded: false,
    hasMoved: false,
    isPosterErrored: false,
    duration,
    selectedAudioDesc: 'English',
    selectedAudioDescObj: null,
    toggleADIconState: false,
    audioLanguages: null,
    selectedAudioLanguage: null,
    showSettings: false,
    showSpeed: false,
    showSelections: false,
    openCaptionSettingMenu: false,
    quizMode: 'OFF',
    quizData: null,
    givenAnswer: null,
    isExternalConceptQuizOpen: false,
    isAnimated: false,
    suppressTranscript: false,
    internalConceptCheck: false,
    mandatoryToAnswer: false,
  });
  if (!persistSelectedPlaybackRate) film.setRate(film.props.playbackRate || 1);
  markup.prepare();
  captions.prepare();
  takeRenditions(film);
  film.changeFilm(film.source);
  if (autoPlay) film.play();
}
