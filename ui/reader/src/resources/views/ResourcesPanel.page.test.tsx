import '@velmora/framework/styles';
import type { ResourceTopic } from '@velmora/pipeline/resources';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../../tests/support/renderPage.tsx';
import type { ResourceCard, ResourceState } from '../model/resourceCard.ts';
import { ResourcesStore } from '../model/ResourcesStore.ts';
import { toResourceTree } from '../model/toResourceTree.ts';
import { ResourcesPanel } from './ResourcesPanel.tsx';

const TOPICS = [
  {
    name: 'Study material',
    subtopic: ['Formulas', 'Worksheet', 'Answers'].map((name) => {
      return { name, contentTypeValue: 'document', isDownloadable: true };
    }),
  },
  { name: 'Links', subtopic: [{ name: 'Bats', contentTypeValue: 'weblink', pageId: '14' }] },
] as ResourceTopic[];

async function openPanel(states: Record<string, ResourceState> = {}) {
  const resources = new ResourcesStore();
  const host = {
    onResourceClick: vi.fn<(entry: ResourceCard) => void>(),
    downloadCallback: vi.fn<(entries: ResourceCard[]) => void>(),
    removeCallback: vi.fn<(entries: ResourceCard[]) => void>(),
    retryCallback: vi.fn<(entries: ResourceCard[]) => void>(),
    cancelCallback: vi.fn<() => void>(),
    retryCancelCallback: vi.fn<() => void>(),
  };
  const panel = (isCardView: boolean) => (
    <ResourcesPanel
      {...host}
      bookId="7"
      resourceData={toResourceTree(TOPICS, 'student')}
      resources={resources}
      showDownload
      userRole="student"
      theme="default"
      currentPageId={[]}
      isCardView={isCardView}
    />
  );
  const screen = await renderPage(panel(true));
  const setStates = (changed: Record<string, ResourceState>) => {
    const names = new Map(resources.resourceFlatData.map(({ id, name }) => [id, name]));
    resources.setStates((id) => changed[names.get(id) ?? '']);
  };
  setStates(states);
  return { resources, host, screen, setStates, showList: () => screen.rerender(panel(false)) };
}

const button = (name: string) => page.getByRole('button', { name, exact: true });
const box = (name: string) => page.getByRole('checkbox', { name });

test('lets the entry that was ticked first decide between download and removal, and all the missing ones', async () => {
  const { host } = await openPanel({ Formulas: 'downloaded' });
  await box('Select all').click();
  await expect.element(button('Download')).toBeEnabled();
  await box('Select all').click();
  await box('Formulas').click();
  await box('Worksheet').click();
  await expect.element(button('Download')).toBeDisabled();
  await button('Remove').click();
  expect(host.removeCallback.mock.calls[0]?.[0].map(({ name, current }) => [name, current])).toEqual([
    ['Formulas', true],
    ['Worksheet', true],
  ]);
});

test('says how a batch ended, and offers the failed ones again', async () => {
  const { resources, host, setStates } = await openPanel();
  for (const name of ['Formulas', 'Worksheet', 'Answers']) await box(name).click();
  await expect.element(box('Select all')).toBeChecked();
  await box('Select all').click();
  await expect.element(page.getByText('0 selected')).toBeVisible();
  await box('Select all').click();
  await expect.element(page.getByText('3 selected')).toBeVisible();
  host.downloadCallback.mockImplementation(() => resources.setBulkDownloadStatus('BULK_DOWNLOADING'));
  // "Cancel" takes the button's place.
  await button('Download').dblClick();
  expect(host.downloadCallback).toHaveBeenCalledOnce();
  expect(host.cancelCallback).not.toHaveBeenCalled();
  await button('Cancel').click();
  await expect.element(page.getByText('Download canceled.')).toBeVisible();
  expect(host.cancelCallback).toHaveBeenCalledOnce();
  expect(resources.selectedResources).toEqual([]);

  resources.setSelectedResources(resources.resourceFlatData.slice(0, 2), true);
  setStates({ Worksheet: 'failed' });
  resources.setBulkDownloadStatus('BULK_DOWNLOAD_FAILED');
  for (let presses = 0; presses < 3; presses += 1) await button('Retry').click();
  expect(resources.retryCount).toBe(2);
  expect(host.retryCallback).toHaveBeenCalledTimes(3);
  expect(host.retryCallback.mock.calls[0]?.[0].map(({ current }) => current)).toEqual([false, true]);
});

test('is filtered, searched and opened by keys alone', async () => {
  const { resources, host, showList } = await openPanel();
  await showList();
  await box('Study material').click();
  expect(resources.selectedResources).toHaveLength(3);

  await button('Filter').click();
  button('Filter by resource type').element().focus();
  await userEvent.keyboard('{Enter}');
  await expect.element(page.getByRole('menuitemcheckbox', { name: 'Documents' })).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  await button('Apply').click();
  await expect.element(page.getByRole('button', { name: /Resource Type$/ })).toHaveFocus();

  await button('Search').click();
  await userEvent.keyboard('form');
  await expect.element(page.getByText('Documents (1)')).toBeVisible();
  await userEvent.keyboard('ulary');
  await expect.element(page.getByText('Try a different search term.')).toBeVisible();
  await userEvent.keyboard('{Backspace}{Backspace}{Backspace}');
  button('Formulas').element().focus();
  await userEvent.keyboard('{Enter}');
  expect(host.onResourceClick.mock.calls[0]?.[0].name).toBe('Formulas');
});
