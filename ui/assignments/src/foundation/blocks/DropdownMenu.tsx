import IconButton from '@mui/material/IconButton';
import Menu from '@mui/material/Menu';
import MenuItem from '@mui/material/MenuItem';
import { type CSSProperties, type ReactNode, useState } from 'react';
import { makeStyles } from 'tss-react/mui';

import { LibraryIcon } from '../icons/LibraryIcon.tsx';
import { rem, tokens } from '../styles/tokens.ts';

export interface DropdownItem {
  id: string;
  label: string;
  onClick?: (() => void) | null;
}

interface DropdownMenuProps<Item extends DropdownItem> {
  items: readonly Item[];
  triggerAriaLabel: string;
  triggerContent?: ReactNode;
  triggerStyle?: CSSProperties;
  triggerHoverStyle?: CSSProperties;
  dropdownStyle?: CSSProperties;
  menuItemStyle?: CSSProperties;
  /** Draws an item, which stays a menu item that is chosen by a click or by Enter. */
  renderItem?: (item: Item, isHovered: boolean, close: () => void) => ReactNode;
  /** Places the menu into the body of `frameDoc`, the page of the frame in which the component is shown. */
  usePortal?: boolean;
  frameDoc?: Document | null;
}

const MENU_ID = 'dropdown-menu';

const useStyles = makeStyles({ name: 'DropdownMenu' })({
  trigger: { borderRadius: 4, color: tokens.navyColor },
  paper: {
    padding: 0,
    border: `1px solid ${tokens.cardBorderColor}`,
    background: tokens.cardBgColor,
    color: tokens.color_text_primary,
  },
  item: {
    minHeight: rem(40),
    fontSize: tokens.fontSize14,
    borderBottom: `1px solid ${tokens.menuListDividerColor}`,
    '&:last-of-type': { borderBottom: 'none !important' },
  },
  drawnItem: { padding: 0, whiteSpace: 'normal', '&:hover': { background: 'none' } },
});

export function DropdownMenu<Item extends DropdownItem>(props: DropdownMenuProps<Item>) {
  const { items, renderItem, usePortal = false, frameDoc } = props;
  const { classes } = useStyles();
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  const [isOverTrigger, setIsOverTrigger] = useState(false);
  const [hoveredId, setHoveredId] = useState<string | null>(null);
  const isOpen = anchor !== null;
  const close = () => setAnchor(null);

  return (
    <>
      <IconButton
        className={classes.trigger}
        aria-label={props.triggerAriaLabel}
        aria-haspopup="true"
        aria-controls={isOpen ? MENU_ID : undefined}
        aria-expanded={isOpen}
        style={{ ...(isOverTrigger && props.triggerHoverStyle), ...props.triggerStyle }}
        onPointerEnter={() => setIsOverTrigger(true)}
        onPointerLeave={() => setIsOverTrigger(false)}
        onClick={(event) => {
          event.stopPropagation();
          setAnchor(event.currentTarget);
        }}
      >
        {props.triggerContent ?? <LibraryIcon name="ThreeDotMenuIcon" />}
      </IconButton>
      <Menu
        // A page can hold several of these menus: only the open one has the name.
        id={isOpen ? MENU_ID : undefined}
        keepMounted
        open={isOpen}
        anchorEl={anchor}
        onClose={close}
        onClick={(event) => event.stopPropagation()}
        anchorOrigin={{ vertical: 'bottom', horizontal: 'right' }}
        transformOrigin={{ vertical: 'top', horizontal: 'right' }}
        disablePortal={!usePortal}
        container={usePortal ? frameDoc?.body : undefined}
        slotProps={{
          paper: { className: classes.paper, style: props.dropdownStyle },
          list: { disablePadding: true, 'aria-label': props.triggerAriaLabel },
        }}
      >
        {items.map((item) => (
          <MenuItem
            key={item.id}
            className={renderItem ? classes.drawnItem : classes.item}
            style={renderItem ? undefined : props.menuItemStyle}
            onPointerEnter={() => setHoveredId(item.id)}
            onPointerLeave={() => setHoveredId(null)}
            onClick={() => {
              item.onClick?.();
              close();
            }}
          >
            {renderItem ? renderItem(item, item.id === hoveredId, close) : item.label}
          </MenuItem>
        ))}
      </Menu>
    </>
  );
}
