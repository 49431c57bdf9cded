import Box from '@mui/material/Box';
import { ErrorBoundary } from '@velmora/framework/page';
import { Suspense } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { BOOK_TOOLS } from './bookTools.table.tsx';

interface BookToolsProps {
  /** Which part of each tool is drawn here. */
  part: 'Tool' | 'StartButton' | 'EndButton' | 'Beside';
  /** Only those that hear the pages from the first one on. */
  isEarly?: boolean;
}

/** One that fails takes neither the book nor the others with it. */
export function BookTools({ part, isEarly = false }: BookToolsProps) {
  const { pageKind } = useBookSession().book;
  return BOOK_TOOLS.map(({ name, pages = pageKind, comesFirst, [part]: Part }) => {
    if (!Part || pages !== pageKind || (isEarly && !comesFirst)) return null;
    return (
      <ErrorBoundary key={name} fallback={null}>
        <Suspense fallback={part === 'EndButton' && BUTTON_ROOM}>
          <Part />
        </Suspense>
      </ErrorBoundary>
    );
  });
}

/** The buttons before a late one keep their places. */
const BUTTON_ROOM = <Box sx={{ width: 40 }} />;
