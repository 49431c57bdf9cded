import type { PageItem, TocItem } from '@velmora/pipeline/book-details';
import '@velmora/framework/styles';
import { createMemoryRouter, RouterProvider } from 'react-router';

import { renderPage } from '../../../../tests/support/renderPage.tsx';
import type { OpenBook } from '../book/openBook.ts';
import { Reader } from './Reader.tsx';

const FOLDER = '/ui/reader/src/screen/testBook/';

/** A book of the pages beside this file, which the test's own server hands out. */
export function makeBook(
  files: string[],
  facts: Partial<Omit<OpenBook, 'details'>> & { details?: Partial<OpenBook['details']> } = {},
): OpenBook {
  const pagePlaylist = files.map((file, index): PageItem => {
    const href = file.includes('.') ? file : `${file}.xhtml`;
    return { id: href, href, uri: FOLDER + href, index, pagenumber: String(index + 1), type: 'page' };
  });
  const children = files.map((file): TocItem => {
    const label = file.replace(/^./, (letter) => letter.toUpperCase());
    return { id: `${file}.xhtml`, href: `${file}.xhtml`, label, children: [] };
  });
  return {
    base: FOLDER,
    folder: FOLDER,
    isRightToLeft: false,
    hasPageImages: false,
    ...facts,
    details: {
      bookId: '7',
      contentType: 'EPUB',
      isDoublePage: true,
      isFixedLayout: false,
      layoutDimensions: {},
      thumbnailUrl: '',
      title: 'A small book',
      pagePlaylist,
      tocData: { children },
      ...facts.details,
    },
  };
}

/** Opens the reader in a window of a fixed size. */
export async function openReader(book: OpenBook, path = '/books/7') {
  localStorage.setItem('bookId', '7');
  if (!localStorage.getItem('tarvikUsers')) localStorage.setItem('tarvikUsers', '{"id":"mira"}');
  const router = createMemoryRouter(
    [
      { path: '/home', element: <p>The shelf</p> },
      { path: '/books/:bookId/*', element: <Reader book={book} /> },
    ],
    { initialEntries: ['/home', path] },
  );
  const screen = await renderPage(
    <div style={{ position: 'fixed', inset: 0 }}>
      <RouterProvider router={router} useTransitions={false} />
    </div>,
  );
  return { screen, router };
}

/** The page that is on the screen. */
export function shownPage(): Document {
  const frame = document.getElementById('contentIframe') as HTMLIFrameElement | null;
  const page = frame?.contentDocument;
  if (!page?.documentElement?.firstElementChild) throw new Error('No page is shown yet.');
  return page;
}
