import Box from '@mui/material/Box';
import { noteCourse, toPagePath } from '@velmora/framework/books';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { sendLastNotes, signOut } from '@velmora/session';
import { useLayoutEffect, useRef } from 'react';
import { useNavigate } from 'react-router';

import { AccountMenu } from '../header/AccountMenu.tsx';
import { PAGE_COLUMN, PageHeader } from '../header/PageHeader.tsx';
import { findBookCard } from '../shelf/BookCard.tsx';
import { BookShelf } from '../shelf/BookShelf.tsx';
import { shelf } from '../shelf/shelf.ts';
import { DashboardFrame } from './DashboardFrame.tsx';

/** Whoever closes a book goes on from its place on the shelf. */
let lastOpened: CourseEntry | undefined;

/** Where the user arrives: a header and below it what to study next, and all books. */
export function HomeScreen() {
  const navigate = useNavigate();
  const main = useRef<HTMLElement>(null);
  const isLeaving = useRef(false);

  useLayoutEffect(() => {
    const card = lastOpened && findBookCard(main.current!, lastOpened);
    card?.scrollIntoView({ block: 'nearest' });
    (card?.querySelector('button') ?? main.current)?.focus({ preventScroll: true });
  }, []);

  const openFromShelf = (book: CourseEntry) => {
    lastOpened = book;
    noteCourse(book);
    void navigate(`/books/${encodeURIComponent(book.id)}`);
  };
  const openFromDashboard = (book: CourseEntry, place?: { pageId: string; fragment: string }) => {
    // Its way back leads to the top of the page.
    lastOpened = undefined;
    noteCourse(book);
    const path = place && toPagePath(book.id, place.pageId, place.fragment);
    void navigate(path ?? `/books/${encodeURIComponent(book.id)}`);
  };
  const leave = async () => {
    if (isLeaving.current) return;
    isLeaving.current = true;
    await sendLastNotes();
    lastOpened = undefined;
    shelf.close();
    signOut();
  };

  return (
    <Box sx={{ display: 'flex', flexDirection: 'column', height: '100%' }}>
      <PageHeader>
        <AccountMenu onSignOut={() => void leave()} />
      </PageHeader>
      <Box
        component="main"
        ref={main}
        tabIndex={-1}
        // Texts for screen readers alone stay in the part that scrolls.
        sx={{
          position: 'relative',
          flex: 1,
          overflow: 'auto',
          scrollbarGutter: 'stable',
          // What the keys reach comes into sight with its ring.
          scrollPaddingBlock: '1rem',
          outline: 'none',
        }}
      >
        <Box sx={{ ...PAGE_COLUMN, paddingTop: 2, paddingBottom: 5 }}>
          <DashboardFrame onOpen={openFromDashboard}>
            <BookShelf onOpen={openFromShelf} />
          </DashboardFrame>
        </Box>
      </Box>
    </Box>
  );
}
