import Button, { type ButtonProps } from '@mui/material/Button';
import Menu, { type MenuProps } from '@mui/material/Menu';
import MenuItem from '@mui/material/MenuItem';
import type { MenuListProps } from '@mui/material/MenuList';
import { type ReactNode, useState } from 'react';
import { makeStyles } from 'tss-react/mui';

import { LibraryIcon } from '../icons/LibraryIcon.tsx';
import { rem, tokens } from '../styles/tokens.ts';
import { useLibraryText } from '../texts/LibraryTexts.tsx';

type OptionValue = string | number | boolean;

export interface MenuOption<Value extends OptionValue = OptionValue> {
  value: Value;
  label: ReactNode;
}

type Slot = keyof ReturnType<typeof useStyles>['classes'];

interface LabeledOptionsMenuProps<Option extends MenuOption> {
  options?: readonly (Option | null | undefined)[];
  value?: OptionValue | null;
  onSelect: (option: Option) => void;
  buttonLabel?: ReactNode;
  startIconName?: string;
  endIconName?: string;
  selectedCheckIconName?: string;
  classes?: Partial<Record<Slot, string>>;
  ButtonProps?: ButtonProps;
  /** `MenuListProps` are laid over the list's own. */
  MenuProps?: Partial<MenuProps> & { MenuListProps?: MenuListProps };
}

const MENU_ID = 'labeled-options-menu';

const useStyles = makeStyles({ name: 'LabeledOptionsMenu' })({
  button: {
    minHeight: rem(40),
    color: tokens.navyColor,
    fontSize: tokens.fontSize14,
    fontWeight: tokens.fontWeight500,
    textTransform: 'none',
  },
  endIcon: { marginInlineStart: 14 },
  paper: {
    marginTop: 4,
    borderRadius: 4,
    border: `1px solid ${tokens.amethyst}`,
    background: tokens.cardBgColor,
    color: tokens.color_text_primary,
  },
  item: {
    justifyContent: 'space-between',
    gap: 12,
    minWidth: `min(${rem(282)}, calc(100vw - 64px))`,
    padding: 12,
    fontSize: tokens.fontSize16,
    whiteSpace: 'normal',
    '&.Mui-selected, &.Mui-selected:hover, &.Mui-selected.Mui-focusVisible': {
      background: tokens.amethystLightColor,
      fontWeight: tokens.fontWeight600,
    },
  },
  space: { flex: 'none', width: rem(18) },
});

/** A button that says what is chosen, and offers the choice. */
export function LabeledOptionsMenu<Option extends MenuOption>({
  options = [],
  value,
  onSelect,
  buttonLabel,
  startIconName = 'CalendarIcon',
  endIconName = 'CaretUpIcon',
  selectedCheckIconName = 'TickIcon',
  classes: own,
  ButtonProps: buttonProps = {},
  MenuProps: { MenuListProps: listProps, onClose, ...menuProps } = {},
}: LabeledOptionsMenuProps<Option>) {
  const { classes, cx } = useStyles(undefined, { props: { classes: own } });
  const text = useLibraryText();
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  const isOpen = anchor !== null && options.length > 0;
  const close = () => setAnchor(null);
  const choose = (option: Option) => {
    if (option.value === value) return;
    onSelect(option);
    close();
  };
  return (
    <>
      <Button
        disableRipple
        {...buttonProps}
        id={`${MENU_ID}-trigger`}
        className={cx(classes.button, buttonProps.className)}
        aria-haspopup="true"
        aria-expanded={isOpen || undefined}
        aria-controls={isOpen ? MENU_ID : undefined}
        startIcon={buttonProps.startIcon ?? <LibraryIcon name={startIconName} size={16} />}
        endIcon={
          buttonProps.endIcon ?? <LibraryIcon name={endIconName} size={12} className={classes.endIcon} />
        }
        onClick={(event) => {
          buttonProps.onClick?.(event);
          setAnchor(event.currentTarget);
        }}
      >
        {buttonLabel}
      </Button>
      {options.length > 0 && (
        <Menu
          keepMounted
          anchorOrigin={{ vertical: 'bottom', horizontal: 'right' }}
          transformOrigin={{ vertical: 'top', horizontal: 'right' }}
          {...menuProps}
          // A page can hold several of these menus: only the open one has the name.
          id={isOpen ? MENU_ID : undefined}
          open={isOpen}
          anchorEl={anchor}
          onClose={(event, reason) => {
            onClose?.(event, reason);
            close();
          }}
          slotProps={{
            ...menuProps.slotProps,
            paper: { className: classes.paper },
            list: { disablePadding: true, 'aria-label': text('options'), ...listProps },
          }}
        >
          {options.map((option, position) => {
            if (!option) return null;
            const isSelected = option.value === value;
            return (
              <MenuItem
                key={String(option.value ?? `opt-${position}`)}
                selected={isSelected}
                className={classes.item}
                onClick={() => choose(option)}
              >
                {option.label}
                {isSelected ? (
                  <LibraryIcon name={selectedCheckIconName} size={18} />
                ) : (
                  <span className={classes.space} />
                )}
              </MenuItem>
            );
          })}
        </Menu>
      )}
    </>
  );
}
