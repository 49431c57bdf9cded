import Alert from '@mui/material/Alert';
import Snackbar from '@mui/material/Snackbar';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { Ribbon } from '../bookmarks/Ribbon.tsx';
import { Scrubber } from '../bookmarks/Scrubber.tsx';
import { DeletionNotice } from '../study/DeletionNotice.tsx';
import { Text } from '../texts/index.ts';
import { bookNotes } from './bookNotes.ts';
import { dismissStoreFailure, storeFailure } from './storeFailure.ts';

/** Keeps the notes of the open book at hand, with what stands around its pages because of them. */
export const BookNotes = observer(function BookNotes() {
  const { bookId } = useBookSession().book.details;
  useEffect(() => bookNotes.open(bookId), [bookId]);
  return (
    <>
      <Ribbon />
      <Scrubber />
      <Snackbar open={storeFailure.isNew} autoHideDuration={8000} onClose={dismissStoreFailure}>
        <Alert severity="error">
          <Text id="noteNotStored" />
        </Alert>
      </Snackbar>
      <DeletionNotice />
    </>
  );
});
