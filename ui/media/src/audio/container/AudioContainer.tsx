import { eventBus } from '@velmora/framework/bus';
import { type ReactNode, useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';

import { type AudioContextValue, AudioProvider } from '../../controls/place/audioContext.ts';
import { useMediaPlace } from '../../controls/place/mediaPlace.ts';
import { type MasterTheme, type MediaTheme, settleThemes } from '../../controls/place/themes.ts';
import { useEventManager } from '../../core/useEventManager.ts';
import { DefaultAudioView } from '../default/DefaultAudioView.tsx';
import { type AudioActions, createActions } from './audioActions.ts';
import { AudioPlayback } from './audioPlayback.ts';
import type { AudioPlayerProps } from './audioPlayerProps.ts';
import { AudioTranscript, type DrawTranscript } from './AudioTranscript.tsx';
import type { PlaybackState } from './playbackState.ts';

declare global {
  interface BusTopics {
    /** Every player that is there plays or pauses, whatever the message names. */
    audio_player_play: [request?: { id?: string }];
  }
}

/** The host's properties as views get them. */
type ContainerProps<Props extends AudioPlayerProps = AudioPlayerProps> = Omit<
  Props,
  'theme' | 'masterTheme'
> & { theme: MediaTheme; masterTheme: MasterTheme };

export type AudioRender<Props extends AudioPlayerProps = AudioPlayerProps> = (
  props: ContainerProps<Props>,
  state: PlaybackState,
  audio: HTMLAudioElement,
  actions: AudioActions,
) => ReactNode;

/** What the views of this library take: all of it in one record, the state before the host's properties. */
export type PlayerViewProps<Props extends AudioPlayerProps = AudioPlayerProps> = Omit<
  ContainerProps<Props>,
  keyof PlaybackState
> &
  PlaybackState &
  AudioActions & { media: HTMLAudioElement };

/** The logic of every audio player. It draws nothing itself but hands all that a view needs to its child. */
export function AudioContainer<Props extends AudioPlayerProps>({
  children,
  ...rest
}: Props & { children?: AudioRender<Props> }) {
  const props = rest as unknown as Props;
  const { page, isShown } = useMediaPlace();
  const analytics = useEventManager();
  const [playback] = useState(
    () => new AudioPlayback(props, { page, dispatch: (event) => analytics.dispatch(event) }),
  );
  const [actions] = useState(() => createActions(playback));
  const state = useSyncExternalStore(playback.subscribe, playback.getState);

  useEffect(() => playback.connect(), [playback]);
  useEffect(() => playback.show(isShown), [playback, isShown]);
  useLayoutEffect(() => playback.receive(props));
  useEffect(() => eventBus.on('audio_player_play', playback.togglePlay), [playback]);

  const themes = settleThemes(props);
  const context: AudioContextValue = {
    playlistTitle: state.playlistTitle,
    playlistDuration: playback.playlistCache[state.url ?? '']?.duration,
    playlistCurrentTime: state.currentTime,
    isMinimized: state.isMinimized,
    ...themes,
  };
  const { startTime, endTime } = state;
  const view = [
    {
      ...props,
      ...themes,
      startTime,
      endTime,
      clipperCallback: playback.handleClipperCallback,
    } as ContainerProps<Props>,
    state,
    playback.audio,
    {
      ...actions,
      currentCaption: state.currentCaption,
      captionLanguage: state.captionLanguage,
      captionOptions: state.captionOptions,
      transcriptOptions: state.transcriptOptions,
      selectedTranscript: state.selectedTranscript,
      showTranscript: state.showTranscript,
      isMiniPlayer: state.isMiniPlayer,
      isFullMiniPlayer: state.isFullMiniPlayer,
      renderTranscript: (draw: DrawTranscript) => <AudioTranscript playback={playback} draw={draw} />,
    },
  ] as const;
  return (
    <AudioProvider value={context}>
      {children ? children(...view) : <DefaultAudioView {...toViewProps(...view)} />}
    </AudioProvider>
  );
}

export function toViewProps<Props extends AudioPlayerProps>(
  ...[props, state, media, actions]: Parameters<AudioRender<Props>>
): PlayerViewProps<Props> {
  return { ...props, ...state, ...actions, media };
}
