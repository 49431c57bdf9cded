import { useState } from 'react';

import type { StudyAsset } from '../assets/studyAsset.ts';
import type { VantrelsVideoCardProps } from './card/VantrelsVideoCard.tsx';
import type { VideoCallbacks } from './player/VantrelsVideo.tsx';

/**
 * The assets to show, and before them the films in use that are no longer among them: a film lives in its card, and
 * whoever watches it may read on.
 */
export function useFilmsInUse(assets: readonly StudyAsset[]) {
  const [started, setStarted] = useState<StudyAsset>();
  const [windows, setWindows] = useState<readonly StudyAsset[]>([]);
  const inUse = started ? [started, ...windows.filter(({ id }) => id !== started.id)] : windows;
  const listed = new Set(assets.map(({ id }) => id));

  const followFilm = (
    asset: StudyAsset,
    videoCallbacks: VideoCallbacks,
  ): Pick<VantrelsVideoCardProps, 'videoCallbacks' | 'onPopoutStateChange'> => ({
    videoCallbacks: { ...videoCallbacks, onPlayStart: () => setStarted(asset) },
    onPopoutStateChange(isOut) {
      const others = windows.filter(({ id }) => id !== asset.id);
      setWindows(isOut ? [...others, asset] : others);
      if (!isOut && started?.id === asset.id) setStarted(undefined);
    },
  });
  return { shown: [...inUse.filter(({ id }) => !listed.has(id)), ...assets], followFilm };
}
