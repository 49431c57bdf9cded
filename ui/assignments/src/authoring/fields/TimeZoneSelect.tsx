import MenuItem from '@mui/material/MenuItem';
import Select from '@mui/material/Select';
import type { TimeZoneOption } from '@velmora/framework/dates';
import { isValidElement, type MouseEvent, type ReactNode, useId } from 'react';
import { makeStyles } from 'tss-react/mui';

import { rem, tokens } from '../../foundation/styles/tokens.ts';
import { useFieldStyles } from './fieldStyles.ts';
import { useFirstLetters } from './useFirstLetters.ts';

export interface TimeZoneSelectProps {
  label?: string;
  value: string;
  onChange: (value: string) => void;
  icons?: { timeZone?: ReactNode } | ReactNode;
  options: readonly TimeZoneOption[];
  className?: string;
  hasError?: boolean;
  hasSuccess?: boolean;
}

const useStyles = makeStyles({ name: 'TimeZoneSelect' })({
  select: {
    width: '100%',
    height: rem(48),
    borderRadius: 8,
    background: tokens.cardBgColor,
    fontSize: tokens.fontSize16,
    '& .MuiSelect-select.MuiSelect-select': {
      display: 'flex',
      alignItems: 'center',
      gap: 8,
      // The kit insists on room for its arrow.
      padding: '0 12px !important',
    },
  },
  chosen: { flex: 1, minWidth: 0, overflow: 'hidden', textOverflow: 'ellipsis', whiteSpace: 'nowrap' },
  paper: {
    width: 'var(--timezone-field-width, 216px)',
    maxHeight: '55vh',
    border: `1px solid ${tokens.cardBorderColor}`,
    borderRadius: 8,
    background: tokens.cardBgColor,
    color: tokens.color_text_primary,
  },
  item: {
    display: 'block',
    padding: '8px 12px',
    fontSize: tokens.fontSize14,
    lineHeight: tokens.lineHeight20,
    whiteSpace: 'normal',
    overflowWrap: 'anywhere',
    '&:hover, &.Mui-focusVisible': { background: tokens.lightThemeColor },
    '&.Mui-selected, &.Mui-selected:hover, &.Mui-selected.Mui-focusVisible': {
      background: tokens.amethystLightColor,
    },
  },
  offset: { display: 'block', color: tokens.mutedTextColor, fontSize: tokens.fontSize12 },
});

export function TimeZoneSelect(props: TimeZoneSelectProps) {
  const { label = '', value, onChange, options, icons, className = '', hasError = false } = props;
  const { classes: field, cx } = useFieldStyles();
  const { classes } = useStyles();
  const labelId = useId();
  const findByLetters = useFirstLetters();
  const chosen = options.find((option) => option.value === value);
  return (
    <div className={cx(field.root, className)} style={{ position: 'relative' }}>
      {label && (
        <span id={labelId} className={cx('field-label', field.label)}>
          {label}
        </span>
      )}
      <Select
        displayEmpty
        labelId={label ? labelId : undefined}
        className={classes.select}
        error={hasError}
        IconComponent={NoArrow}
        // A value that nobody offers is shown, not chosen.
        value={chosen ? value : ''}
        onChange={(event) => onChange(event.target.value)}
        onClick={focusMenu}
        renderValue={() => (
          <>
            <span className={classes.chosen}>{chosen ? `${chosen.abbr} (${chosen.offset})` : value}</span>
            {findIcon(icons)}
          </>
        )}
        MenuProps={{
          disablePortal: true,
          anchorOrigin: { vertical: 'bottom', horizontal: 'left' },
          transformOrigin: { vertical: 'top', horizontal: 'left' },
          slotProps: {
            paper: { className: classes.paper },
            list: { disablePadding: true, onKeyDownCapture: findByLetters },
            transition: { onEntering: showChosen },
          },
        }}
      >
        {options.map((option) => (
          <MenuItem key={option.value} value={option.value} className={classes.item}>
            {option.name}
            <span className={classes.offset}>{option.offset}</span>
          </MenuItem>
        ))}
      </Select>
    </div>
  );
}

/** The menu has opened under the mouse, whose click the kit takes for one beside the field: keys are for the menu. */
function focusMenu({ target, currentTarget }: MouseEvent): void {
  if (target !== currentTarget) return;
  currentTarget.querySelector<HTMLElement>('[role="option"][tabindex="0"]')?.focus({ preventScroll: true });
}

function NoArrow(): null {
  return null;
}

function findIcon(icons: TimeZoneSelectProps['icons']): ReactNode {
  const isRecord = icons && typeof icons === 'object' && 'timeZone' in icons && !isValidElement(icons);
  return isRecord ? icons.timeZone : (icons as ReactNode);
}

/** Brings the chosen entry to the middle of the menu, and nothing else of the page out of its place. */
function showChosen(menu: HTMLElement): void {
  const item = menu.querySelector<HTMLElement>('[aria-selected="true"]');
  if (item) menu.scrollTop = item.offsetTop - (menu.clientHeight - item.offsetHeight) / 2;
}
