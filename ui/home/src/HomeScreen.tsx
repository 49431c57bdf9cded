import Box from '@mui/material/Box';
import { type CourseEntry, signOut } from '@velmora/pipeline';
import { useLayoutEffect, useRef } from 'react';
import { useNavigate } from 'react-router';

import { AccountMenu } from './frame/AccountMenu.tsx';
import { LanguageMenu } from './frame/LanguageMenu.tsx';
import { PAGE_COLUMN, PageHeader } from './frame/PageHeader.tsx';
import { findBookCard } from './shelf/BookCard.tsx';
import { BookShelf } from './shelf/BookShelf.tsx';
import { shelf } from './shelf/shelf.ts';

/** Whoever closes a book goes on from its place on the shelf. */
let lastOpened: CourseEntry | undefined;

/** Where the user arrives: a header and below it one section after the other, the books being the last. */
export function HomeScreen() {
  const navigate = useNavigate();
  const main = useRef<HTMLElement>(null);

  useLayoutEffect(() => {
    const card = lastOpened && findBookCard(main.current!, lastOpened);
    card?.scrollIntoView({ block: 'nearest' });
    (card?.querySelector('button') ?? main.current)?.focus({ preventScroll: true });
  }, []);

  const open = (book: CourseEntry) => {
    lastOpened = book;
    void navigate(`/books/${encodeURIComponent(book.id)}`);
  };
  const leave = () => {
    lastOpened = undefined;
    shelf.close();
    signOut();
  };

  return (
    <Box sx={{ display: 'flex', flexDirection: 'column', height: '100%' }}>
      <PageHeader>
        <LanguageMenu />
        <AccountMenu onSignOut={leave} />
      </PageHeader>
      <Box
        component="main"
        ref={main}
        tabIndex={-1}
        sx={{ flex: 1, overflow: 'auto', scrollbarGutter: 'stable', outline: 'none' }}
      >
        <Box sx={{ ...PAGE_COLUMN, paddingBlock: { xs: 3, lg: 5 } }}>
          <BookShelf onOpen={open} />
        </Box>
      </Box>
    </Box>
  );
}
