import { type CourseEntry, downloadManager } from '@velmora/pipeline';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';

import { useOnline } from '../frame/useOnline.ts';
import type { BookCommands } from './BookCard.tsx';
import { RemoveDialog } from './RemoveDialog.tsx';
import type { Shelf } from './shelf.ts';
import { ShelfView } from './ShelfView.tsx';

interface BookShelfProps {
  shelf: Shelf;
  onOpen: (book: CourseEntry) => void;
}

export const BookShelf = observer(function BookShelf({ shelf, onOpen }: BookShelfProps) {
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
    const refresh = () => void shelf.refresh();
    window.addEventListener('online', refresh);
    return () => window.removeEventListener('online', refresh);
  }, [shelf]);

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
          close();
          if (removing.book) void downloadManager.remove(removing.book.id);
        }}
      />
    </>
  );
});
