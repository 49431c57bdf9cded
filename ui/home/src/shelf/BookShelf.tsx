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
    // A book may have been bought in the browser meanwhile, which a list that is on its way already may not have.
    const refresh = () => void shelf.refresh();
    const refreshUnlessLoading = () => void (shelf.isLoading || shelf.refresh());
    refreshUnlessLoading();
    window.addEventListener('online', refresh);
    window.addEventListener('focus', refresh);
    const timer = setInterval(
      () => shelf.hasFailed && navigator.onLine && refreshUnlessLoading(),
      RETRY_INTERVAL,
    );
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
