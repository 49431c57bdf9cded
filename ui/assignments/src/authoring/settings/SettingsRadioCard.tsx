import type { ReactNode } from 'react';
import { makeStyles } from 'tss-react/mui';

import { rem, tokens } from '../../foundation/styles/tokens.ts';

interface SettingsRadioCardProps {
  id: string;
  /** Name of the group, in which the arrow keys move. */
  name?: string;
  title: string;
  description: string;
  selected?: boolean;
  disabled?: boolean;
  onSelect?: ((id: string) => void) | null;
  /** Below the texts; a press there doesn't choose the card. */
  children?: ReactNode;
}

const useStyles = makeStyles({ name: 'SettingsRadioCard' })({
  card: {
    padding: 24,
    border: `1px solid ${tokens.cardBorderColor}`,
    borderRadius: 12,
    '&:hover': { borderColor: tokens.accentHotspotColor },
  },
  // With its border the card keeps its size.
  selected: { padding: 23, '&, &:hover': { border: `2px solid ${tokens.amethyst}` } },
  disabled: {
    opacity: 0.6,
    '&, & label': { cursor: 'not-allowed' },
    '&:hover': { borderColor: tokens.cardBorderColor },
  },
  label: {
    display: 'grid',
    gridTemplateColumns: `${rem(18)} minmax(0, 1fr)`,
    columnGap: 12,
    cursor: 'pointer',
  },
  radio: {
    display: 'grid',
    placeItems: 'center',
    width: rem(18),
    height: rem(18),
    margin: '3px 0 0',
    border: `2px solid ${tokens.amethyst}`,
    borderRadius: '50%',
    appearance: 'none',
    cursor: 'inherit',
    '&:checked::before': {
      content: '""',
      width: rem(10),
      height: rem(10),
      borderRadius: '50%',
      background: tokens.amethyst,
    },
    '&:focus-visible': { outline: `2px solid ${tokens.secondaryButtonFocusColor}`, outlineOffset: 2 },
  },
  title: { fontSize: tokens.fontSize16, fontWeight: tokens.fontWeight600, lineHeight: 1.5 },
  description: { gridColumn: 2, fontSize: tokens.fontSize14, lineHeight: 1.5 },
  more: { marginTop: 12, paddingInlineStart: 30 },
});

/** One of several ways, told in two lines. */
export function SettingsRadioCard(props: SettingsRadioCardProps) {
  const { id, name, title, description, selected = false, disabled = false, onSelect, children } = props;
  const { classes, cx } = useStyles();
  const radioId = `settings-radio-card-${id}`;
  return (
    <div className={cx(classes.card, selected && classes.selected, disabled && classes.disabled)}>
      <label htmlFor={radioId} className={classes.label}>
        <input
          id={radioId}
          type="radio"
          name={name}
          className={classes.radio}
          checked={selected}
          disabled={disabled}
          onChange={() => onSelect?.(id)}
        />
        <span className={classes.title}>{title}</span>
        <span className={classes.description}>{description}</span>
      </label>
      {children && <div className={classes.more}>{children}</div>}
    </div>
  );
}
