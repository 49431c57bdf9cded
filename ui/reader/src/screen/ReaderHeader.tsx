import Button from '@mui/material/Button';
import type { PageItem } from '@velmora/pipeline/book-details';
import { TableOfContents } from 'lucide-react';

import { Text } from '../texts/index.ts';
import { GoToPage } from './GoToPage.tsx';
import { HeaderRow } from './HeaderRow.tsx';
import { isFixedBook, type OpenBook } from './openBook.ts';
import { ViewMenu } from './ViewMenu.tsx';
import type { ViewSettings } from './viewSettings.ts';

interface ReaderHeaderProps {
  book: OpenBook;
  /** The reader is reading: the tools fade until they are wanted. */
  isCalm: boolean;
  chapter: string;
  /** The page's number in the book. */
  position: string;
  settings: ViewSettings;
  onSettings: (settings: ViewSettings) => void;
  onContents: () => void;
  onPage: (page: PageItem) => void;
  onLeave: () => void;
}

export function ReaderHeader(props: ReaderHeaderProps) {
  const { book, isCalm, chapter, position, settings } = props;
  return (
    <HeaderRow
      title={book.details.title || book.details.title2}
      subtitle={chapter}
      isCalm={isCalm}
      onLeave={props.onLeave}
      start={
        <Button color="secondary" startIcon={<TableOfContents />} onClick={props.onContents}>
          <Text id="contents" />
        </Button>
      }
      end={
        <>
          <GoToPage pages={book.details.pagePlaylist} onChoose={props.onPage}>
            {position}
          </GoToPage>
          <ViewMenu {...settings} isFixed={isFixedBook(book)} onChange={props.onSettings} />
        </>
      }
    />
  );
}
