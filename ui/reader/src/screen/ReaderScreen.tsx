import Box from '@mui/material/Box';
import CircularProgress from '@mui/material/CircularProgress';
import Typography from '@mui/material/Typography';
import { type StoredBook, downloadManager } from '@velmora/pipeline/downloads';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { useNavigate, useParams } from 'react-router';

import { closeBook, type OpenBook, openBook, storeBookValues } from '../book/openBook.ts';
import { useReadingStyle } from '../book/readingStyle.ts';
import { recentPlaces } from '../book/recentPlaces.ts';
import { HeaderRow } from '../parts/HeaderRow.tsx';
import { useText } from '../texts/index.ts';
import { BrokenBook, MissingBook } from './MissingBook.tsx';
import { Reader } from './Reader.tsx';

/** The reader of one book, under the address "/books/:bookId/*". */
export const ReaderScreen = observer(function ReaderScreen() {
  const { bookId = '' } = useParams();
  const stored = downloadManager.findStored(bookId);
  return stored ? <StoredBookScreen key={bookId} stored={stored} /> : <MissingBook bookId={bookId} />;
});

function StoredBookScreen({ stored }: { stored: StoredBook }) {
  const [book, setBook] = useState<OpenBook | 'broken'>();

  useEffect(() => {
    let isLeft = false;
    openBook(stored).then(
      (opened) => {
        if (isLeft) return;
        storeBookValues(opened);
        recentPlaces.open(opened.details.bookId);
        setBook(opened);
      },
      (error: unknown) => {
        console.error('The book can’t be opened:', error);
        if (!isLeft) setBook('broken');
      },
    );
    return () => {
      isLeft = true;
      closeBook();
    };
  }, [stored]);

  if (book === 'broken') return <BrokenBook entry={stored.entry} />;
  return book ? <Reader book={book} /> : <OpeningBook title={stored.entry.title} />;
}

/** A book that opens sooner needs no word about it. */
const PATIENCE = 1000;

/** What the reader looks like until the book is there, which takes a moment. */
function OpeningBook({ title }: { title?: string }) {
  const navigate = useNavigate();
  const say = useText();
  const [isSlow, setSlow] = useState(false);
  // The colours that the book will have are there from the beginning.
  useReadingStyle();
  useEffect(() => {
    const timer = setTimeout(() => setSlow(true), PATIENCE);
    return () => clearTimeout(timer);
  }, []);
  return (
    <Box component="main" sx={{ height: '100%', bgcolor: 'background.paper' }}>
      <HeaderRow title={title} onLeave={() => void navigate('/home')} />
      {isSlow && (
        <Box sx={{ display: 'grid', placeContent: 'center', justifyItems: 'center', gap: 2, height: '70%' }}>
          <CircularProgress aria-labelledby="opening-book" />
          <Typography id="opening-book" component="output" color="textSecondary">
            {say('opening')}
          </Typography>
        </Box>
      )}
    </Box>
  );
}
