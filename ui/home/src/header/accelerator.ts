/** What the keyboard calls the modifier keys; a Mac shows signs in place of names. */
export interface KeyNames {
  control: string;
  shift: string;
  isMac: boolean;
}

const MAC_SIGNS = { Ctrl: '⌃', Alt: '⌥', Shift: '⇧', Command: '⌘' };

/** "Shift+CmdOrCtrl+Z" as people know it from their platform's menus: "Ctrl+Shift+Z" or "⇧⌘Z". */
export function describeAccelerator(accelerator: string, { control, shift, isMac }: KeyNames): string {
  const parts = accelerator.replace('CmdOrCtrl', isMac ? 'Command' : 'Ctrl').split('+');
  const key = parts.pop() ?? '';
  const names = isMac ? MAC_SIGNS : { Ctrl: control, Alt: 'Alt', Shift: shift, Command: 'Win' };
  const modifiers = (['Ctrl', 'Alt', 'Shift', 'Command'] as const).filter((name) => parts.includes(name));
  return [...modifiers.map((name) => names[name]), key].join(isMac ? '' : '+');
}

export const isMac = navigator.platform.startsWith('Mac');
