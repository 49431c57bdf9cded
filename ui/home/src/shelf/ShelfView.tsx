import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import Link from '@mui/material/Link';
import Typography from '@mui/material/Typography';
import type { BookDownload, CourseEntry } from '@velmora/pipeline/downloads';
import { ChevronRight } from 'lucide-react';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useId, useState } from 'react';

import { Text } from '../texts/index.ts';
import type { BookCommands } from './BookActions.tsx';
import { BookCard } from './BookCard.tsx';
import { arrangeByCourse, type CourseShelf } from './courseShelves.ts';
import { BookRow, ShelfHeading, Shelves } from './ShelfLayout.tsx';
import { ShelfPlaceholder } from './ShelfPlaceholder.tsx';
import { ShelfSkeleton } from './ShelfSkeleton.tsx';

export interface ShelfViewProps {
  /** Absent as long as no list is known. */
  entries: readonly CourseEntry[] | undefined;
  isLoading: boolean;
  hasFailed: boolean;
  isOnline: boolean;
  findDownload: (id: string) => BookDownload | undefined;
  commands: BookCommands;
  onRefresh: () => void;
}

export const ShelfView = observer(function ShelfView(props: ShelfViewProps) {
  const { entries, isLoading, hasFailed, isOnline, findDownload, commands, onRefresh } = props;
  const retrying = { isBusy: isLoading, onRetry: onRefresh };
  // That there were no books the last time tells nothing of today.
  if (!entries || (entries.length === 0 && (hasFailed || !isOnline))) {
    if (isLoading && isOnline && !hasFailed) return <ShelfSkeleton />;
    return <ShelfPlaceholder kind={isOnline ? 'failed' : 'offline'} {...retrying} />;
  }
  if (entries.length === 0) return <ShelfPlaceholder kind="empty" {...retrying} />;

  const { shelves, archived } = arrangeByCourse(entries);
  const drawn = new Set<string>();
  const draw = (books: readonly CourseEntry[]) =>
    books.map((book) => {
      const isRepeated = drawn.has(book.id);
      drawn.add(book.id);
      return <ObservedCard key={book.id} {...{ book, findDownload, isOnline, isRepeated, commands }} />;
    });
  return (
    <>
      <ShelfHeading>
        <Summary {...props} entries={entries} />
      </ShelfHeading>
      <Shelves>
        {shelves.map(({ id, name, section, books }) => (
          <BookRow
            key={id}
            count={books.length}
            // A shelf that holds everything needs no name.
            heading={(name || shelves.length > 1) && <CourseName name={name} section={section} />}
          >
            {draw(books)}
          </BookRow>
        ))}
      </Shelves>
      {archived.length > 0 && (
        <ArchivedBooks count={archived.length}>
          <BookRow count={3}>{draw(archived)}</BookRow>
        </ArchivedBooks>
      )}
    </>
  );
});

function CourseName({ name, section }: Pick<CourseShelf, 'name' | 'section'>) {
  return (
    <Typography variant="h3" component="h2" noWrap title={name}>
      {name ?? <Text id="shelf.ownBooks" />}
      {section && ' '}
      {section && (
        <Typography component="span" color="textSecondary" sx={{ marginInlineStart: 1, lineHeight: 1 }}>
          {section}
        </Typography>
      )}
    </Typography>
  );
}

/** Draws one book anew when its download moves on, and no other. */
const ObservedCard = observer(function ObservedCard({
  book,
  findDownload,
  ...rest
}: Pick<ShelfViewProps, 'findDownload' | 'isOnline' | 'commands'> & {
  book: CourseEntry;
  isRepeated: boolean;
}) {
  return <BookCard book={book} download={findDownload(book.id)} {...rest} />;
});

/** One line that always stands, so that news of the connection moves nothing. */
const Summary = observer(function Summary({
  entries,
  isLoading,
  hasFailed,
  isOnline,
  findDownload,
  onRefresh,
}: ShelfViewProps & { entries: readonly CourseEntry[] }) {
  const ids = [...new Set(entries.map(({ id }) => id))];
  const stored = ids.filter((id) => findDownload(id)?.stage === 'ready').length;
  if (!isOnline) return <Text id={stored > 0 ? 'shelf.offline' : 'shelf.offlineEmpty'} />;
  if (hasFailed) {
    return (
      <>
        <Text id="shelf.notUpdated" />{' '}
        <Link
          component="button"
          type="button"
          onClick={onRefresh}
          sx={{ font: 'inherit', verticalAlign: 'baseline' }}
        >
          <Text id={isLoading ? 'shelf.loading' : 'shelf.tryAgain'} />
        </Link>
      </>
    );
  }
  return <Text id="shelf.summary" values={{ books: ids.length, stored }} />;
});

function ArchivedBooks({ count, children }: { count: number; children: ReactNode }) {
  const contentId = useId();
  const [isOpen, setOpen] = useState(false);
  return (
    <Box component="section" sx={{ mt: 4 }}>
      <Button
        color="secondary"
        aria-expanded={isOpen}
        aria-controls={contentId}
        onClick={() => setOpen(!isOpen)}
        startIcon={<ChevronRight aria-hidden style={{ rotate: isOpen ? '90deg' : undefined }} />}
        sx={{ marginInlineStart: -1, mb: 1 }}
      >
        <Text id="shelf.archived" values={{ books: count }} />
      </Button>
      <div id={contentId} hidden={!isOpen}>
        {isOpen && <Shelves>{children}</Shelves>}
      </div>
    </Box>
  );
}
