import { type ComponentType, Suspense } from 'react';

import { withMediaTexts } from '../core/MediaTexts.tsx';
import { AudioContainer, type PlayerViewProps, toViewProps } from './container/AudioContainer.tsx';
import type { AudioPlayerProps } from './container/audioPlayerProps.ts';

/** One kind of audio player: a view over the container, with what it lays below the host's properties. */
export interface AudioPlayerKind<Props extends AudioPlayerProps> {
  View: ComponentType<PlayerViewProps<Props>>;
  defaults?: Partial<Props>;
}

export const AUDIO_BOOK_EVENT = { event: 'audioevent', event_category: 'Audio Book' };

export function createAudioPlayer<Props extends AudioPlayerProps>(kind: AudioPlayerKind<Props>) {
  const { View, defaults } = kind;
  return withMediaTexts(function AudioPlayerOfKind(props: Props) {
    const { analyticsEventData } = props;
    const settings: Props = {
      ...defaults,
      ...props,
      ...(analyticsEventData && { analyticsEventData: { ...AUDIO_BOOK_EVENT, ...analyticsEventData } }),
    };
    return (
      <AudioContainer<Props> {...settings}>
        {(...view) => (
          <Suspense>
            <View {...toViewProps(...view)} />
          </Suspense>
        )}
      </AudioContainer>
    );
  });
}
