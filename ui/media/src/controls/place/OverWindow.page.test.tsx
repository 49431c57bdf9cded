import Dialog from '@mui/material/Dialog';
import { FrameRoot } from '@velmora/framework/theme';
import { useState } from 'react';
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../../tests/support/renderPage.tsx';
import { MediaPlaceProvider } from './mediaPlace.ts';
import { OverWindow } from './OverWindow.tsx';

function Card() {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <button type="button">Before</button>
      <button type="button" onClick={() => setOpen(true)}>
        Open
      </button>
      {isOpen && (
        <OverWindow onLeave={() => setOpen(false)}>
          <Dialog open onClose={() => setOpen(false)}>
            <button type="button">Next</button>
          </Dialog>
        </OverWindow>
      )}
    </>
  );
}

test('covers the window from within a frame, in its styles, and gives the keys back to the card', async () => {
  const frame = document.createElement('iframe');
  frame.title = 'Page';
  document.body.append(frame);
  const book = frame.contentDocument!;
  await renderPage(
    <FrameRoot place={book.body}>
      <MediaPlaceProvider value={{ page: book, isShown: true }}>
        <Card />
      </MediaPlaceProvider>
    </FrameRoot>,
  );
  const opener = page.frameLocator(page.getByTitle('Page')).getByRole('button', { name: 'Open' });
  (opener.element() as HTMLElement).focus();
  await userEvent.keyboard('{Enter}');

  const dialog = page.getByRole('dialog');
  await expect.element(dialog).toBeVisible();
  expect(getComputedStyle(dialog.element().closest('.MuiDialog-root')!).position).toBe('fixed');
  expect(book.querySelector('[role="dialog"]')).toBeNull();
  await userEvent.keyboard('{Escape}');
  await expect.element(dialog).not.toBeInTheDocument();
  expect(document.activeElement).toBe(frame);
  expect(book.activeElement).toBe(opener.element());
  frame.remove();
});
