import '../theme/styles.ts';
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { userEvent } from 'vitest/browser';

import { EventProvider } from '../analytics/EventProvider.tsx';
import { Modal } from './Modal.tsx';
import { Navigation } from './Navigation.tsx';

const PAGES = Array.from({ length: 10 }, (_, place) => ({ id: `p${place}`, title: `Chapter ${place}` }));

const calls: string[] = [];
const onEvent = vi.fn(({ action, contentId }) => calls.push(`event ${action} ${contentId}`));

interface BookProps {
  pages?: typeof PAGES;
  first?: string;
  /** Whether the host shows the page that it is asked for. */
  follows?: boolean;
  isDialogOpen?: boolean;
}

function Book({ pages = PAGES, first = 'p0', follows = true, isDialogOpen = false }: BookProps) {
  const [current, setCurrent] = useState(first);
  return (
    <EventProvider onEvent={onEvent}>
      <div>
        <textarea aria-label="Note" />
        <Navigation
          pagePlayList={pages}
          currentPageId={current}
          onPageRequest={({ id }) => {
            calls.push(`request ${id}`);
            if (follows) setCurrent(id);
          }}
        />
        <Modal modalIsOpen={isDialogOpen} contentLabel="Figure" animate={false}>
          <button type="button">Zoom</button>
        </Modal>
      </div>
    </EventProvider>
  );
}

async function open(properties: BookProps = {}) {
  calls.length = 0;
  onEvent.mockClear();
  return render(<Book {...properties} />);
}

test('moves by mouse, by a key on a link and by the arrow keys, one event for each move', async () => {
  const screen = await open();
  await screen.getByRole('link', { name: 'Next Page: Chapter 1' }).click();
  await userEvent.keyboard('{ArrowRight}{ArrowRight}');
  await screen.getByRole('link', { name: 'Previous Page: Chapter 2' }).click();
  (screen.getByRole('link', { name: 'Next Page: Chapter 3' }).element() as HTMLElement).focus();
  await userEvent.keyboard('{Enter}{Shift>}{Tab}{/Shift}{ArrowLeft}');

  expect(calls).toEqual([
    'request p1',
    'event Next 1',
    'request p2',
    'event Next 2',
    'request p3',
    'event Next 3',
    'request p2',
    'event Prev 2',
    'request p3',
    'event Next 3',
    'request p2',
    'event Prev 2',
  ]);
  expect(onEvent).toHaveBeenLastCalledWith({
    category: 'Navigation',
    action: 'Prev',
    data: { pageRequested: { id: 'p2', title: 'Chapter 2' } },
    contentId: 2,
    componentVersion: '7.2.3-27',
  });
});

test('asks for the same page twice while the host has not followed', async () => {
  await open({ follows: false, first: 'p4' });
  await userEvent.keyboard('{ArrowRight}{ArrowRight}');
  expect(calls).toEqual(['request p5', 'event Next 5', 'request p5', 'event Next 5']);
});

test('leaves the arrow keys to text fields, shortcuts and open dialogs', async () => {
  const screen = await open({ first: 'p4' });
  await screen.getByLabelText('Note').fill('word');
  await userEvent.keyboard('{ArrowLeft}{ArrowRight}');
  (document.activeElement as HTMLElement).blur();
  await userEvent.keyboard('{Alt>}{ArrowLeft}{/Alt}');
  await screen.rerender(<Book first="p4" isDialogOpen />);
  await userEvent.keyboard('{ArrowRight}');
  expect(calls).toEqual([]);

  await screen.rerender(<Book first="p4" />);
  await userEvent.keyboard('{ArrowRight}');
  expect(calls).toEqual(['request p5', 'event Next 5']);
});

test.each([
  { name: 'first page', properties: { first: 'p0' }, links: ['Next Page: Chapter 1'] },
  { name: 'last page', properties: { first: 'p9' }, links: ['Previous Page: Chapter 8'] },
  { name: 'only page', properties: { pages: PAGES.slice(0, 1) }, links: [] },
  { name: 'no pages', properties: { pages: [] }, links: [] },
  { name: 'unknown page', properties: { first: 'elsewhere' }, links: ['Next Page: Chapter 1'] },
])('$name: links $links', async ({ properties, links }) => {
  const screen = await open(properties);
  const found = screen.getByRole('link').elements();
  expect(found.map((link) => link.ariaLabel)).toEqual(links);
  if (links.length > 0) return;
  await userEvent.keyboard('{ArrowRight}{ArrowLeft}');
  expect(calls).toEqual([]);
});
