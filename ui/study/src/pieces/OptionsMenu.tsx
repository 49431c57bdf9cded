import IconButton from '@mui/material/IconButton';
import ListItemIcon from '@mui/material/ListItemIcon';
import Menu from '@mui/material/Menu';
import MenuItem from '@mui/material/MenuItem';
import { EllipsisVertical } from 'lucide-react';
import { type MouseEvent, type ReactNode, useState } from 'react';

import type { StylesOf } from '../plan/stylesOf.ts';

export interface OptionsMenuEntry {
  id?: string;
  name: string;
  icon?: ReactNode;
  /** Called with the entry's name. */
  onClick: (name: string) => void;
}

interface OptionsMenuProps {
  options: readonly OptionsMenuEntry[];
  classes?: StylesOf<'iconButton' | 'icon' | 'menu' | 'menuItem'>;
  ariaLabel?: string;
}

const BUTTON_ID = 'options-menu-button';
const MENU_ID = 'options-menu';

/** Cards are pressed as a whole, and hear what happens in their menu. */
const keepToMenu = (event: MouseEvent) => event.stopPropagation();

/** What can be done with a card, behind three dots. */
export function OptionsMenu({ options, classes = {}, ariaLabel = 'more options' }: OptionsMenuProps) {
  const [anchor, setAnchor] = useState<HTMLElement>();
  const isOpen = anchor !== undefined;
  const open = (event: MouseEvent<HTMLElement>) => {
    keepToMenu(event);
    setAnchor(event.currentTarget);
  };
  const choose = ({ name, onClick }: OptionsMenuEntry) => {
    setAnchor(undefined);
    onClick(name);
  };
  return (
    <>
      <IconButton
        id={BUTTON_ID}
        aria-label={ariaLabel}
        aria-haspopup="true"
        aria-expanded={isOpen || undefined}
        aria-controls={isOpen ? MENU_ID : undefined}
        style={classes.iconButton}
        onClick={open}
      >
        <EllipsisVertical
          aria-hidden
          size={20}
          style={{
            transition: 'rotate 0.2s ease-in-out',
            rotate: isOpen ? '-90deg' : '0deg',
            ...classes.icon,
          }}
        />
      </IconButton>
      <Menu
        id={MENU_ID}
        open={isOpen}
        anchorEl={anchor}
        onClick={keepToMenu}
        onClose={() => setAnchor(undefined)}
        anchorOrigin={{ vertical: 'bottom', horizontal: 'right' }}
        transformOrigin={{ vertical: 'top', horizontal: 'right' }}
        slotProps={{
          paper: { elevation: 3, style: { borderRadius: 12, ...classes.menu } },
          list: { 'aria-label': ariaLabel },
        }}
      >
        {options.map((option) => (
          <MenuItem key={option.id ?? option.name} style={classes.menuItem} onClick={() => choose(option)}>
            {option.icon && <ListItemIcon>{option.icon}</ListItemIcon>}
            {option.name}
          </MenuItem>
        ))}
      </Menu>
    </>
  );
}
