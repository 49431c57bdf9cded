import { useDeferredValue } from 'react';

import { reportAction } from '../analytics/reportAction.ts';
import { useBookSession } from '../book/bookSession.ts';
import { HeaderRow } from '../parts/HeaderRow.tsx';
import { BookTools } from './BookTools.tsx';

interface ReaderHeaderProps {
  /** The reader is reading: the tools fade until they are wanted. */
  isCalm: boolean;
  onLeave: () => void;
}

/** The upper bar of an open book. */
export function ReaderHeader({ isCalm, onLeave }: ReaderHeaderProps) {
  const { book, section } = useBookSession();
  /** The first page is on its way while they are drawn. */
  const hasButtons = useDeferredValue(true, false);
  return (
    <HeaderRow
      title={book.details.title || book.details.title2}
      subtitle={section?.label}
      isCalm={isCalm}
      onLeave={() => {
        reportAction('launchHome');
        onLeave();
      }}
      start={hasButtons && <BookTools part="StartButton" />}
      end={hasButtons && <BookTools part="EndButton" />}
    />
  );
}
