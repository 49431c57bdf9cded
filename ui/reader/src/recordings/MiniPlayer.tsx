import { eventManager } from '@velmora/framework/bus';
import { mediaComponents } from '@velmora/media/components';
import { type KeyboardEvent, lazy, Suspense, useEffect, useEffectEvent, useState } from 'react';

import { createLinkFinder } from '../book/bookLinks.ts';
import { useBookSession } from '../book/bookSession.ts';
import { findShownPage } from '../page/focusPage.ts';

type WantedFilm = BusTopics['setMiniPlayerReady'][0];

const Player = lazy(async () => ({
  default: await mediaComponents.VideoPlayerPreviewComponentForMiniPlayer(),
}));

/**
 * The small player in which films of pages go on while the student reads. It comes with the first film that is sent
 * there, and leads back to the page of the film.
 */
export function MiniPlayer() {
  const { book, goTo } = useBookSession();
  /** What was sent before the player was there to take it. */
  const [wanted, setWanted] = useState<WantedFilm>();
  const [isThere, setThere] = useState(false);
  useEffect(() => (isThere ? undefined : eventManager.on('setMiniPlayerReady', setWanted)), [isThere]);

  const showPage = useEffectEvent((address: string) => {
    const target = createLinkFinder(book)(address);
    if (target.kind === 'page') goTo(target.pageId);
  });
  useEffect(() => eventManager.on('FILM-AWAITED', (address) => showPage(address)), []);

  if (!wanted) return null;
  return (
    <Suspense>
      <div role="presentation" onClickCapture={keepKeys} onKeyDown={leadOut}>
        <Player />
      </div>
      {!isThere && <Request film={wanted} onAsked={() => setThere(true)} />}
    </Suspense>
  );
}

/** The page has the keys again when the player closes under them. */
function keepKeys(): void {
  setTimeout(() => {
    if (document.activeElement === document.body) findShownPage()?.focus();
  });
}

/** Tab goes round in the player; Escape leads back to the page, where the reader goes on. */
function leadOut(event: KeyboardEvent): void {
  if (event.key !== 'Escape' || event.defaultPrevented) return;
  event.preventDefault();
  findShownPage()?.focus();
}

/** Sends the film again. */
function Request({ film, onAsked }: { film: WantedFilm; onAsked: () => void }) {
  useEffect(() => {
    eventManager.publish('setMiniPlayerReady', film);
    onAsked();
    // Once: what is sent from now on reaches the player itself.
    // oxlint-disable-next-line react/exhaustive-deps
  }, []);
  return null;
}
