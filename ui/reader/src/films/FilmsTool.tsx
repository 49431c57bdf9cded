import { useOnline } from '@velmora/framework/page';
import { observer } from 'mobx-react-lite';
import { Suspense, useEffect } from 'react';
import { createPortal } from 'react-dom';

import { useBookSession } from '../book/bookSession.ts';
import { ChapterFilms } from './ChapterFilms.tsx';
import { askForAccess, findStudyBook } from './studyBook.ts';
import { studyFilms } from './studyFilms.ts';

/** Finds out whether there are films for the open book, and keeps those that play while the book is read on. */
export const FilmsTool = observer(function FilmsTool() {
  const { bookId } = useBookSession().book.details;
  const isOnline = useOnline();
  const { product_id: productId, channel_id: channelId } = findStudyBook(bookId) ?? {};
  useEffect(() => {
    if (isOnline) void askForAccess(bookId);
  }, [bookId, isOnline]);
  useEffect(() => studyFilms.offer(productId, channelId ?? undefined), [productId, channelId]);
  useEffect(() => () => studyFilms.leave(), []);
  if (!studyFilms.isInUse || !studyFilms.productId) return null;
  return createPortal(
    <Suspense>
      <ChapterFilms productId={studyFilms.productId} channelId={studyFilms.channelId} />
    </Suspense>,
    studyFilms.place,
  );
});
