import type { ComponentType } from 'react';

import { withMediaTexts } from '../core/MediaTexts.tsx';
import type { AudioPlayerProps } from './container/audioPlayerProps.ts';
import { audioPlayers } from './players.table.ts';

/** The one entry by which hosts embed audio: picks the player by type, else by skin. */
export const AudioPlayerComponent = withMediaTexts(function AudioPlayerComponent(props: AudioPlayerProps) {
  const { type } = props;
  const name = type && Object.hasOwn(audioPlayers, type) ? (type as keyof typeof audioPlayers) : 'default';
  const Player: ComponentType<AudioPlayerProps> = audioPlayers[name];
  return <Player {...props} type={name} />;
});
