import type { MenuView } from '@velmora/contract';

/** Where the keyboard stands: on a menu's title, or on an item of the open menu. */
export interface MenuPlace {
  menu: number;
  item?: number;
  isOpen: boolean;
}

/** Where a key leads; nothing for keys that mean nothing here. */
export function moveInMenus(
  menus: readonly MenuView[],
  place: MenuPlace,
  key: string,
): MenuPlace | 'leave' | undefined {
  const { menu, item, isOpen } = place;
  const positions = (menus[menu]?.items ?? []).flatMap(({ type }, index) => (type === 'item' ? [index] : []));
  const openAt = (position: number | undefined): MenuPlace => ({ menu, item: position, isOpen: true });
  const toMenu = (index: number): MenuPlace => {
    const next = (index + menus.length) % menus.length;
    return { menu: next, item: item === undefined ? undefined : findFirst(menus[next]), isOpen };
  };
  const current = item === undefined ? -1 : positions.indexOf(item);

  switch (key) {
    case 'ArrowRight':
      return toMenu(menu + 1);
    case 'ArrowLeft':
      return toMenu(menu - 1);
    case 'ArrowDown':
      return openAt(positions[(current + 1) % positions.length]);
    case 'ArrowUp':
      return openAt(positions.at(current <= 0 ? -1 : current - 1));
    case 'Enter':
    case ' ':
      return openAt(positions[0]);
    case 'Home':
      return item === undefined ? toMenu(0) : openAt(positions[0]);
    case 'End':
      return item === undefined ? toMenu(-1) : openAt(positions.at(-1));
    case 'Escape':
      return isOpen ? { menu, isOpen: false } : 'leave';
    default:
      return key.length === 1 ? findByLetter(menus, place, key) : undefined;
  }
}

function findFirst(menu: MenuView | undefined): number {
  return menu?.items.findIndex(({ type }) => type === 'item') ?? 0;
}

/** The next title or item that begins with the letter. */
function findByLetter(menus: readonly MenuView[], { menu, item }: MenuPlace, letter: string) {
  const labels = item === undefined ? menus : (menus[menu]?.items ?? []);
  const start = (item ?? menu) + 1;
  for (let step = 0; step < labels.length; step += 1) {
    const index = (start + step) % labels.length;
    if (!labels[index]?.label.toLocaleLowerCase().startsWith(letter.toLocaleLowerCase())) continue;
    return item === undefined
      ? { menu: index, item: findFirst(menus[index]), isOpen: true }
      : { menu, item: index, isOpen: true };
  }
  return undefined;
}
