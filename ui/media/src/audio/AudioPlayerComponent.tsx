import type { ComponentType } from 'react';

import type { AudioPlayerProps } from './container/audioPlayerProps.ts';
import type { DefaultAudioPlayerProps } from './default/AudioPlayer.tsx';
import { audioPlayers } from './players.table.ts';

/** The one entry by which hosts embed audio: picks the player by type, else by skin. */
export function AudioPlayerComponent(props: DefaultAudioPlayerProps) {
  const name = findPlayer(props);
  const Player: ComponentType<DefaultAudioPlayerProps> = audioPlayers[name];
  return <Player {...props} type={name} />;
}

/** A type that has a player of its own wins over the skin. */
function findPlayer({ type = 'default', skin }: AudioPlayerProps): keyof typeof audioPlayers {
  if (type !== 'default' && Object.hasOwn(audioPlayers, type)) return type as keyof typeof audioPlayers;
  return typeof skin === 'string' && skin.toLowerCase() === 'drisk' ? 'driskAudioPlayer' : 'default';
}
