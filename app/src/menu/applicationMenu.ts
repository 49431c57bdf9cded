import type { MenuView } from '@velmora/contract';

import { normaliseAccelerator } from '../shell/index.ts';
import type { Menu, MenuItem } from './menuTemplate.ts';

/** The menu that is in force: what the pages draw of it, and the item that they or a key choose. */
export class ApplicationMenu {
  private menus: Menu[] = [];
  private readonly isMac: boolean;
  private readonly onChange: (view: MenuView[]) => void;

  constructor(isMac: boolean, onChange: (view: MenuView[]) => void) {
    this.isMac = isMac;
    this.onChange = onChange;
  }

  set(menus: Menu[]): void {
    // What the updater has shown stays to be seen when the language changes.
    for (const item of this.items()) {
      const successor = item.key ? findByKey(menus, item.key) : undefined;
      if (successor) successor.visible = item.visible;
    }
    this.menus = menus;
    this.onChange(this.view());
  }

  setVisible(key: string, visible: boolean): void {
    const item = findByKey(this.menus, key);
    if (!item || item.visible === visible) return;
    item.visible = visible;
    this.onChange(this.view());
  }

  view(): MenuView[] {
    return this.menus.map((menu, menuIndex) => ({
      id: String(menuIndex),
      label: menu.label,
      items: menu.submenu.flatMap((item, index) =>
        item.visible === false
          ? []
          : [
              {
                id: `${menuIndex}.${index}`,
                type: item.type ?? 'item',
                label: item.label ?? '',
                accelerator: item.accelerator,
                enabled: item.enabled !== false && Boolean(item.role ?? item.click),
              },
            ],
      ),
    }));
  }

  findById(id: string): MenuItem | undefined {
    const [menu, item] = id.split('.').map(Number);
    return this.menus[menu ?? -1]?.submenu[item ?? -1];
  }

  findByAccelerator(accelerator: string): MenuItem | undefined {
    const wanted = normaliseAccelerator(accelerator, this.isMac);
    return this.items().find(
      (item) => item.accelerator && normaliseAccelerator(item.accelerator, this.isMac) === wanted,
    );
  }

  private items(): MenuItem[] {
    return this.menus.flatMap((menu) => menu.submenu);
  }
}

/**
 * Keys that the shell has to catch for the menu. The browser's editor answers those of the Edit menu by
 * itself, with the page's leave.
 */
export function menuAccelerators(isMac: boolean): string[] {
  const keys = ['CmdOrCtrl+M', 'CmdOrCtrl+W', isMac ? 'Alt+Command+I' : 'Ctrl+Shift+I'];
  const macKeys = ['Command+H', 'Command+Alt+H', 'Command+Q'];
  return [...keys, ...(isMac ? macKeys : [])].map((key) => normaliseAccelerator(key, isMac));
}

function findByKey(menus: Menu[], key: string): MenuItem | undefined {
  return menus.flatMap((menu) => menu.submenu).find((item) => item.key === key);
}
