import Box from '@mui/material/Box';
import Paper from '@mui/material/Paper';
import Typography from '@mui/material/Typography';
import { isActiveBook } from '@velmora/framework/books';
import type { BookDownload, CourseEntry } from '@velmora/pipeline/downloads';
import { useId } from 'react';

import { BookActions, type BookCommands } from './BookActions.tsx';
import { BookStatus } from './BookStatus.tsx';
import { clampTo } from './clampTo.ts';
import { Cover } from './Cover.tsx';

interface BookCardProps {
  book: CourseEntry;
  download: BookDownload | undefined;
  isOnline: boolean;
  /** The book also stands on a shelf above. */
  isRepeated: boolean;
  commands: BookCommands;
}

export function BookCard({ book, download, isOnline, isRepeated, commands }: BookCardProps) {
  const titleId = useId();
  const isActive = isActiveBook(book);
  const stage = download?.stage ?? 'removed';
  const title = book.title ?? '';

  return (
    <Paper
      component="li"
      // By which reports know that the library shows books.
      className="lumbra-lib-bookCard"
      data-book={nameEntry(book)}
      elevation={1}
      sx={{
        scrollMarginBlock: '2rem',
        // Large libraries are drawn as far as they are seen; a card is as high as its cover.
        contentVisibility: 'auto',
        containIntrinsicBlockSize: 'auto 10.5rem',
        position: 'relative',
        display: 'flex',
        gap: 2.5,
        padding: 2,
        borderRadius: 1.5,
        transition: (theme) => theme.transitions.create('box-shadow'),
        '&:has([data-stretched]):hover': { boxShadow: 6 },
      }}
    >
      <Cover address={book.cover_image_url} title={title} isStored={stage === 'ready'} isFaded={!isActive} />
      <Box sx={{ flex: 1, minWidth: 0, display: 'flex', flexDirection: 'column' }}>
        <Typography id={titleId} variant="h4" component="h3" title={title} sx={clampTo(3)}>
          {title}
        </Typography>
        <Typography variant="body2" color="textSecondary" title={book.author} sx={clampTo(2)}>
          {book.author}
        </Typography>
        <Box
          sx={{
            flex: 1,
            display: 'flex',
            flexDirection: 'column',
            justifyContent: 'flex-end',
            pb: 0.75,
          }}
        >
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
    </Paper>
  );
}

/** The card that shows the book in the same course. */
export function findBookCard(shelf: Element, book: CourseEntry): HTMLElement | null {
  return shelf.querySelector(`[data-book="${CSS.escape(nameEntry(book))}"]`);
}

function nameEntry({ id, course_id = '' }: CourseEntry): string {
  return `${id} ${course_id}`;
}
