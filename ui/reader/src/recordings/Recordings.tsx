import { eventManager } from '@velmora/framework/bus';
import { lazy, Suspense, useEffect, useState } from 'react';

import type { Recording } from './RecordingsCard.tsx';

const RecordingsCard = lazy(async () => ({ default: (await import('./RecordingsCard.tsx')).RecordingsCard }));

/** The player for lists of recordings in pages. It comes with the first one that is wanted, and then stays. */
export function Recordings() {
  const [first, setFirst] = useState<Recording>();
  useEffect(() => (first ? undefined : eventManager.on('PLAYLIST-PLAYPAUSE', setFirst)), [first]);
  return (
    first && (
      <Suspense>
        <RecordingsCard />
        <Request item={first} />
      </Suspense>
    )
  );
}

/** Asks again, now that the player is there to hear it. */
function Request({ item }: { item: Recording }) {
  useEffect(() => {
    eventManager.publish('PLAYLIST-PLAYPAUSE', item);
  }, [item]);
  return null;
}
