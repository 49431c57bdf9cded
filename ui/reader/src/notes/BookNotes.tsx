/*
 * Ties the store of notes to the book that the session has open, and sets bookmark tools, a store
 * failure notice and a deletion notice around the pages.
 */
import Alert from '@mui/material/Alert';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { Ribbon } from '../bookmarks/Ribbon.tsx';
import { Scrubber } from '../bookmarks/Scrubber.tsx';
import { BottomNotice } from '../screen/BottomNotice.tsx';
import { DeletionNotice } from '../study/DeletionNotice.tsx';
import { Text } from '../texts/index.ts';
import { bookNotes } from './bookNotes.ts';
import { dismissStoreFailure, storeFailure } from './storeFailure.ts';

/** Keeps the notes of the open book at hand, with what stands around its pages because of them. */
export const BookNotes = observer(function BookNotes() {
  const { bookId } = useBookSession().book.details;
  // The effect's cleanup is the closing operation that open returns, so the old book's notes and
  // renamed ids are dropped before another book's are read.
  useEffect(() => bookNotes.open(bookId), [bookId]);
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
