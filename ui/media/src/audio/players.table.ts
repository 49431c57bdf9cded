import { type ComponentType, lazy } from 'react';

import type { AudioClipperProps } from './clipper/AudioClipper.tsx';
import type { AudioPlayerProps } from './container/audioPlayerProps.ts';
import { createAudioPlayer } from './createAudioPlayer.tsx';
import { AudioPlayer } from './default/AudioPlayer.tsx';
import type { DriskAudioPlayerProps } from './drisk/DriskAudioPlayerView.tsx';
import type { NewAudioPlayerProps } from './newPlayer/NewAudioPlayerView.tsx';
import type { QoltAudioPlayerProps } from './qolt/QoltPlayerView.tsx';

export const ContextualAudioPlayer = createAudioPlayer({
  View: lazy(async () => ({
    default: (await import('./contextual/ContextualAudioView.tsx')).ContextualAudioView,
  })),
});

export const NewAudioPlayer = createAudioPlayer<NewAudioPlayerProps>({
  View: lazy(async () => ({
    default: (await import('./newPlayer/NewAudioPlayerView.tsx')).NewAudioPlayerView,
  })),
  defaults: { type: 'newAudioPlayer' },
});

export const DriskAudioPlayer = createAudioPlayer<DriskAudioPlayerProps>({
  View: lazy(async () => ({
    default: (await import('./drisk/DriskAudioPlayerView.tsx')).DriskAudioPlayerView,
  })),
  defaults: { type: 'driskAudioPlayer' },
});

const AudioClipperPlayer = createAudioPlayer<AudioClipperProps>({
  View: lazy(async () => ({ default: (await import('./clipper/AudioClipper.tsx')).AudioClipper })),
});

const QoltAudioPlayer = createAudioPlayer<QoltAudioPlayerProps>({
  View: lazy(async () => ({ default: (await import('./qolt/QoltPlayerView.tsx')).QoltPlayerView })),
  defaults: { defaultVolumeLevel: 1, keepsSmallVolumes: true, preload: true },
});

/** Players by the type that hosts name; all other types get the default player. */
export const audioPlayers = {
  default: AudioPlayer,
  contextual: ContextualAudioPlayer,
  assessment: ContextualAudioPlayer,
  newAudioPlayer: NewAudioPlayer,
  audioClipper: AudioClipperPlayer,
  driskAudioPlayer: DriskAudioPlayer,
  qoltAudioPlayer: QoltAudioPlayer,
} satisfies Record<string, ComponentType<AudioPlayerProps>>;
