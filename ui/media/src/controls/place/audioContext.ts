import { createContext, useContext } from 'react';

import type { MasterTheme, MediaTheme } from './themes.ts';

/** What small controls learn of the player that they stand in. */
export interface AudioContextValue {
  playlistTitle: string | null;
  /** Length of the current audio as the playlist knows it. */
  playlistDuration?: number;
  /** Seconds. */
  playlistCurrentTime: number;
  isMinimized?: boolean;
  theme: MediaTheme;
  masterTheme: MasterTheme;
}

const AudioContext = createContext<AudioContextValue | undefined>(undefined);

export const AudioProvider = AudioContext.Provider;

export function useAudioContext(): AudioContextValue {
  const value = useContext(AudioContext);
  if (!value) throw new Error('useAudioContext must be used within a AudioProvider');
  return value;
}

/** For controls that also stand outside of players. */
export function useAudioContextIfAny(): Partial<AudioContextValue> {
  return useContext(AudioContext) ?? {};
}
