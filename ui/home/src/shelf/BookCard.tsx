import Paper from '@mui/material/Paper';
import { isActiveBook } from '@velmora/framework/books';
import type { BookDownload, CourseEntry } from '@velmora/pipeline/downloads';

import type { BookCommands } from './BookActions.tsx';
import { BookSummary } from './BookSummary.tsx';

interface BookCardProps {
  book: CourseEntry;
  download: BookDownload | undefined;
  isOnline: boolean;
  /** The book also stands on a shelf above. */
  isRepeated: boolean;
  commands: BookCommands;
}

export function BookCard({ book, download, isOnline, isRepeated, commands }: BookCardProps) {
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
      <BookSummary
        book={book}
        title={book.title}
        author={book.author}
        cover={book.cover_image_url}
        isFaded={!isActiveBook(book)}
        download={download}
        isOnline={isOnline}
        isRepeated={isRepeated}
        commands={commands}
      />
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
