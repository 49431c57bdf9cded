import { eventBus } from '@velmora/framework/bus';
import { createWidgetRegistration } from '@velmora/framework/media';

import { holdInClip } from '../timeline/clip.ts';
import type { Playback, PlaybackMedium, PlaybackOwner } from './playback.ts';

declare global {
  interface BusTopics {
    /** A medium was to be heard and can't be: its file is missing or damaged. */
    'MEDIA-FAILED': [];
  }
}

export function createPlayback(medium: PlaybackMedium, owner: PlaybackOwner): Playback {
  const registration = createWidgetRegistration(() => medium.pause());
  let source: string | undefined;

  const readClip = () => owner.readClip?.() ?? {};
  const goToStart = () => {
    medium.currentTime = readClip().startTime || 0;
  };
  const isClipOver = () => medium.currentTime >= (readClip().endTime || Infinity);

  const tellPause = () => {
    registration.release();
    if (!medium.ended && !isClipOver()) owner.report('Pause');
    owner.onPause?.();
  };
  const tellEnd = () => {
    if (owner.goOn?.()) return;
    owner.report('End');
    registration.release();
    owner.onEnd?.();
  };
  const end = () => {
    medium.pause();
    tellEnd();
  };

  const reactions: Record<string, () => void> = {
    play() {
      if (!owner.playsAlong?.()) registration.claim();
      owner.report('Play');
      owner.onPlay?.();
    },
    playing() {
      const volume = owner.readVolume?.() ?? false;
      if (volume !== false) medium.volume = volume;
    },
    pause() {
      // By now it may play again.
      if (medium.paused) tellPause();
    },
    ended: tellEnd,
    loadedmetadata() {
      if (medium.currentTime < (readClip().startTime || 0)) goToStart();
      owner.onLoaded?.();
    },
    timeupdate() {
      owner.onTimeUpdate?.();
      if (!medium.paused && isClipOver()) end();
    },
    error() {
      const wasPlaying = !medium.paused;
      medium.pause();
      if (owner.onFail) owner.onFail();
      // A source that nobody listens to fails in silence.
      else if (wasPlaying) eventBus.publish('MEDIA-FAILED');
    },
  };

  const play = () => {
    // A medium that has ended begins at 0 by itself, whatever its clip is.
    if (medium.ended || isClipOver() || medium.currentTime < (readClip().startTime || 0)) goToStart();
    // A source that has failed before gets another chance.
    if (medium.error) {
      const time = medium.currentTime;
      medium.load();
      medium.currentTime = time;
    }
    medium.play().catch((error: unknown) => {
      // Paused before it could start.
      if ((error as Error).name === 'AbortError') return;
      console.warn('The medium can’t be played:', error);
      medium.pause();
    });
  };

  return {
    medium,
    connect() {
      const listeners = new AbortController();
      // Before the views' own listeners, which may go on to another source.
      const options = { capture: true, signal: listeners.signal };
      for (const [type, react] of Object.entries(reactions)) medium.addEventListener(type, react, options);
      return () => {
        listeners.abort();
        medium.pause();
        registration.release();
      };
    },
    load(address, isPlayed = false) {
      const isNew = address !== source;
      if (isNew) {
        // The old source takes its "pause" event along.
        if (!isPlayed && !medium.paused) tellPause();
        source = address;
        medium.src = address;
      }
      if (isPlayed) play();
      return isNew;
    },
    play,
    pause: () => medium.pause(),
    seek(time) {
      medium.currentTime = holdInClip(time, medium.duration, readClip());
    },
    setRate(rate) {
      medium.defaultPlaybackRate = rate;
      medium.playbackRate = rate;
    },
    end,
  };
}
