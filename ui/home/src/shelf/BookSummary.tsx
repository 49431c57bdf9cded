import Box from '@mui/material/Box';
import Typography from '@mui/material/Typography';
import { isActiveBook } from '@velmora/framework/books';
import type { BookDownload, CourseEntry } from '@velmora/pipeline/downloads';
import { useId } from 'react';

import { BookActions, type BookCommands } from './BookActions.tsx';
import { BookStatus } from './BookStatus.tsx';
import { clampTo } from './clampTo.ts';
import { Cover } from './Cover.tsx';

interface BookSummaryProps {
  book: CourseEntry;
  title?: string;
  author?: string;
  /** Address of its picture. */
  cover: string | undefined;
  isFaded: boolean;
  download: BookDownload | undefined;
  isOnline: boolean;
  /** The book also stands on a shelf above, whose card tells the news. */
  isRepeated: boolean;
  commands: BookCommands;
}

/** A book's cover, and beside it what it is, where it stands and what can be done with it. */
export function BookSummary(props: BookSummaryProps) {
  const { book, title = '', author, cover, isFaded, download, isOnline, isRepeated, commands } = props;
  const titleId = useId();
  const isActive = isActiveBook(book);
  const stage = download?.stage ?? 'removed';
  return (
    <>
      <Cover address={cover} title={title} isStored={stage === 'ready'} isFaded={isFaded} />
      <Box sx={{ flex: 1, minWidth: 0, display: 'flex', flexDirection: 'column' }}>
        <Typography id={titleId} variant="h4" component="h3" title={title} sx={clampTo(3)}>
          {title}
        </Typography>
        <Typography variant="body2" color="textSecondary" title={author} sx={clampTo(2)}>
          {author}
        </Typography>
        <Box sx={{ flex: 1, display: 'flex', flexDirection: 'column', justifyContent: 'flex-end', pb: 0.75 }}>
          <BookStatus
            download={download}
            isActive={isActive}
            endDate={book.product_entitlements?.end_date}
            title={title}
            titleId={titleId}
            isRepeated={isRepeated}
          />
        </Box>
        <BookActions
          book={book}
          stage={stage}
          isActive={isActive}
          isOnline={isOnline}
          titleId={titleId}
          commands={commands}
        />
      </Box>
    </>
  );
}
