/*
 * Runs `attachHandler` in a real browser page with real clicks and key presses, since focus and
 * event bubbling decide the result. The first test counts calls of one mock through attaching,
 * detaching and attaching again, so each expected count builds on the one before.
 */
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { attachHandler } from './activation.ts';

function addHost(markup: string): HTMLElement {
  document.body.innerHTML = markup;
  return document.body.firstElementChild as HTMLElement;
}

test('opens by click on the first child and by key, until it is taken off', async () => {
  const host = addHost('<div tabindex="0"><b>picture</b><i>caption</i></div>');
  const open = vi.fn();
  const detach = attachHandler(host, open, <span>play</span>);
  await page.getByText('picture').click();
  await page.getByText('caption').click();
  expect(open).toHaveBeenCalledTimes(1);
  await expect.element(page.getByText('play')).toBeVisible();
  host.focus();
  // Enter and the blank each open once and the letter does not, so the count goes from 1 to 3.
  await userEvent.keyboard('{Enter} a');
  expect(open).toHaveBeenCalledTimes(3);

  detach();
  attachHandler(host, open);
  await page.getByText('picture').click();
  // One more call, not two: the first click listener went with `detach`.
  expect(open).toHaveBeenCalledTimes(4);
  expect(host.innerHTML).toBe('<b style="cursor: pointer;">picture</b><i>caption</i>');
});

test('takes a link to a popover as a whole', async () => {
  const open = vi.fn();
  attachHandler(addHost('<div data-type="popoverLink"><b>a</b><i>b</i></div>'), open);
  await page.getByText('b', { exact: true }).click();
  expect(open).toHaveBeenCalledOnce();
});
