import type { BookRecord } from '@velmora/assignments/insights';
import { isActiveBook, noteCourse } from '@velmora/framework/books';
import { useOnline } from '@velmora/framework/page';
import { type CourseEntry, downloadManager, downloadTexts } from '@velmora/pipeline/downloads';
import { useNavigate } from 'react-router';

import { useCover } from '../../shelf/useCover.ts';
import { useText } from './texts/index.ts';

/** The book of a class with its download. To be called by an observer. */
export function useClassBook(entry: CourseEntry) {
  const say = useText();
  const sayFailure = downloadTexts.useText();
  const navigate = useNavigate();
  const isOnline = useOnline();
  const { picture } = useCover(entry.cover_image_url);
  const { stage = 'removed', percent, failure = 'unavailable' } = downloadManager.find(entry.id) ?? {};
  const isStored = stage === 'ready';
  const canDownload = !isStored && isActiveBook(entry) && (isOnline || stage !== 'removed');
  const isWaiting = stage === 'waiting' || stage === 'downloading';
  const open = () => {
    noteCourse(entry);
    void navigate(`/books/${encodeURIComponent(entry.id)}`);
  };

  const book: BookRecord = {
    title: entry.book_title,
    author: entry.author,
    coverImage: picture,
    titleInfo: {
      // Without a number the book would look as if nobody had asked for it.
      progress: isWaiting ? Math.max(1, Math.round(percent ?? 1)) : 0,
      status: stage === 'extracting' ? 'EXTRACTING' : undefined,
      onCancelClick: () => downloadManager.cancel(entry.id),
      // While the book is unpacked this does nothing.
      onBookClick: () => downloadManager.download(entry),
    },
    actions: isStored ? [{ type: 'button', text: say('openBook'), callback: open }] : [],
  };
  return {
    book,
    canDownload,
    failure: stage === 'failed' ? sayFailure(failure) : undefined,
    /** Leads to the reader, which gets the book where it isn't here. */
    open,
  };
}
