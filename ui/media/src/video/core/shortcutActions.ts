import { PlaybackRateOptions } from '../helpers/playbackRateOptions.ts';
import type { Film } from './film.ts';
import type { Shortcut } from './shortcuts.ts';

const VOLUME_STEP = 0.05;
const rates = new PlaybackRateOptions();

/** What the player's keys do. What nobody sees is said. */
export function createShortcutActions(film: Film): Record<Shortcut, () => void> {
  const { operations } = film;
  const say = (rewindForwordState: string) => film.setState({ rewindForwordState });

  const changeRate = (direction: 'Next' | 'Prev') => () => {
    const { currentPlaybackRate: rate } = film.state;
    const next =
      direction === 'Next'
        ? rates.getNextPlaybackRate(rate, film.props)
        : rates.getPrevPlaybackRate(rate, film.props);
    operations.updatePlaybackRate(next);
    say(`${film.place.text('PlaybackSpeed')} ${rates.getPresentableOptionName(next, '1x')}`);
  };
  const changeVolume = (step: number) => () => {
    const { volumeControl } = film.elements;
    const volume = volumeControl?.getVolume() ?? film.element?.video.volume;
    if (typeof volume !== 'number') return;
    const volumeValue = Math.round(Math.min(Math.max(volume + step, 0), 1) * 100);
    volumeControl?.setVolume(volume + step);
    const id =
      step > 0
        ? 'HotKeyMessageForScreenReaderVolumeIncreased'
        : 'HotKeyMessageForScreenReaderVolumeDecreased';
    say(film.place.text(id, { volumeValue }));
  };
  return {
    rewind: () => operations.playRewind(),
    forward: () => operations.playForward(),
    playOrPause: () => operations.handlePlayPauseClicked(),
    faster: changeRate('Next'),
    slower: changeRate('Prev'),
    mute() {
      const { volumeControl } = film.elements;
      const isLoud = film.element?.video.volume !== 0 && !film.element?.video.muted;
      if (isLoud) volumeControl?.mute();
      else volumeControl?.unmute();
      say(film.place.text(isLoud ? 'Muted' : 'Unmuted'));
    },
    louder: changeVolume(VOLUME_STEP),
    quieter: changeVolume(-VOLUME_STEP),
    captions: () => operations.handleToggleClosedCaption(),
    miniPlayer() {
      if (film.props.isMiniPlayerOpen) operations.exitMiniPlayer();
      else operations.launchMiniPlayer();
    },
    fullView: () => operations.onFullScreen(),
    previousSection() {
      const last = film.sectionHandler && film.sectionHandler.getPrevSectionTimestamp(film.getCurrentTime);
      if (last !== false) operations.jumpTo(last);
    },
    nextSection() {
      const next = film.sectionHandler && film.sectionHandler.getNextSectionTimestamp(film.getCurrentTime);
      if (next !== false) operations.jumpTo(next);
    },
  };
}
