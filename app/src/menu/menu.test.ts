/*
 * Builds menus from a temporary page folder and mocked actions, then checks them as the pages
 * would see them, through ApplicationMenu. The template supplies labels, keys and actions, while
 * ApplicationMenu hides items and finds the chosen one. Most labels are expected as bare ids
 * because the translation files hold only two texts.
 */
import { mkdirSync, mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { expect, test, vi } from 'vitest';

import { MainValues } from '../settings/mainValues.ts';
import type { ShellWindow } from '../shell/index.ts';
import { ApplicationMenu } from './applicationMenu.ts';
import { generateTemplateForAppMenu, type MenuFacts } from './menuTemplate.ts';

const pageFolder = () => {
  const folder = mkdtempSync(join(tmpdir(), 'velmora-menu-'));
  mkdirSync(join(folder, 'translations'));
  for (const [code, edit] of [
    ['en', 'Edit'],
    ['fr', 'Édition'],
  ]) {
    const texts = { menu_edit: edit, menu_version: 'Version' };
    writeFileSync(join(folder, 'translations', `${code}.json`), JSON.stringify(texts));
  }
  writeFileSync(join(folder, 'appConfig.json'), '{"APP_ENV":"qa","DEV_TOOL":true,"TITLE":"Velmora+"}');
  return folder;
};

/**
 * Each call makes its own folder and mocks. The changes come last and so replace whole fields,
 * actions included.
 */
const facts = (changes: Partial<MenuFacts> = {}): MenuFacts => ({
  values: new MainValues(),
  pageFolder: pageFolder(),
  applicationName: 'reader',
  version: '1.2.3',
  isMac: false,
  isDevelopment: false,
  actions: {
    checkForUpdate: vi.fn(),
    restartToUpdate: vi.fn(),
    toggleDeveloperTools: vi.fn(),
    showQueue: vi.fn(),
    closeMainWindow: vi.fn(),
  },
  ...changes,
});

/**
 * Each row holds the menu's label first and then those of its visible items.
 */
const labels = (given: MenuFacts) => {
  const menu = new ApplicationMenu(given.isMac, () => undefined);
  menu.set(generateTemplateForAppMenu(given));
  return menu.view().map(({ label, items }) => [label, ...items.map((item) => item.label)]);
};

test('Help shows version, environment and developer items; the update items stay hidden', () => {
  expect(labels(facts())).toContainEqual([
    'menu_help',
    'Version 1.2.3',
    'QA',
    'Toggle Developer Tools',
    'Show Queue',
  ]);
});

test('speaks the language of the locale file', () => {
  const given = facts();
  const locale = join(given.pageFolder, 'locale');
  writeFileSync(locale, 'fr');
  given.values.set('USER_DATA_LOCALE_FILE_PATH', locale);
  expect(labels(given)[0]?.[0]).toBe('Édition');
});

test('macOS has an application menu in front, with the update items after About', () => {
  // The skipped places are Edit and Window.
  const [application, , , help] = labels(facts({ isMac: true }));
  expect(application?.slice(0, 3)).toEqual(['Velmora+', 'menu_about Velmora+', 'Version 1.2.3']);
  expect(help?.[1]).toBe('QA');
});

test('an item that was made visible stays so when the language changes', () => {
  const given = facts();
  const onChange = vi.fn();
  const menu = new ApplicationMenu(false, onChange);
  menu.set(generateTemplateForAppMenu(given));
  menu.setVisible('restartToUpdate', true);
  menu.set(generateTemplateForAppMenu(given));
  // One call for each set and one for setVisible.
  expect(onChange).toHaveBeenCalledTimes(3);
  // The item's id is '2.2', though it is drawn second: ids count the hidden update check before
  // it.
  const item = menu.view()[2]?.items.find(({ label }) => label === 'Restart and Install Update');
  const window = {} as ShellWindow;
  menu.findById(item?.id ?? '')?.click?.(window);
  expect(given.actions.restartToUpdate).toHaveBeenCalledOnce();
  // Show Queue has the same keys, so this also checks that the first match wins.
  menu.findByAccelerator('Ctrl+Shift+i')?.click?.(window);
  expect(given.actions.toggleDeveloperTools).toHaveBeenCalledWith(window);
});
