import { type BookDownload, downloadManager } from '@velmora/pipeline/downloads';
import { observable, runInAction } from 'mobx';
import { expect, onTestFinished, test, vi } from 'vitest';
import { page } from 'vitest/browser';

import { renderPage } from '../../../../tests/support/renderPage.tsx';
import { BookShelf } from './BookShelf.tsx';
import { sampleBook } from './sampleShelf.ts';
import { shelf } from './shelf.ts';

test('removes a book after it has asked, and keeps the focus on its card', async () => {
  const downloads = observable.map<string, BookDownload>([['7', { id: '7', stage: 'ready' }]]);
  vi.spyOn(downloadManager, 'find').mockImplementation((id) => downloads.get(id));
  vi.spyOn(shelf, 'refresh').mockResolvedValue();
  const remove = vi.spyOn(downloadManager, 'remove').mockImplementation((id) => {
    runInAction(() => downloads.set(id, { id, stage: 'removed' }));
    return Promise.resolve();
  });
  runInAction(() => (shelf.entries = [sampleBook({ id: '7', title: 'Tides' })]));
  await renderPage(<BookShelf onOpen={() => {}} />);

  const ask = async () => {
    await page.getByRole('button', { name: 'More options' }).click();
    await page.getByRole('menuitem', { name: 'Remove from this device' }).dblClick();
  };
  await ask();
  await page.getByRole('dialog').getByRole('button', { name: 'Cancel' }).click();
  await expect.element(page.getByRole('button', { name: 'More options' })).toHaveFocus();
  expect(remove).not.toHaveBeenCalled();

  await ask();
  await page.getByRole('dialog').getByRole('button', { name: 'Remove' }).click();
  expect(remove.mock.calls).toEqual([['7']]);
  await expect.element(page.getByRole('button', { name: 'Download Tides' })).toHaveFocus();
});

test('a list that could not be updated is asked for again by itself', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  const refresh = vi.spyOn(shelf, 'refresh').mockResolvedValue();
  await renderPage(<BookShelf onOpen={() => {}} />);
  const asked = refresh.mock.calls.length;
  vi.advanceTimersByTime(60_000);
  expect(refresh).toHaveBeenCalledTimes(asked);
  runInAction(() => (shelf.hasFailed = true));
  vi.advanceTimersByTime(60_000);
  vi.useRealTimers();
  expect(refresh).toHaveBeenCalledTimes(asked + 1);
});

test('whoever comes back to the window is told the newest, also while an older list is on its way', async () => {
  onTestFinished(() => void runInAction(() => (shelf.isLoading = false)));
  runInAction(() => (shelf.isLoading = true));
  const refresh = vi.spyOn(shelf, 'refresh').mockResolvedValue();
  await renderPage(<BookShelf onOpen={() => {}} />);
  expect(refresh).not.toHaveBeenCalled();
  window.dispatchEvent(new Event('focus'));
  expect(refresh).toHaveBeenCalledOnce();
});
