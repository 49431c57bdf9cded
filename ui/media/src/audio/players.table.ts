import type { ComponentType } from 'react';

import type { AudioPlayerProps } from './container/audioPlayerProps.ts';
import { AudioPlayer } from './default/AudioPlayer.tsx';

/** Players by the type that hosts name; all other types get the default player. */
export const audioPlayers: Record<string, ComponentType<AudioPlayerProps>> = {
  default: AudioPlayer,
};
