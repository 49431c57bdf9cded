import '@velmora/framework/styles';
import { type MainProcess, installMainProcess } from '@velmora/framework/connection';
import type { PageItem, TocItem } from '@velmora/pipeline/book-details';
import { createMemoryRouter, RouterProvider } from 'react-router';
import { vi } from 'vitest';
import { page } from 'vitest/browser';

import { renderPage } from '../../../../tests/support/renderPage.tsx';
import type { OpenBook } from '../book/openBook.ts';
import { Reader } from './Reader.tsx';

const FOLDER = '/ui/reader/src/screen/testBook/';

/** What the book's folder tells of it: that there is nothing to hear. */
const PACKAGE: Record<string, string> = {
  'META-INF/container.xml': '<container><rootfiles><rootfile full-path="book.opf"/></rootfiles></container>',
  'META-INF/custom.json': '{}',
  'book.opf': '<package><metadata/><manifest/><spine/></package>',
};

installMainProcess({
  request: () => Promise.reject(new Error('Nobody answers the pages of a test.')),
  notify: () => undefined,
  on: () => () => undefined,
  files: {
    facts: async (path: string) => ({ kind: path === FOLDER ? 'folder' : 'file', size: 0 }),
    readBytes: async (path: string) => new TextEncoder().encode(PACKAGE[path.slice(FOLDER.length)]),
  },
} as unknown as MainProcess);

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
    pageKind: 'documents',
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

/** Has somebody read who has no notes yet, in a window of this width. */
export async function becomeNewReader(width = 1300): Promise<void> {
  localStorage.clear();
  localStorage.setItem('tarvikUsers', JSON.stringify({ id: crypto.randomUUID() }));
  await page.viewport(width, 700);
}

/** Opens the reader in a window of a fixed size. */
export async function openReader(book: OpenBook, path = '/books/7') {
  // Notes are synchronised meanwhile, which tells how far it has come.
  vi.spyOn(console, 'info').mockReturnValue();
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
  const shown = frame?.contentDocument;
  if (!shown?.documentElement?.firstElementChild) throw new Error('No page is shown yet.');
  return shown;
}
