import ButtonBase from '@mui/material/ButtonBase';
import Menu from '@mui/material/Menu';
import MenuItem from '@mui/material/MenuItem';
import Select from '@mui/material/Select';
import { statusColorUtils } from '@velmora/framework/assignments';
import { type CSSProperties, type MouseEvent, useState } from 'react';
import { makeStyles } from 'tss-react/mui';

import { LibraryIcon } from '../icons/LibraryIcon.tsx';
import { tokens } from '../styles/tokens.ts';
import { useLibraryText } from '../texts/LibraryTexts.tsx';
import { useCellStyles } from './cellStyles.ts';

interface DropdownOption {
  label?: string;
  value: string;
  /** Not offered any more, but still the name of a current value. */
  hidden?: boolean;
}

interface DropdownTemplateProps {
  value?: string | null;
  options: readonly DropdownOption[];
  onChange: (value: string) => void;
  disabled?: boolean;
  variant?: 'text' | 'chip';
  /** Colours chips by the status that a value names. */
  statusBased?: boolean;
  iconPosition?: 'outside' | 'inside';
  menuTitle?: string | null;
  chipStyle?: CSSProperties | null;
  menuChipStyle?: CSSProperties | null;
  /** Names the select, which has no text of its own. */
  'aria-label'?: string;
}

const useStyles = makeStyles({ name: 'DropdownTemplate' })({
  select: {
    color: 'inherit',
    font: 'inherit',
    '& .MuiSelect-select': { display: 'flex', alignItems: 'center', gap: 4, padding: '4px 0' },
  },
  item: { justifyContent: 'space-between', gap: 12, fontSize: tokens.fontSize14 },
  selected: { color: tokens.amethyst, fontWeight: tokens.fontWeight600 },
  chipButton: { gap: 4, borderRadius: 4, font: 'inherit' },
});

/** A value of a row that can be changed in its place. */
export function DropdownTemplate(props: DropdownTemplateProps) {
  const { options, variant = 'text', menuTitle, statusBased } = props;
  const labelOf = (value: string) => options.find((option) => option.value === value)?.label || value;
  const colorsOf = (value: string): CSSProperties => {
    if (!statusBased) return {};
    const { backgroundColor, color } = statusColorUtils.getStatusStyles(value.toLowerCase());
    return { backgroundColor, color };
  };
  const View = variant === 'chip' && menuTitle ? ChipMenu : PlainSelect;
  return (
    <View
      {...props}
      value={props.value ?? ''}
      options={options.filter(({ hidden }) => !hidden)}
      labelOf={labelOf}
      colorsOf={colorsOf}
    />
  );
}

interface ViewProps extends DropdownTemplateProps {
  value: string;
  labelOf: (value: string) => string;
  colorsOf: (value: string) => CSSProperties;
}

function ChipMenu({ value, options, onChange, labelOf, colorsOf, ...props }: ViewProps) {
  const { classes, cx } = useCellStyles();
  const own = useStyles().classes;
  const text = useLibraryText();
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  const choose = (event: MouseEvent, chosen: string) => {
    event.stopPropagation();
    setAnchor(null);
    if (chosen !== value) onChange(chosen);
  };
  return (
    <>
      <ButtonBase
        className={own.chipButton}
        disabled={props.disabled}
        aria-label={text('changeValue', { label: labelOf(value) })}
        aria-haspopup="true"
        aria-expanded={anchor !== null}
        onClick={(event) => {
          event.stopPropagation();
          setAnchor(event.currentTarget);
        }}
      >
        <span className={classes.chip} style={props.chipStyle ?? colorsOf(value)}>
          {labelOf(value)}
          <Caret isOpen={anchor !== null} />
        </span>
      </ButtonBase>
      <Menu
        open={anchor !== null}
        anchorEl={anchor}
        autoFocus={false}
        onClose={() => setAnchor(null)}
        onClick={(event) => event.stopPropagation()}
        anchorOrigin={{ vertical: 'bottom', horizontal: 'right' }}
        transformOrigin={{ vertical: 'top', horizontal: 'right' }}
        slotProps={{ list: { 'aria-label': props.menuTitle ?? undefined } }}
      >
        <MenuItem disabled>{props.menuTitle}</MenuItem>
        {options.map((option) => (
          <MenuItem
            key={option.value}
            selected={option.value === value}
            onClick={(event) => choose(event, option.value)}
          >
            <span className={cx(classes.chip)} style={props.menuChipStyle ?? colorsOf(option.value)}>
              {labelOf(option.value)}
            </span>
          </MenuItem>
        ))}
      </Menu>
    </>
  );
}

function PlainSelect({ value, options, onChange, labelOf, colorsOf, ...props }: ViewProps) {
  const { classes, cx } = useCellStyles();
  const own = useStyles().classes;
  const text = useLibraryText();
  const [isOpen, setIsOpen] = useState(false);
  const isChip = props.variant === 'chip';
  const isInside = props.iconPosition === 'inside';
  const draw = (current: string) => {
    const caret = <Caret isOpen={isOpen} />;
    if (!isChip) return <span className={classes.text}>{labelOf(current)}</span>;
    return (
      <>
        <span className={classes.chip} style={colorsOf(current)}>
          {labelOf(current)}
          {isInside && caret}
        </span>
        {!isInside && caret}
      </>
    );
  };
  return (
    <Select
      variant="standard"
      disableUnderline
      displayEmpty
      className={own.select}
      value={value}
      disabled={props.disabled}
      renderValue={draw}
      IconComponent={isChip ? NoIcon : undefined}
      aria-label={props['aria-label'] ?? text('changeValue', { label: labelOf(value) })}
      open={isOpen}
      onOpen={() => setIsOpen(true)}
      onClose={() => setIsOpen(false)}
      onClick={(event) => event.stopPropagation()}
      onChange={(event) => {
        event.stopPropagation?.();
        event.preventDefault?.();
        onChange(event.target.value);
      }}
      MenuProps={{
        onClick: (event) => event.stopPropagation(),
        anchorOrigin: { vertical: 'bottom', horizontal: 'left' },
        transformOrigin: { vertical: 'top', horizontal: 'left' },
      }}
    >
      {options.map((option) => (
        <MenuItem
          key={option.value}
          value={option.value}
          className={cx(own.item, option.value === value && own.selected)}
        >
          {labelOf(option.value)}
          {option.value === value && <LibraryIcon name="TickIcon" size={16} />}
        </MenuItem>
      ))}
    </Select>
  );
}

function Caret({ isOpen }: { isOpen: boolean }) {
  const { classes, cx } = useCellStyles();
  return (
    <LibraryIcon
      name="DropdownCaretDownIcon"
      size={14}
      className={cx(classes.caret, isOpen && classes.caretOpen)}
    />
  );
}

function NoIcon() {
  return null;
}
