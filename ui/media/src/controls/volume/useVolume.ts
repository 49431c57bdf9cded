import { useEffectEvent, useLayoutEffect, useState } from 'react';

import { findFirstVolume, settleVolume, toggleVolume } from './volumeRules.ts';
import { VolumeStore } from './volumeStore.ts';

/** What has a volume: a media element, or a player framework's player behind the same names. */
export interface VolumeTarget extends Pick<EventTarget, 'addEventListener' | 'removeEventListener'> {
  volume: number;
}

interface VolumeOptions {
  media: VolumeTarget;
  volumeScope?: string;
  /** Whether a volume near silence stays as it is. */
  keepsSmallValues?: boolean;
  /** Told every new volume; when muting, before the medium has it. */
  onVolumeChange?: (volume: number, previousVolume: number) => void;
  /** Told every volume that the medium is given, also the first one. */
  onVolumeApply?: (volume: number) => void;
}

/** A medium's volume, kept for its scope: players that start take over what was chosen last. */
export function useVolume(options: VolumeOptions) {
  const { media, volumeScope, keepsSmallValues, onVolumeChange, onVolumeApply } = options;
  const [{ volume, lastVolume }, setVolumes] = useState(() => {
    const first = findFirstVolume(VolumeStore.getVolume(volumeScope), media.volume);
    const settled = settleVolume(first, keepsSmallValues);
    return { volume: settled, lastVolume: settled };
  });

  const apply = (value: number) => {
    // A media element is there to be changed.
    // oxlint-disable-next-line react/immutability
    media.volume = value;
    VolumeStore.setVolume(value, volumeScope);
    onVolumeApply?.(value);
  };

  const changeVolume = (wanted: number) => {
    const value = settleVolume(wanted, keepsSmallValues);
    apply(value);
    if (value === volume) return;
    setVolumes({ volume: value, lastVolume: value });
    onVolumeChange?.(value, volume);
  };

  const toggleMute = () => {
    const value = toggleVolume(media.volume, lastVolume);
    onVolumeChange?.(value, media.volume);
    setVolumes({ volume: value, lastVolume: media.volume });
    apply(value);
  };

  const applyFirst = useEffectEvent(() => apply(volume));
  const takeOver = useEffectEvent(() => {
    const stored = VolumeStore.getVolume(volumeScope);
    if (stored !== false && stored !== volume) changeVolume(stored);
  });
  useLayoutEffect(() => {
    applyFirst();
    const follow = () => takeOver();
    media.addEventListener('playing', follow);
    return () => media.removeEventListener('playing', follow);
  }, [media]);

  return { volume, changeVolume, toggleMute };
}
