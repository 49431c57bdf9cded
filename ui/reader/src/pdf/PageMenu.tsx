import Divider from '@mui/material/Divider';
import Menu from '@mui/material/Menu';
import MenuItem from '@mui/material/MenuItem';
import { FormattedNumber } from 'react-intl';

import type { ContextMenu } from './kit/plugins.ts';
import { Text } from './texts/index.ts';

export interface OpenMenu {
  menu: ContextMenu;
  /** In pixels of the window. */
  position: { left: number; top: number };
}

const TEXTS = {
  Copy: 'copy',
  Highlight: 'highlight',
  Underline: 'underline',
  FitWidth: 'fitWidth',
  MenuPrevPage: 'previousPage',
  MenuNextPage: 'nextPage',
  MenuDocProperties: 'properties',
} as const;

/** The menu of a page or of what is selected on it. */
export function PageMenu({ opened, onClose }: { opened: OpenMenu; onClose: () => void }) {
  const { menu, position } = opened;
  return (
    <Menu
      open
      className={menu.className}
      anchorReference="anchorPosition"
      anchorPosition={position}
      onClose={onClose}
      slotProps={{ list: { dense: true } }}
    >
      {menu.items.map((item, place) =>
        item.menuname === 'MenuSeparator' ? (
          // A menu never changes while it is open.
          <Divider key={place} />
        ) : (
          <MenuItem
            key={item.menuname}
            onClick={() => {
              onClose();
              item.onContextMenu(item);
            }}
          >
            <ItemText name={item.menuname} />
          </MenuItem>
        ),
      )}
    </Menu>
  );
}

function ItemText({ name }: { name: string }) {
  const zoom = /^MenuZoom(\d+)$/.exec(name)?.[1];
  if (zoom) return <FormattedNumber value={Number(zoom) / 100} style="percent" />;
  return name in TEXTS ? <Text id={TEXTS[name as keyof typeof TEXTS]} /> : name;
}
