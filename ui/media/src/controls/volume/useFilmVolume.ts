import { useEffect, useEffectEvent, useRef } from 'react';

import type { ReportAction } from '../analytics.ts';
import { useVolume, type VolumeTarget } from './useVolume.ts';
import { settleVolume, VOLUME_STEP } from './volumeRules.ts';

const PREFERENCE_KEY = 'qor.video.preference.volume';

/** What a film player and its hosts do with its volume. */
export interface FilmVolumeOperations {
  /** From 0 to 1. */
  getVolume: () => number;
  /** A text counts as the number that it begins with; without one nothing happens. */
  setVolume: (volume: number | string) => void;
  muted: () => boolean;
  mute: () => void;
  unmute: () => void;
  handleVolumeUp: () => void;
  handleVolumeDown: () => void;
}

export interface FilmVolumeOptions {
  media: VolumeTarget & { muted: boolean };
  volumeScope?: string;
  preferenceStore?: { save: (key: string, value: number) => void };
  onAnalyticsDispatchCall: ReportAction;
  invokeEventCallback?: (event: 'volumechanged') => void;
  /** Told every volume that the film is given, also the first one. */
  onChangeVolume?: (volume: number) => void;
  /** Takes the operations when the control comes, and nothing when it goes. */
  getRef?: (operations: FilmVolumeOperations | null) => void;
}

/** A film's volume, which its host keeps as well, and which the player's keys and its host change. */
export function useFilmVolume(options: FilmVolumeOptions) {
  const { media, volumeScope, preferenceStore, onAnalyticsDispatchCall, invokeEventCallback } = options;
  const { onChangeVolume, getRef } = options;
  const report = (value: number, previousVolume: number) => {
    onAnalyticsDispatchCall('Change Volume', { volume: value, previousVolume });
    invokeEventCallback?.('volumechanged');
  };
  const { volume, changeVolume, toggleMute } = useVolume({
    media,
    volumeScope,
    onVolumeChange: report,
    onVolumeApply: (value) => {
      // A media element is there to be changed.
      // oxlint-disable-next-line react/immutability
      media.muted = value === 0;
      preferenceStore?.save(PREFERENCE_KEY, value);
      onChangeVolume?.(value);
    },
  });
  const lastReleased = useRef(volume);

  const change = useEffectEvent((value: number | string) => {
    const wanted = Number.parseFloat(String(value));
    if (!Number.isNaN(wanted)) changeVolume(wanted);
  });
  const step = useEffectEvent((difference: number) => changeVolume(volume + difference));
  const readVolume = useEffectEvent(() => volume);
  const toggle = useEffectEvent((isMuted: boolean) => {
    if ((volume === 0) === isMuted) toggleMute();
  });
  const handOver = useEffectEvent((operations: FilmVolumeOperations | null) => getRef?.(operations));
  useEffect(() => {
    handOver({
      getVolume: () => readVolume(),
      setVolume: (value) => change(value),
      muted: () => readVolume() === 0,
      mute: () => toggle(false),
      unmute: () => toggle(true),
      handleVolumeUp: () => step(VOLUME_STEP),
      handleVolumeDown: () => step(-VOLUME_STEP),
    });
    return () => handOver(null);
  }, []);

  return {
    volume,
    changeVolume,
    toggleMute,
    /** The slider was let go at that volume, which a key has changed in the same moment. */
    reportRelease: (wanted: number) => {
      const released = settleVolume(wanted);
      report(released, lastReleased.current || released);
      lastReleased.current = released;
    },
  };
}
