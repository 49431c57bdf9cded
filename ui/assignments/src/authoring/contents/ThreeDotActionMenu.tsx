import Divider from '@mui/material/Divider';
import IconButton from '@mui/material/IconButton';
import Menu from '@mui/material/Menu';
import MenuItem from '@mui/material/MenuItem';
import { type ReactNode, useState } from 'react';
import { makeStyles } from 'tss-react/mui';

import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { rem, tokens } from '../../foundation/styles/tokens.ts';

export interface ActionMenuItem {
  id: string;
  label: string;
  onClick?: (() => void) | null;
  /** A line above it. */
  divider?: boolean;
  /** Why it can't be done now; it stands below the label. */
  refusal?: string;
}

interface ThreeDotActionMenuProps {
  menuItems?: readonly ActionMenuItem[];
  ariaLabel?: string;
  onOpenChange?: ((isOpen: boolean) => void) | null;
}

const useStyles = makeStyles({ name: 'ThreeDotActionMenu' })({
  button: {
    flex: 'none',
    width: rem(24),
    height: rem(24),
    minHeight: 0,
    padding: 4,
    color: tokens.navyColor,
    transition: 'transform 0.15s',
  },
  open: { transform: 'rotate(90deg)' },
  paper: {
    minWidth: rem(200),
    padding: 8,
    borderRadius: 12,
    border: `1px solid ${tokens.cardBorderColor}`,
    background: tokens.cardBgColor,
    color: tokens.color_text_primary,
  },
  item: { minHeight: rem(40), borderRadius: 8, fontSize: tokens.fontSize14 },
  refused: { display: 'block', cursor: 'default', color: tokens.mutedTextColor, whiteSpace: 'normal' },
});

/** The further actions of a row; without any there is no button. */
export function ThreeDotActionMenu({
  menuItems = [],
  ariaLabel = 'Open menu',
  onOpenChange,
}: ThreeDotActionMenuProps) {
  const { classes, cx } = useStyles();
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  const open = (button: HTMLElement | null) => {
    setAnchor(button);
    onOpenChange?.(button !== null);
  };
  if (menuItems.length === 0) return null;
  return (
    <>
      <IconButton
        disableRipple
        className={cx(classes.button, anchor !== null && classes.open)}
        aria-label={ariaLabel}
        aria-haspopup="menu"
        aria-expanded={anchor ? true : undefined}
        onClick={(event) => {
          event.stopPropagation();
          open(event.currentTarget);
        }}
      >
        <LibraryIcon name="ThreeDotMenuIcon" size={16} />
      </IconButton>
      {anchor && (
        <Menu
          open
          anchorEl={anchor}
          onClose={() => open(null)}
          // Neither a press nor a key in the menu is one on the row that holds it.
          onClick={(event) => event.stopPropagation()}
          onKeyDown={(event) => event.stopPropagation()}
          anchorOrigin={{ vertical: 'bottom', horizontal: 'right' }}
          transformOrigin={{ vertical: 'top', horizontal: 'right' }}
          slotProps={{
            paper: { className: classes.paper },
            list: { disablePadding: true, disabledItemsFocusable: true, 'aria-label': ariaLabel },
          }}
        >
          {menuItems.flatMap(({ id, label, onClick, divider, refusal }): ReactNode[] => [
            divider && <Divider key={`${id} line`} component="li" />,
            <MenuItem
              key={id}
              className={cx(classes.item, refusal && classes.refused)}
              aria-disabled={refusal ? true : undefined}
              onClick={() => {
                if (refusal) return;
                open(null);
                onClick?.();
              }}
            >
              {label}
              {refusal && <div>{refusal}</div>}
            </MenuItem>,
          ])}
        </Menu>
      )}
    </>
  );
}
