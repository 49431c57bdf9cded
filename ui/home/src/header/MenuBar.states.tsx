import type { MenuView } from '@velmora/contract';
import type { ComponentStates } from '@velmora/framework/components';

import { MenuBar } from './MenuBar.tsx';

const item = (id: string, label: string, accelerator?: string, enabled = true) => ({
  id,
  type: 'item' as const,
  label,
  accelerator,
  enabled,
});

const MENUS: MenuView[] = [
  {
    id: '0',
    label: 'Edit',
    items: [
      item('0.0', 'Undo', 'CmdOrCtrl+Z'),
      item('0.1', 'Redo', 'Shift+CmdOrCtrl+Z'),
      { ...item('0.2', ''), type: 'separator' },
      item('0.3', 'Cut', 'CmdOrCtrl+X'),
      item('0.4', 'Copy', 'CmdOrCtrl+C'),
    ],
  },
  { id: '1', label: 'Help', items: [item('1.0', 'Version 1.0.0', undefined, false)] },
];

const draw = (isMac: boolean) => (
  <MenuBar
    menus={MENUS}
    label="Application menu"
    keyNames={{ control: 'Ctrl', shift: 'Shift', isMac }}
    onChoose={() => {}}
  />
);

export const componentStates: ComponentStates = {
  component: 'MenuBar',
  states: { 'on Windows and Linux': () => draw(false), 'on a Mac': () => draw(true) },
};
