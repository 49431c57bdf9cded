import type { MenuView } from '@velmora/contract';
import { findByKey } from '@velmora/framework/keys';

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
  if (key === 'Escape') return isOpen ? { menu, isOpen: false } : 'leave';

  const isSideways = key === 'ArrowLeft' || key === 'ArrowRight';
  const isEntered = key === 'Enter' || key === ' ';
  const opensMenu = isEntered || key === 'ArrowDown' || key === 'ArrowUp';
  if (isSideways || (item === undefined && !opensMenu)) {
    const labelOf = (index: number) => menus[index]!.label;
    const next = findByKey(key, menu, menus.length, { arrows: 'horizontal', isRound: true, labelOf });
    if (next === undefined) return undefined;
    const isLetter = key.length === 1;
    const nextItem = item === undefined && !isLetter ? undefined : listItems(menus[next])[0]?.position;
    return { menu: next, item: nextItem, isOpen: isOpen || isLetter };
  }

  const items = listItems(menus[menu]);
  const here = items.findIndex(({ position }) => position === item);
  const next = isEntered
    ? 0
    : findByKey(key, here, items.length, { isRound: true, labelOf: (index) => items[index]!.label });
  return next === undefined ? undefined : { menu, item: items[next]?.position, isOpen: true };
}

/** Without the lines between them. */
function listItems(menu: MenuView | undefined): { label: string; position: number }[] {
  return (menu?.items ?? []).flatMap(({ type, label }, position) =>
    type === 'item' ? [{ label, position }] : [],
  );
}
