/*
 * Produces the menus as plain data, which ApplicationMenu draws and searches and chooseMenuItem
 * carries out. Texts and configuration are read from the page folder on every call, so a change of
 * language needs a new template. Items act through a role or a click, and the update items carry a
 * key by which their visibility is changed later. macOS gets an application menu in front that
 * takes the version and update items; elsewhere they open the Help menu.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { MenuRole } from '@velmora/contract';

import { readAppConfig } from '../settings/appConfig.ts';
import { readLanguage } from '../settings/language.ts';
import type { MainValues } from '../settings/mainValues.ts';
import type { ShellWindow } from '../shell/index.ts';
import type english from './texts/en.json';

/**
 * An item with neither role nor click is drawn as disabled, as the environment label in Help is.
 */
export interface MenuItem {
  label?: string;
  accelerator?: string;
  /** A standard action of the shell. */
  role?: MenuRole;
  /** An action of the application's own, given the window in which it was chosen. */
  click?: (window: ShellWindow) => void;
  /**
   * Left out, it counts as true.
   */
  enabled?: boolean;
  /**
   * Only false hides an item. ApplicationMenu writes to this field, so items with a key must be
   * new objects in each template.
   */
  visible?: boolean;
  /** Name by which other code finds the item. */
  key?: string;
  type?: 'separator';
}

export interface Menu {
  label: string;
  role?: 'window' | 'help';
  submenu: MenuItem[];
}

interface MenuActions {
  checkForUpdate: () => void;
  restartToUpdate: () => void;
  toggleDeveloperTools: (window: ShellWindow) => void;
  showQueue: () => void;
  closeMainWindow: () => void;
}

export interface MenuFacts {
  values: MainValues;
  pageFolder: string;
  applicationName: string;
  version: string;
  isMac: boolean;
  /** The pages come from the development server. */
  isDevelopment: boolean;
  actions: MenuActions;
}

/**
 * A translation may lack texts, so each lookup has to go through text.
 */
type Texts = Partial<typeof english>;

/**
 * One object shared by all menus; it has no key, so ApplicationMenu never changes it.
 */
const SEPARATOR: MenuItem = { type: 'separator' };

/**
 * Builds the application menu in the language of the locale file. The application configuration is read
 * on the way, so its values are current from here on.
 */
export function generateTemplateForAppMenu(facts: MenuFacts): Menu[] {
  const { isMac, isDevelopment, actions } = facts;
  const texts = readTexts(facts.pageFolder, readLanguage(facts.values));
  const config = readAppConfig(facts.pageFolder, facts.values);
  // Accepts both the boolean true and the string 'true'. A missing value becomes 'undefined' and
  // does not match.
  const hasDeveloperItems = isDevelopment || String(config.DEV_TOOL).includes('true');
  // An empty title is kept, since only a missing one falls back to the application's name.
  const name = config.TITLE ?? facts.applicationName;

  const window: Menu = { label: text(texts, 'menu_window'), role: 'window', submenu: windowItems(texts) };
  const help: Menu = {
    label: text(texts, 'menu_help'),
    role: 'help',
    submenu: [
      { label: config.APP_ENV.toUpperCase() },
      ...(hasDeveloperItems ? developerItems(isMac, actions) : []),
    ],
  };
  const edit: Menu = { label: text(texts, 'menu_edit'), submenu: editItems(texts) };
  const updates = { texts, version: facts.version, actions };

  if (!isMac) {
    addUpdateMenuItems(help.submenu, 0, updates);
    return [edit, window, help];
  }
  // windowItems returns a new array each time, so this addition does not pile up over repeated
  // calls.
  window.submenu.push(SEPARATOR, { label: text(texts, 'menu_bring_all_to_front'), role: 'front' });
  const application: Menu = { label: name, submenu: applicationItems(texts, name, actions) };
  // Position 1 is right behind About; the separator that followed About now comes after the update
  // items.
  addUpdateMenuItems(application.submenu, 1, updates);
  return [application, edit, window, help];
}

/**
 * Changes the given array in place. The two update items start hidden, and ApplicationMenu.set
 * carries their visibility over to the next template by key, so the keys must stay the same from
 * one template to the next.
 */
