import Alert from '@mui/material/Alert';
import { refreshNotes } from '@velmora/annotations/sync';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { Ribbon } from '../bookmarks/Ribbon.tsx';
import { Scrubber } from '../bookmarks/Scrubber.tsx';
import { bookNotes } from '../notes/bookNotes.ts';
import { dismissStoreFailure, storeFailure } from '../notes/storeFailure.ts';
import { BottomNotice } from '../parts/BottomNotice.tsx';
import { Text } from '../texts/index.ts';
import { DeletionNotice } from './DeletionNotice.tsx';

/** Keeps the notes of the open book at hand, with what stands around its pages because of them. */
export const BookNotes = observer(function BookNotes() {
  const { bookId } = useBookSession().book.details;
  useEffect(() => {
    const close = bookNotes.open(bookId);
    refreshNotes();
    return close;
  }, [bookId]);
  return (
    <>
      <Ribbon />
      <Scrubber />
      <BottomNotice open={storeFailure.isNew} onClose={dismissStoreFailure}>
        <Alert severity="error">
          <Text id="noteNotStored" />
        </Alert>
      </BottomNotice>
      <DeletionNotice />
    </>
  );
});
