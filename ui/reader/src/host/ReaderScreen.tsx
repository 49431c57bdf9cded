import type { StoredBook } from '@velmora/pipeline';
import { downloadManager } from '@velmora/pipeline';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { useParams } from 'react-router';

import { BrokenBook, MissingBook } from './MissingBook.tsx';
import { closeBook, type OpenBook, openBook, storeBookValues } from './openBook.ts';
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

  const title = stored.entry.title ?? '';
  useEffect(() => {
    const before = document.title;
    document.title = title || before;
    return () => {
      document.title = before;
    };
  }, [title]);

  if (book === 'broken') return <BrokenBook entry={stored.entry} />;
  return book ? <Reader book={book} /> : null;
}
