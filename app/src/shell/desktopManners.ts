import { documentScript } from './documentScript.ts';
import type { PageSession } from './pageSession.ts';

/** On macOS the Ctrl keys belong to the text fields. */
const MODIFIER = process.platform === 'darwin' ? 'Command' : 'Ctrl';

/** Keys with which the browser would open windows, bars and dialogs of its own. */
const BROWSER_KEYS = [
  ...['n', 't', 'w', 'r', 'p', 's', 'o', 'u', 'j', 'h', 'd', 'l', 'k', 'e'].map(
    (key) => `${MODIFIER}+${key}`,
  ),
  ...['n', 't', 'w', 'r', 'i', 'j', 'c', 'b', 'o', 'DELETE'].map((key) => `${MODIFIER}+Shift+${key}`),
  'F1',
  'F5',
  'F7',
  'F12',
  'BROWSERBACK',
  'BROWSERFORWARD',
  // The way back and forth among the pages that were seen.
  ...(MODIFIER === 'Command'
    ? ['Command+ARROWLEFT', 'Command+ARROWRIGHT', 'Command+[', 'Command+]']
    : ['Alt+ARROWLEFT', 'Alt+ARROWRIGHT', 'Alt+HOME']),
];

const WORLD = 'shell';
const BINDING = 'shellKey';

/** "CmdOrCtrl+Shift+I" and "Shift+CmdOrCtrl+i" name the same keys: modifiers in a fixed order, then the key. */
export function normaliseAccelerator(accelerator: string, isMac: boolean): string {
  const parts = accelerator.replaceAll('CmdOrCtrl', isMac ? 'Command' : 'Ctrl').split('+');
  const key = parts.pop()?.toLowerCase() ?? '';
  const order = ['Ctrl', 'Command', 'Alt', 'Shift'].filter((modifier) => parts.includes(modifier));
  return [...order, key.length > 1 ? key.toUpperCase() : key].join('+');
}

/**
 * Has every document of the session, frames included, behave as part of a desktop application, and tells of
 * the menu's accelerators. Other keys that a frame keeps from its window are pressed there once more. It lives in a
 * script world of its own, out of the pages' reach.
 */
export function teachManners(
  session: PageSession,
  window: PageSession,
  { origin, accelerators }: { origin: string; accelerators: string[] },
  onAccelerator: (accelerator: string) => void,
): void {
  session.on<{ name: string; payload: string }>('Runtime.bindingCalled', ({ name, payload: keys }) => {
    if (name !== BINDING) return;
    if (accelerators.includes(keys)) onAccelerator(keys);
    else
      window.tell('Runtime.evaluate', {
        expression: documentScript('pressKeys', JSON.parse(keys) as object),
      });
  });
  // Documents that load later, in frames or in a new process, do not get the binding by themselves.
  const bind = () => session.tell('Runtime.addBinding', { name: BINDING, executionContextName: WORLD });
  session.on('Page.domContentEventFired', bind);
  session.on('Page.frameStoppedLoading', bind);
  session.tell('Page.addScriptToEvaluateOnNewDocument', {
    worldName: WORLD,
    runImmediately: true,
    source: documentScript('desktopManners', {
      origin,
      accelerators,
      binding: BINDING,
      browserKeys: BROWSER_KEYS,
    }),
  });
}
