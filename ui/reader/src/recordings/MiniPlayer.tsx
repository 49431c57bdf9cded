import { eventBus } from '@velmora/framework/bus';
import { mediaComponents } from '@velmora/media/components';
import { lazy, Suspense, useEffect, useEffectEvent, useState } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { leadKeysBack } from './miniPlayerKeys.ts';

type WantedFilm = BusTopics['setMiniPlayerReady'][0];

const Player = lazy(async () => ({
  default: await mediaComponents.VideoPlayerPreviewComponentForMiniPlayer(),
}));

/**
 * The small player in which films of pages go on while the student reads. It comes with the first film that is sent
 * there, and leads to the page of the film, with a way back.
 */
export function MiniPlayer() {
  const { followLink } = useBookSession();
  /** What was sent before the player was there to take it. */
  const [wanted, setWanted] = useState<WantedFilm>();
  const [isThere, setThere] = useState(false);
  useEffect(() => (isThere ? undefined : eventBus.on('setMiniPlayerReady', setWanted)), [isThere]);

  useEffect(leadKeysBack, []);

  const showPage = useEffectEvent((address: string) => void followLink(address));
  useEffect(() => eventBus.on('FILM-AWAITED', (address) => showPage(address)), []);

  if (!wanted) return null;
  return (
    <Suspense>
      <Player />
      {!isThere && <Request film={wanted} onAsked={() => setThere(true)} />}
    </Suspense>
  );
}

/** Sends the film again. */
function Request({ film, onAsked }: { film: WantedFilm; onAsked: () => void }) {
  useEffect(() => {
    eventBus.publish('setMiniPlayerReady', film);
    onAsked();
    // Once: what is sent from now on reaches the player itself.
    // oxlint-disable-next-line react/exhaustive-deps
  }, []);
  return null;
}
