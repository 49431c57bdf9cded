import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../../tests/support/renderPage.tsx';
import { MiniPlayerPopover } from './MiniPlayerPopover.tsx';

const EDGE = { position: 'fixed', inset: 'auto 0 0 auto', width: 10, height: 10 } as const;

test('is moved by its picture, never out of the window, and begins in its corner again', async () => {
  await page.viewport(1000, 700);
  const draw = (open: boolean) => (
    <>
      <p style={EDGE}>Edge</p>
      <MiniPlayerPopover open={open} fixedHeight>
        <p style={{ height: 200 }}>Picture</p>
      </MiniPlayerPopover>
    </>
  );
  const { rerender } = await renderPage(draw(true));
  const read = () => document.querySelector('.mini-popover')!.getBoundingClientRect();
  const corner = read();
  await userEvent.dragAndDrop(page.getByText('Picture'), page.getByText('Edge'));
  expect([read().right, read().bottom]).toEqual([1000, 700]);
  await page.viewport(800, 600);
  await expect.poll(() => [read().right, read().bottom]).toEqual([800, 600]);

  await rerender(draw(false));
  await page.viewport(1000, 700);
  await rerender(draw(true));
  expect([read().x, read().y]).toEqual([corner.x, corner.y]);
});
