/*
 * Turns a chosen menu item into its effect: a role goes to the window or the system, and anything
 * else runs the item's own click.
 */
import { spawn } from 'node:child_process';

import type { MenuRole } from '@velmora/contract';

import type { ShellWindow, WindowRole } from '../shell/index.ts';
import type { MenuItem } from './menuTemplate.ts';

const HIDE_OTHERS =
  'tell application "System Events" to set visible of every process whose frontmost is false to false';

/** Carries out what the user chose, on the window in which it was chosen. */
export async function chooseMenuItem(
  item: MenuItem | undefined,
  window: ShellWindow,
  showAbout: () => void,
): Promise<void> {
  if (!item || item.enabled === false) return;
  if (item.role) await performRole(item.role, window, showAbout);
  else item.click?.(window);
}

async function performRole(role: MenuRole, window: ShellWindow, showAbout: () => void): Promise<void> {
  switch (role) {
    case 'about':
      showAbout();
      break;
    case 'hide':
      await window.perform('minimize');
      break;
    case 'unhide':
      await window.perform('front');
      break;
    case 'hideOthers':
      // A failed start arrives as an error event, which would end the process if nobody listened.
      spawn('osascript', ['-e', HIDE_OTHERS], { stdio: 'ignore' }).on('error', () => undefined);
      break;
    case 'services':
      break;
    default:
      // By now only window roles may remain; a new MenuRole that is none fails to compile here.
      await window.perform(role satisfies WindowRole);
  }
}
