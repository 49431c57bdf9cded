import Box from '@mui/material/Box';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { signOut } from '@velmora/session';
import { useLayoutEffect, useRef } from 'react';
import { useNavigate } from 'react-router';

import { AccountMenu } from '../header/AccountMenu.tsx';
import { PAGE_COLUMN, PageHeader } from '../header/PageHeader.tsx';
import { findBookCard } from './BookCard.tsx';
import { BookShelf } from './BookShelf.tsx';
import { shelf } from './shelf.ts';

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
