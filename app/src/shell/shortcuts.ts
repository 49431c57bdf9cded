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

/** The script world of what the shell runs in documents, out of their reach. */
export const SHELL_WORLD = 'shell';
const BINDING = 'shellKey';

/** "CmdOrCtrl+Shift+I" and "Shift+CmdOrCtrl+i" name the same keys: modifiers in a fixed order, then the key. */
export function normaliseAccelerator(accelerator: string, isMac: boolean): string {
  const parts = accelerator.replaceAll('CmdOrCtrl', isMac ? 'Command' : 'Ctrl').split('+');
  const key = parts.pop()?.toLowerCase() ?? '';
  const order = ['Ctrl', 'Command', 'Alt', 'Shift'].filter((modifier) => parts.includes(modifier));
  return [...order, key.length > 1 ? key.toUpperCase() : key].join('+');
}

/**
 * Listens for the menu's accelerators in every document of the session, frames included, and keeps the
 * browser's own keys from it. It lives in a script world of its own, out of the pages' reach.
 */
export function watchShortcuts(
  session: PageSession,
  accelerators: string[],
  onAccelerator: (accelerator: string) => void,
): void {
  session.on('Runtime.bindingCalled', (params) => {
    if (params.name === BINDING) onAccelerator(params.payload as string);
  });
  // Documents that load later, in frames or in a new process, do not get the binding by themselves.
  const bind = () => session.tell('Runtime.addBinding', { name: BINDING, executionContextName: SHELL_WORLD });
  session.on('Page.domContentEventFired', bind);
  session.on('Page.frameStoppedLoading', bind);
  session.tell('Page.addScriptToEvaluateOnNewDocument', {
    worldName: SHELL_WORLD,
    runImmediately: true,
    source: `(${listen.toString()})(${JSON.stringify(accelerators)}, ${JSON.stringify(BROWSER_KEYS)}, '${BINDING}')`,
  });
}

/** Runs in the page's documents: it can use nothing from outside its own text. */
function listen(accelerators: string[], browserKeys: string[], binding: string): void {
  const isTextField = (target: EventTarget | null) =>
    target instanceof Element && target.closest('input, textarea, [contenteditable]') !== null;
  addEventListener(
    'keydown',
    (event) => {
      // With Alt, and in other scripts than the Latin, a key gives no Latin letter: then its place counts.
      const letter = /^[a-z]$/i.test(event.key) ? event.key : /^Key(.)$/.exec(event.code)?.[1];
      const name = [
        event.ctrlKey && 'Ctrl',
        event.metaKey && 'Command',
        event.altKey && 'Alt',
        event.shiftKey && 'Shift',
        letter?.toLowerCase() ?? event.key.toUpperCase(),
      ]
        .filter(Boolean)
        .join('+');
      const isOurs = accelerators.includes(name);
      // On macOS the keys of the way back also lead to the ends of a line.
      const isCaretKey = event.metaKey && event.key.startsWith('Arrow') && isTextField(event.target);
      if (isOurs || (browserKeys.includes(name) && !isCaretKey)) event.preventDefault();
      if (isOurs) (globalThis as unknown as Record<string, (text: string) => void>)[binding]?.(name);
    },
    { capture: true },
  );
}
