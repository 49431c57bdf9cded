import Popover from '@mui/material/Popover';
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../../tests/support/renderPage.tsx';

test('what fades out takes neither presses nor keys', async () => {
  const onClose = vi.fn<() => void>();
  const onUse = vi.fn<() => void>();
  const Sample = () => {
    const [anchor, setAnchor] = useState<Element | null>(null);
    const close = () => {
      onClose();
      setAnchor(null);
    };
    return (
      <>
        <button type="button" onClick={({ currentTarget }) => setAnchor(currentTarget)}>
          Open
        </button>
        <Popover
          open={Boolean(anchor)}
          anchorEl={anchor}
          onClose={close}
          disablePortal
          transitionDuration={9000}
        >
          <button type="button" style={{ width: 200, height: 200 }} onClick={onUse}>
            Use
          </button>
        </Popover>
        <button type="button">After</button>
      </>
    );
  };
  await renderPage(<Sample />);
  const opener = page.getByRole('button', { name: 'Open' });
  await opener.click();
  await userEvent.keyboard('{Escape}');
  await expect.element(opener).toHaveFocus();
  await page.getByText('Use').click({ force: true });
  await expect.element(opener).toHaveFocus();
  await userEvent.keyboard('{Tab}');
  await expect.element(page.getByRole('button', { name: 'After' })).toHaveFocus();
  expect(onClose).toHaveBeenCalledOnce();
  expect(onUse).not.toHaveBeenCalled();
});
