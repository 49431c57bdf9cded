import '@velmora/framework/styles';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../tests/support/renderPage.tsx';
import { NonModalDialog } from './NonModalDialog.tsx';

test('leaves the page behind it in use, with its keys', async () => {
  const close = vi.fn<() => void>();
  const press = vi.fn<() => void>();
  await renderPage(
    <main>
      <button type="button" onClick={press}>
        Behind
      </button>
      <NonModalDialog open onClose={close} title="Tool">
        <a href="#place">A place</a>
      </NonModalDialog>
    </main>,
  );
  await expect.element(page.getByRole('dialog', { name: 'Tool' })).toBeVisible();
  expect(document.activeElement).toBe(document.body);
  await page.getByRole('button', { name: 'Behind' }).click();
  expect(press).toHaveBeenCalledOnce();
  await page.getByRole('button', { name: 'Close' }).click();
  expect(close).toHaveBeenCalledWith();
  await userEvent.keyboard('{Shift>}{Tab}{/Shift}');
  await expect.element(page.getByRole('button', { name: 'Behind' })).toHaveFocus();
  page.getByRole('link', { name: 'A place' }).element().focus();
  await userEvent.keyboard('{Escape}');
  expect(close).toHaveBeenLastCalledWith(expect.anything(), 'escapeKeyDown');
});
