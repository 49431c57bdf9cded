import type { MenuProps } from '@mui/material/Menu';
import MenuItem, { type MenuItemProps } from '@mui/material/MenuItem';
import { makeStyles } from 'tss-react/mui';

import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { rem, tokens } from '../../foundation/styles/tokens.ts';

export interface SettingsOption {
  value: string;
  label: string;
}

export interface SettingsSelectConfig {
  /** The mark beside the chosen option; there unless this is false. */
  showSelectedCheckIcon?: boolean;
}

export const useSelectStyles = makeStyles({ name: 'SettingsSelect' })({
  root: {
    minWidth: `min(${rem(220)}, 100%)`,
    maxWidth: rem(296),
    width: '100%',
  },
  select: {
    width: '100%',
    height: rem(48),
    borderRadius: 8,
    background: tokens.cardBgColor,
    fontSize: tokens.fontSize16,
  },
  paper: {
    marginTop: 4,
    border: `1px solid ${tokens.cardBorderColor}`,
    borderRadius: 8,
    background: tokens.cardBgColor,
    color: tokens.color_text_primary,
  },
  item: {
    display: 'flex',
    justifyContent: 'space-between',
    gap: 12,
    minHeight: rem(44),
    fontSize: tokens.fontSize16,
    fontWeight: tokens.fontWeight400,
    whiteSpace: 'normal',
    '&.Mui-selected': { fontWeight: tokens.fontWeight600 },
  },
  noTick: { flex: 'none', width: rem(18), height: rem(18) },
});

type SelectClasses = Pick<ReturnType<typeof useSelectStyles>['classes'], 'item' | 'noTick'>;

/** One entry of a select. Labels stay in line, whichever has the mark. */
export function renderSettingsMenuItem(
  { value, label }: SettingsOption,
  chosen: string,
  classes: SelectClasses,
  itemProps: MenuItemProps = {},
  showSelectedCheckIcon = true,
) {
  const isChosen = value === chosen;
  return (
    <MenuItem {...itemProps} key={value} value={value} selected={isChosen} className={classes.item}>
      {label}
      {showSelectedCheckIcon &&
        (isChosen ? <LibraryIcon name="TickIcon" size={18} /> : <span className={classes.noTick} />)}
    </MenuItem>
  );
}

/** The menu hangs below its field. */
export function buildSettingsMenuProps(
  paperClass: string,
  extra: Partial<MenuProps> = {},
): Partial<MenuProps> {
  const paper = extra.slotProps?.paper;
  return {
    anchorOrigin: { vertical: 'bottom', horizontal: 'left' },
    transformOrigin: { vertical: 'top', horizontal: 'left' },
    ...extra,
    slotProps: {
      ...extra.slotProps,
      paper: { ...(typeof paper === 'object' && paper), className: paperClass },
    },
  };
}
