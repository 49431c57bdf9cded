import Box from '@mui/material/Box';
import type { MenuView } from '@velmora/contract';
import { type KeyboardEvent, useRef } from 'react';

import { describeAccelerator, type KeyNames } from './accelerator.ts';
import { moveInMenus } from './menuKeys.ts';
import { menuStyles } from './menuStyles.ts';
import { useMenuFocus } from './useMenuFocus.ts';

export interface MenuBarProps {
  menus: readonly MenuView[];
  label: string;
  keyNames: KeyNames;
  /** Leaves its room to the screen below, over which it comes with its keys. */
  isTucked?: boolean;
  /** Called once the focus is back where it was, so that editing commands reach the field they are meant for. */
  onChoose: (id: string) => void;
}

const OVER_SCREEN = { position: 'absolute', inset: '0 0 auto', zIndex: 'appBar' } as const;
const HIDDEN = { ...OVER_SCREEN, visibility: 'hidden' } as const;

/** The application menu, which behaves like the platform's own. */
export function MenuBar({ menus, label, keyNames, isTucked = false, onChoose }: MenuBarProps) {
  const bar = useRef<HTMLDivElement>(null);
  const { place, go, leave } = useMenuFocus(bar);

  const choose = (menu: number, item: number) => {
    const chosen = menus[menu]?.items[item];
    if (!chosen?.enabled) return;
    leave();
    onChoose(chosen.id);
  };

  const handleKey = (event: KeyboardEvent) => {
    if (!place || event.ctrlKey || event.metaKey || event.altKey) return;
    if (event.key === 'Tab') leave();
    else if (place.item !== undefined && (event.key === 'Enter' || event.key === ' ')) {
      choose(place.menu, place.item);
    } else {
      const next = moveInMenus(menus, place, event.key);
      if (next === 'leave') leave();
      else if (next) go(next);
      else return;
    }
    event.preventDefault();
    // The open book turns its pages at the same keys.
    event.stopPropagation();
  };

  return (
    <Box
      ref={bar}
      role="menubar"
      aria-label={label}
      tabIndex={-1}
      onKeyDown={handleKey}
      sx={{ ...menuStyles, ...(isTucked && (place ? OVER_SCREEN : HIDDEN)) }}
    >
      {menus.map((menu, index) => {
        const isOpen = place?.menu === index && place.isOpen;
        return (
          <div key={menu.id} role="none">
            <button
              type="button"
              role="menuitem"
              aria-haspopup="menu"
              aria-expanded={isOpen}
              tabIndex={-1}
              onMouseDown={(event) => {
                // The field that has the focus must be known before the menu takes it.
                event.preventDefault();
                if (isOpen) leave();
                else go({ menu: index, isOpen: true });
              }}
              onMouseMove={() => place?.isOpen && !isOpen && go({ menu: index, isOpen: true })}
            >
              {menu.label}
            </button>
            {isOpen && (
              <div role="menu" aria-label={menu.label}>
                {menu.items.map((item, position) =>
                  item.type === 'separator' ? (
                    <hr key={item.id} />
                  ) : (
                    <div
                      key={item.id}
                      role="menuitem"
                      tabIndex={-1}
                      data-position={position}
                      aria-disabled={!item.enabled}
                      onMouseDown={(event) => event.preventDefault()}
                      // Not when the menu opens under a pointer that rests.
                      onMouseMove={() => {
                        if (place.item !== position) go({ menu: index, item: position, isOpen: true });
                      }}
                      // Also for a button that was pressed on the menu's title and is let go here.
                      onMouseUp={() => choose(index, position)}
                    >
                      {item.label}
                      {item.accelerator && <kbd>{describeAccelerator(item.accelerator, keyNames)}</kbd>}
                    </div>
                  ),
                )}
              </div>
            )}
          </div>
        );
      })}
    </Box>
  );
}
