import type { MenuView } from '@velmora/contract';
import { beforeEach, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { page, userEvent } from 'vitest/browser';

import { describeAccelerator } from './accelerator.ts';
import { MenuBar } from './MenuBar.tsx';

const item = (id: string, label: string, enabled = true) => ({ id, type: 'item' as const, label, enabled });

const MENUS: MenuView[] = [
  {
    id: '0',
    label: 'Edit',
    items: [
      item('0.0', 'Undo'),
      { ...item('0.1', ''), type: 'separator' },
      item('0.2', 'Cut'),
      item('0.3', 'Copy'),
      item('0.4', 'Convert'),
    ],
  },
  { id: '1', label: 'Window', items: [item('1.0', 'Minimize'), item('1.1', 'Close')] },
  { id: '2', label: 'Help', items: [item('2.0', 'Version', false), item('2.1', 'Check for Updates')] },
];

/** What was chosen, and which element had the focus then. */
const choose = vi.fn();

beforeEach(async () => {
  choose.mockClear();
  await render(
    <>
      <MenuBar
        menus={MENUS}
        label="Application menu"
        keyNames={{ control: 'Ctrl', shift: 'Shift', isMac: false }}
        onChoose={(id) => choose(id, document.activeElement?.ariaLabel)}
      />
      <input aria-label="Notes" defaultValue="some text" style={{ marginTop: 200 }} />
    </>,
  );
  await page.getByLabelText('Notes').click();
});

const focused = () => document.activeElement?.textContent;
const openMenu = () => document.querySelector('[role="menu"]')?.ariaLabel;

test.each([
  { name: 'a title and an item', keys: '{F10}{ArrowDown}{ArrowDown}{Enter}', id: '0.2' },
  { name: 'Alt, the last item from below', keys: '{Alt}{ArrowUp}{Enter}', id: '0.4' },
  { name: 'the next menu while one is open', keys: '{F10}{ArrowDown}{ArrowRight}{End} ', id: '1.1' },
  { name: 'first letters, which go round', keys: '{F10}wm{Enter}', id: '1.0' },
  { name: 'the same letter again', keys: '{F10}{ArrowDown}ccc{Enter}', id: '0.4' },
  { name: 'the menu on the left of the first', keys: '{F10}{ArrowLeft}{Enter}{End}{Enter}', id: '2.1' },
])('chooses by keys: $name', async ({ keys, id }) => {
  await userEvent.keyboard(keys);
  expect(choose.mock.calls).toEqual([[id, 'Notes']]);
  expect(openMenu()).toBeUndefined();
});

test('chooses with the mouse, which leads from menu to menu', async () => {
  await page.getByRole('menuitem', { name: 'Edit' }).click();
  await page.getByRole('menuitem', { name: 'Copy' }).click();
  expect(choose.mock.calls).toEqual([['0.3', 'Notes']]);
  await userEvent.dragAndDrop(
    page.getByRole('menuitem', { name: 'Edit' }),
    page.getByRole('menuitem', { name: 'Window' }),
  );
  expect(openMenu()).toBe('Window');
});

test('a disabled item can be read but not chosen', async () => {
  await userEvent.keyboard('{F10}h');
  expect(focused()).toBe('Version');
  await userEvent.keyboard('{Enter}');
  await page.getByRole('menuitem', { name: 'Version' }).click({ force: true });
  expect(choose).not.toHaveBeenCalled();
  expect(openMenu()).toBe('Help');
});

test('Escape closes the menu, then gives the focus back; a click elsewhere does both', async () => {
  await userEvent.keyboard('{F10}{ArrowDown}{Escape}');
  expect([openMenu(), focused()]).toEqual([undefined, 'Edit']);
  await userEvent.keyboard('{Escape}');
  expect(document.activeElement?.ariaLabel).toBe('Notes');
  await userEvent.keyboard('{F10}{ArrowDown}');
  await page.getByLabelText('Notes').click();
  expect([openMenu(), document.activeElement?.ariaLabel]).toEqual([undefined, 'Notes']);
});

test('is reached from a book’s page in its frame, and leads back there', async () => {
  const frame = document.createElement('iframe');
  frame.srcdoc = '<input>';
  const isLoaded = new Promise((resolve) => frame.addEventListener('load', resolve));
  document.body.append(frame);
  await isLoaded;
  frame.contentDocument?.querySelector('input')?.focus();
  expect(document.activeElement).toBe(frame);
  await userEvent.keyboard('{F10}');
  expect(focused()).toBe('Edit');
  await userEvent.keyboard('{Escape}');
  expect(document.activeElement).toBe(frame);
  frame.remove();
});

test('Alt with another key is no call for the menu', async () => {
  await userEvent.keyboard('{Alt>}x{/Alt}');
  expect(document.activeElement?.ariaLabel).toBe('Notes');
});

test.each([
  { accelerator: 'CmdOrCtrl+C', german: 'Strg+C', mac: '⌘C' },
  { accelerator: 'Shift+CmdOrCtrl+Z', german: 'Strg+Umschalt+Z', mac: '⇧⌘Z' },
  { accelerator: 'Command+Alt+H', german: 'Alt+Win+H', mac: '⌥⌘H' },
])('writes $accelerator as keyboards name it', ({ accelerator, german, mac }) => {
  const names = { control: 'Strg', shift: 'Umschalt' };
  expect(describeAccelerator(accelerator, { ...names, isMac: false })).toBe(german);
  expect(describeAccelerator(accelerator, { ...names, isMac: true })).toBe(mac);
});
