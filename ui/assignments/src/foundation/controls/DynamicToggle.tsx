import { type KeyboardEvent, useId } from 'react';
import { makeStyles } from 'tss-react/mui';

import { ACTIVATION_KEYS } from '../constants.ts';
import { LibraryIcon } from '../icons/LibraryIcon.tsx';
import { tokens } from '../styles/tokens.ts';

interface DynamicToggleProps {
  value: boolean;
  onChange: (value: boolean) => void;
  label?: string;
}

const useStyles = makeStyles({ name: 'DynamicToggle' })({
  root: { display: 'inline-flex', alignItems: 'center', gap: 12 },
  label: { color: tokens.navyColor, fontSize: tokens.fontSize14, fontWeight: tokens.fontWeight600 },
  frame: {
    flex: 'none',
    padding: 5,
    borderRadius: 20,
    border: `1px solid ${tokens.amethyst}`,
    background: tokens.cardBgColor,
    cursor: 'pointer',
    transition: 'background 0.3s',
    '&[aria-checked="true"]': { borderColor: tokens.amethystColorV2, background: tokens.amethyst },
  },
  track: { position: 'relative', display: 'block', width: 52, height: 24 },
  thumb: {
    position: 'absolute',
    insetInlineStart: 0,
    display: 'grid',
    placeItems: 'center',
    width: 24,
    height: 24,
    borderRadius: '50%',
    background: tokens.amethyst,
    color: tokens.amethyst,
    transition: 'inset-inline-start 0.3s, background 0.3s',
    '[aria-checked="true"] &': { insetInlineStart: 28, background: tokens.cardBgColor },
  },
  off: { position: 'absolute', insetInlineEnd: 6, top: 7, color: tokens.amethyst },
});

/** A switch with its label. */
export function DynamicToggle({ value, onChange, label = 'Show checkbox' }: DynamicToggleProps) {
  const { classes } = useStyles();
  const labelId = useId();
  const toggle = () => onChange(!value);
  const handleKey = (event: KeyboardEvent) => {
    if (!ACTIVATION_KEYS.includes(event.code)) return;
    event.preventDefault();
    toggle();
  };
  return (
    <span className={classes.root}>
      <span id={labelId} className={classes.label}>
        {label}
      </span>
      <span
        role="switch"
        aria-checked={value}
        aria-labelledby={labelId}
        tabIndex={0}
        className={classes.frame}
        onClick={toggle}
        onKeyDown={handleKey}
      >
        <span className={classes.track}>
          <span className={classes.thumb}>{value && <LibraryIcon name="TickIcon" size={10} />}</span>
          {!value && <LibraryIcon name="CloseIcon" size={10} className={classes.off} />}
        </span>
      </span>
    </span>
  );
}
