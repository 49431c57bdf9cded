import Box from '@mui/material/Box';
import { noteCourse, toPagePath } from '@velmora/framework/books';
import { getStore } from '@velmora/framework/stores';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { useEffect, useLayoutEffect, useRef } from 'react';
import { useNavigate } from 'react-router';

import { PAGE_COLUMN } from '../header/PageHeader.tsx';
import { ScreenFrame } from '../header/ScreenFrame.tsx';
import { findBookCard } from '../shelf/BookCard.tsx';
import { BookShelf } from '../shelf/BookShelf.tsx';
import { leave } from '../shelf/leave.ts';
import { DashboardFrame } from './DashboardFrame.tsx';

/** Whoever closes a book goes on from its place on the shelf. */
let lastOpened: { userId: string; book: CourseEntry } | undefined;

/** Where the user arrives: a header and below it what to study next, and all books. */
export function HomeScreen() {
  const navigate = useNavigate();
  const main = useRef<HTMLElement>(null);
  const userId = getStore('user')?.id ?? '';

  useLayoutEffect(() => {
    const book = lastOpened?.userId === userId ? lastOpened.book : undefined;
    const card = book && findBookCard(main.current!, book);
    card?.scrollIntoView({ block: 'nearest' });
    (card?.querySelector('button') ?? main.current)?.focus({ preventScroll: true });
  }, [userId]);
  useEffect(() => {
    // The way back from a book that is opened above the shelf leads to the top of the page.
    lastOpened = undefined;
  }, []);

  const openFromShelf = (book: CourseEntry) => {
    lastOpened = { userId, book };
    noteCourse(book);
    void navigate(`/books/${encodeURIComponent(book.id)}`);
  };
  const openFromDashboard = (book: CourseEntry, place?: { pageId: string; fragment: string }) => {
    noteCourse(book);
    const path = place && toPagePath(book.id, place.pageId, place.fragment);
    void navigate(path ?? `/books/${encodeURIComponent(book.id)}`);
  };

  return (
    <ScreenFrame ref={main} onSignOut={() => void leave()}>
      <Box sx={{ ...PAGE_COLUMN, paddingTop: 2, paddingBottom: 5 }}>
        <DashboardFrame onOpen={openFromDashboard}>
          <BookShelf onOpen={openFromShelf} />
        </DashboardFrame>
      </Box>
    </ScreenFrame>
  );
}
