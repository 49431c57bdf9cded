import { eventBus } from '@velmora/framework/bus';
import { useEffect, useState } from 'react';

import type { FilmCardProps } from '../card/cardProps.ts';
import { VideoJSPlayerPreviewComponent } from '../streaming/VideoJSPlayerPreviewComponent.tsx';
import type { MiniPlayerProps } from './miniPlayerBus.ts';

/** The mini player of all cards that have none of their own: it stands once in the window, and pages come and go. */
export function VideoPlayerPreviewComponentForMiniPlayer({
  getRef,
  playCbk,
}: Pick<FilmCardProps, 'getRef' | 'playCbk'>) {
  const [card, setCard] = useState<MiniPlayerProps>();
  useEffect(() => eventBus.on('setMiniPlayerReady', setCard), []);
  return (
    <VideoJSPlayerPreviewComponent
      // Another film gets another player, and the last one goes back.
      key={card?.recordAddress}
      {...card}
      decoupleMiniPlayer
      miniPlayerOnly
      enableMiniPlayer
      getRef={getRef}
      playCbk={playCbk}
    />
  );
}
