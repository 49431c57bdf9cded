import { type CourseEntry, downloadManager } from '@velmora/pipeline/downloads';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { flushSync } from 'react-dom';

import { useOnline } from '../header/useOnline.ts';
import type { BookCommands } from './BookActions.tsx';
import { RemoveDialog } from './RemoveDialog.tsx';
import { shelf } from './shelf.ts';
import { ShelfView } from './ShelfView.tsx';

/** Nobody tells when a service that failed is back. */
const RETRY_INTERVAL = 60_000;

/** The user's books, with everything that can be done with them. */
export const BookShelf = observer(function BookShelf({ onOpen }: { onOpen: (book: CourseEntry) => void }) {
  const isOnline = useOnline();
  const [removing, setRemoving] = useState<{ book?: CourseEntry; isOpen: boolean }>({ isOpen: false });
  const close = () => setRemoving(({ book }) => ({ book, isOpen: false }));

  const commands: BookCommands = {
    open: onOpen,
    download: (book) => downloadManager.download(book),
    cancel: ({ id }) => downloadManager.cancel(id),
    remove: (book) => setRemoving({ book, isOpen: true }),
  };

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
      <RemoveDialog
        {...removing}
        onClose={close}
        onRemove={() => {
          // The focus is back on the book's card before the button that it came from goes.
          flushSync(close);
          if (removing.book) void downloadManager.remove(removing.book.id);
        }}
      />
    </>
  );
});
