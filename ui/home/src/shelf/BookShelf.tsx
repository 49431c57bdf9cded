import { useOnline } from '@velmora/framework/page';
import { type CourseEntry, downloadManager } from '@velmora/pipeline/downloads';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';

import { shelf } from './shelf.ts';
import { ShelfView } from './ShelfView.tsx';
import { useBookCommands } from './useBookCommands.tsx';

/** Nobody tells when a service that failed is back. */
const RETRY_INTERVAL = 60_000;

/** The user's books, with everything that can be done with them. */
export const BookShelf = observer(function BookShelf({ onOpen }: { onOpen: (book: CourseEntry) => void }) {
  const isOnline = useOnline();
  const [commands, removal] = useBookCommands(onOpen);

  useEffect(() => {
    // A book may have been bought in the browser meanwhile.
    const refresh = () => void (shelf.isLoading || shelf.refresh());
    refresh();
    window.addEventListener('online', refresh);
    window.addEventListener('focus', refresh);
    const timer = setInterval(() => shelf.hasFailed && navigator.onLine && refresh(), RETRY_INTERVAL);
    return () => {
      clearInterval(timer);
      window.removeEventListener('online', refresh);
      window.removeEventListener('focus', refresh);
    };
  }, []);

  return (
    <>
      <ShelfView
        entries={shelf.entries}
        isLoading={shelf.isLoading}
        hasFailed={shelf.hasFailed}
        isOnline={isOnline}
        findDownload={(id) => downloadManager.find(id)}
        commands={commands}
        onRefresh={() => void shelf.refresh()}
      />
      {removal}
    </>
  );
});
