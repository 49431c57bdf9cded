import { eventManager } from '@velmora/framework/bus';
import { lazy, Suspense, useEffect, useState } from 'react';

import type { Recording } from './RecordingsCard.tsx';

const RecordingsCard = lazy(async () => ({ default: (await import('./RecordingsCard.tsx')).RecordingsCard }));
const FailureNotice = lazy(async () => ({ default: (await import('./FailureNotice.tsx')).FailureNotice }));

/**
 * What the players of pages have outside of them: the player for lists of recordings, which comes with the first one
 * that is wanted and then stays, and a word about what can't be played.
 */
export function Recordings() {
  const [first, setFirst] = useState<Recording>();
  const [failures, setFailures] = useState(0);
  useEffect(() => (first ? undefined : eventManager.on('PLAYLIST-PLAYPAUSE', setFirst)), [first]);
  useEffect(() => eventManager.on('MEDIA-FAILED', () => setFailures((count) => count + 1)), []);
  return (
    <>
      {first && (
        <Suspense>
          <RecordingsCard />
          <Request item={first} />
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

/** Asks again, now that the player is there to hear it. */
function Request({ item }: { item: Recording }) {
  useEffect(() => {
    eventManager.publish('PLAYLIST-PLAYPAUSE', item);
  }, [item]);
  return null;
}
