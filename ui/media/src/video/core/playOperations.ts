import type { Film } from './film.ts';
import type { PlayOperations } from './videoOperations.ts';

export function createPlayOperations(film: Film): PlayOperations {
  /** A receiver plays in place of this film. */
  const isElsewhere = () => film.state.castInProgress;
  const play = () => {
    if (isElsewhere()) film.operations.playOrPauseCastListener();
    else film.play();
  };
  const pause = () => {
    if (isElsewhere()) film.operations.playOrPauseCastListener();
    else film.pause();
  };
  const replay = () => {
    film.seek(film.state.startTime ?? 0);
    play();
  };
  const begin = () => {
    film.invokeEventCallback('playClicked');
    if (film.state.isCompleted) replay();
    else play();
  };

  return {
    handlePlayPauseClicked() {
      const { isPlaying, showProgress, internalConceptCheck, mandatoryToAnswer } = film.state;
      // Such a question is answered first.
      if (internalConceptCheck || mandatoryToAnswer) return;
      if (isPlaying || showProgress) pause();
      else begin();
    },
    handleReplay: replay,
    pauseListener: pause,
    playVideo: play,
    pauseVideo: pause,
    pauseVideoAndNotShowOverlayPlayIcon() {
      film.setState({ frameNavigationInProgress: true });
      pause();
    },
    playListenerForControlBarPlayIcon: begin,
    pauseListenerForControlBarPauseIcon: pause,
    handleReplayForControlBarPlayIcon: replay,
    retry: () => film.retry(),
    updatePlaybackRate(rate) {
      film.setRate(rate);
      film.operations.dispatchEvent('Change Playback Speed', { event_value: rate });
    },
    handleAutoReplayChange: (autoReplay) => film.setState({ autoReplay }),
    onChangeVolume(level) {
      film.operations.setReceiverVolume(level);
      film.props.onChangeVolume?.(level);
    },
  };
}
