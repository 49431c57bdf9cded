import type { SeekReport } from '../../controls/timeline/seekMedium.ts';
import { DeviceDetection } from '../../core/devices/deviceDetection.ts';
import type { AudioPlayback } from './audioPlayback.ts';
import { NO_PENDING_SEEK, type PlaybackState } from './playbackState.ts';

export type SeekCallback = (isFailure: boolean, report: SeekReport) => void;

interface SeekOptions {
  /** A position at or past the end ends the audio. */
  endAtDuration?: boolean;
  playAfter?: boolean;
}

/**
 * Moves the audio to a time, or keeps the seek until the element can take it: Apple's browsers lose a position
 * that is set too early, and without a length the value is per cents of it.
 */
export function seekMediaElement(
  playback: AudioPlayback,
  value: number | string,
  onDone?: SeekCallback,
  { endAtDuration = false, playAfter = false }: SeekOptions = {},
): void {
  const { audio, state } = playback;
  const length = playback.getDuration();
  const time = Number.parseFloat(String(value));
  if (Number.isNaN(time)) return;

  const isPastEnd = time >= length && endAtDuration;
  const end = () => {
    playback.pause();
    playback.onEnd();
  };
  const moveTo = (target: number) => {
    audio.currentTime = target;
    playback.setState({ ...NO_PENDING_SEEK, currentTime: target });
    return true;
  };
  let isMediaElementUpdated = false;

  if (!state.showProgress) {
    if (state.isPlaying && isAppleBrowser() && isPastEnd) end();
    else if (!state.isPlaying && state.pendingCurrentTimeUpdate) {
      isMediaElementUpdated = moveTo(state.currentTimeToBeUpdated);
    } else isMediaElementUpdated = moveTo(time);
    onDone?.(false, { isMediaElementUpdated });
    return;
  }

  if (!length && !endAtDuration && !playAfter) {
    playback.setState({
      ...NO_PENDING_SEEK,
      currentTimePercentageToBeUpdated: time,
      pendingCurrentTimePercentageUpdate: true,
    });
    if (isAppleBrowser()) audio.volume = 0;
  } else if (isAppleBrowser()) {
    audio.volume = 0;
    if (isPastEnd) end();
    playback.setState({
      ...NO_PENDING_SEEK,
      currentTimeToBeUpdated: time,
      pendingCurrentTimeUpdate: true,
      playAfterCurrentTimeUpdate: playAfter,
    });
  } else isMediaElementUpdated = moveTo(time);
  onDone?.(false, { isMediaElementUpdated, currentTimeToBeUpdated: time });
}

/** Applies the seek that waited; its next run gives the volume back that was taken meanwhile. */
export function applyPendingSeek(playback: AudioPlayback): void {
  const { audio, state } = playback;
  const update: Partial<PlaybackState> = { showProgress: false };
  const target = findPendingTime(playback);
  const isReplayed =
    target !== undefined && DeviceDetection.IsIOS() && (state.isPlaying || state.playAfterCurrentTimeUpdate);

  if (target !== undefined) {
    if (DeviceDetection.IsIOS()) playback.pause();
    audio.currentTime = target;
    Object.assign(update, NO_PENDING_SEEK, { currentTime: target, afterPendingCurrentTimeUpdate: true });
  }
  if (state.afterPendingCurrentTimeUpdate) {
    if (audio.volume === 0) audio.volume = playback.getVolumeValue();
    update.afterPendingCurrentTimeUpdate = false;
  }
  playback.setState(update);
  if (isReplayed) playback.play();
}

function findPendingTime(playback: AudioPlayback): number | undefined {
  const { state } = playback;
  if (state.pendingCurrentTimeUpdate) return state.currentTimeToBeUpdated;
  if (!state.pendingCurrentTimePercentageUpdate) return undefined;
  return (state.startTime || 0) + (state.currentTimePercentageToBeUpdated * playback.getDuration()) / 100;
}

function isAppleBrowser(): boolean {
  return DeviceDetection.isSafari() || DeviceDetection.IsIOS() || DeviceDetection.isIpad();
}
