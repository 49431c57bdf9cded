import { type CourseEntry, downloadManager } from '@velmora/pipeline/downloads';
import { type ReactNode, useState } from 'react';
import { flushSync } from 'react-dom';

import type { BookCommands } from './BookActions.tsx';
import { RemoveDialog } from './RemoveDialog.tsx';

/** What can be done with a book, and the dialog that asks before it is removed. */
export function useBookCommands(onOpen: (book: CourseEntry) => void): [BookCommands, ReactNode] {
  const [removing, setRemoving] = useState<{ book?: CourseEntry; isOpen: boolean }>({ isOpen: false });
  const close = () => setRemoving(({ book }) => ({ book, isOpen: false }));

  const commands: BookCommands = {
    open: onOpen,
    download: (book) => downloadManager.download(book),
    cancel: ({ id }) => downloadManager.cancel(id),
    remove: (book) => setRemoving({ book, isOpen: true }),
  };
  const dialog = (
    <RemoveDialog
      {...removing}
      onClose={close}
      onRemove={() => {
        // The focus is back on the book's card before the button that it came from goes.
        flushSync(close);
        if (removing.book) void downloadManager.remove(removing.book.id);
      }}
    />
  );
  return [commands, dialog];
}