export function addUpdateMenuItems(
  items: MenuItem[],
  position: number,
  { texts, version, actions }: { texts: Texts; version: string; actions: MenuActions },
): void {
  items.splice(
    position,
    0,
    { label: `${text(texts, 'menu_version')} ${version}`, enabled: false },
    {
      label: text(texts, 'menu_check_for_update'),
      visible: false,
      key: 'checkForUpdate',
      click: actions.checkForUpdate,
    },
    {
      label: 'Restart and Install Update',
      enabled: true,
      visible: false,
      key: 'restartToUpdate',
      click: actions.restartToUpdate,
    },
  );
}

function editItems(texts: Texts): MenuItem[] {
  return [
    { label: text(texts, 'menu_undo'), accelerator: 'CmdOrCtrl+Z', role: 'undo' },
    { label: text(texts, 'menu_redo'), accelerator: 'Shift+CmdOrCtrl+Z', role: 'redo' },
    SEPARATOR,
    { label: text(texts, 'menu_cut'), accelerator: 'CmdOrCtrl+X', role: 'cut' },
    { label: text(texts, 'menu_copy'), accelerator: 'CmdOrCtrl+C', role: 'copy' },
    { label: text(texts, 'menu_paste'), accelerator: 'CmdOrCtrl+V', role: 'paste' },
    { label: text(texts, 'menu_select_all'), accelerator: 'CmdOrCtrl+A', role: 'selectAll' },
  ];
}

/**
 * menuAccelerators lists these keys as well, so a change here needs one there. The same holds for
 * the developer and application items.
 */
function windowItems(texts: Texts): MenuItem[] {
  return [
    { label: text(texts, 'menu_minimize'), accelerator: 'CmdOrCtrl+M', role: 'minimize' },
    { label: text(texts, 'menu_close'), accelerator: 'CmdOrCtrl+W', role: 'close' },
  ];
}

function developerItems(isMac: boolean, actions: MenuActions): MenuItem[] {
  // Both carry the same keys; the first one that has them wins.
  const accelerator = isMac ? 'Alt+Command+I' : 'Ctrl+Shift+I';
  // The order matters: findByAccelerator takes the first match, so the keys toggle the developer
  // tools and Show Queue is reached only by choosing it.
  return [
    { label: 'Toggle Developer Tools', accelerator, click: actions.toggleDeveloperTools },
    { label: 'Show Queue', accelerator, click: actions.showQueue },
  ];
}

/**
 * Quit has no role: it closes the main window through the application's own action. Services is
 * disabled, so chooseMenuItem returns before it looks at the role.
 */
function applicationItems(texts: Texts, name: string, actions: MenuActions): MenuItem[] {
  return [
    { label: `${text(texts, 'menu_about')} ${name}`, role: 'about' },
    SEPARATOR,
    { label: text(texts, 'menu_services'), role: 'services', enabled: false },
    SEPARATOR,
    { label: `${text(texts, 'menu_hide')} ${name}`, accelerator: 'Command+H', role: 'hide' },
    { label: text(texts, 'menu_hide_others'), accelerator: 'Command+Alt+H', role: 'hideOthers' },
    { label: text(texts, 'menu_show_all'), role: 'unhide' },
    SEPARATOR,
    { label: text(texts, 'menu_quit'), accelerator: 'Command+Q', click: actions.closeMainWindow },
  ];
}

function readTexts(pageFolder: string, language: string): Texts {
  const read = (code: string) =>
    JSON.parse(readFileSync(join(pageFolder, 'translations', `${code}.json`), 'utf8')) as Texts;
  try {
    // Only two small letters may become part of the path: 'fr' reads fr.json, while 'en-US' or
    // '../x' gives English.
    return read(/^[a-z]{2}$/.test(language) ? language : 'en');
  } catch {
    // Reached when the file is missing or is not valid JSON. If English was the one that failed,
    // it fails again here and the error goes to the caller.
    return read('en');
  }
}

/**
 * A missing text shows its id, such as 'menu_help', instead of an empty label.
 */
function text(texts: Texts, id: keyof Texts): string {
  return texts[id] ?? id;
}
