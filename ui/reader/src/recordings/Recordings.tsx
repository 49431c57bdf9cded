import { eventBus } from '@velmora/framework/bus';
import { lazy, Suspense, useEffect, useState } from 'react';

import type { Recording } from './RecordingsCard.tsx';

const RecordingsCard = lazy(async () => ({ default: (await import('./RecordingsCard.tsx')).RecordingsCard }));
const FailureNotice = lazy(async () => ({ default: (await import('./FailureNotice.tsx')).FailureNotice }));

/**
 * What the players of pages have outside of them: the player for lists of recordings, which comes with the first one
 * that is wanted and then stays, and a word about what can't be played.
 */
export function Recordings() {
  /** What was asked for last before the player was there to hear it. */
  const [wanted, setWanted] = useState<Recording>();
  const [isThere, setThere] = useState(false);
  const [failures, setFailures] = useState(0);
  useEffect(() => (isThere ? undefined : eventBus.on('PLAYLIST-PLAYPAUSE', setWanted)), [isThere]);
  useEffect(() => eventBus.on('MEDIA-FAILED', () => setFailures((count) => count + 1)), []);
  return (
    <>
      {wanted && (
        <Suspense>
          <RecordingsCard />
          {!isThere && <Request item={wanted} onAsked={() => setThere(true)} />}
        </Suspense>
      )}
      {failures > 0 && (
        <Suspense>
          <FailureNotice key={failures} />
        </Suspense>
      )}
    </>
  );
}

/** Asks again. */
function Request({ item, onAsked }: { item: Recording; onAsked: () => void }) {
  useEffect(() => {
    eventBus.publish('PLAYLIST-PLAYPAUSE', item);
    onAsked();
    // Once: what is asked for from now on reaches the player itself.
    // oxlint-disable-next-line react/exhaustive-deps
  }, []);
  return null;
}
