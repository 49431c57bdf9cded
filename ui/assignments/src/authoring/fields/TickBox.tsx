import type { ChangeEvent } from 'react';
import { makeStyles } from 'tss-react/mui';

import { LibraryIcon } from '../../foundation/icons/LibraryIcon.tsx';
import { tokens } from '../../foundation/styles/tokens.ts';

interface TickBoxProps {
  checked: boolean;
  /** Some of what it stands for is chosen. */
  indeterminate?: boolean;
  disabled?: boolean;
  /** The element that names it; absent inside a label. */
  labelledBy?: string;
  size: number;
  onChange: (event: ChangeEvent<HTMLInputElement>) => void;
}

const useStyles = makeStyles({ name: 'TickBox' })({
  root: {
    position: 'relative',
    flex: 'none',
    display: 'grid',
    color: tokens.amethyst,
    '& input': { position: 'absolute', inset: 0, width: '100%', height: '100%', margin: 0, opacity: 0 },
    '& input:enabled': { cursor: 'pointer' },
    '&:has(:indeterminate)::after': {
      content: '""',
      position: 'absolute',
      inset: '45% 30%',
      borderRadius: 1,
      background: 'currentColor',
      pointerEvents: 'none',
    },
    '&:has(:focus-visible)': {
      outline: `2px solid ${tokens.secondaryButtonFocusColor}`,
      outlineOffset: 2,
      borderRadius: 4,
    },
    '&:has(:disabled)': { color: tokens.disabledTextColor },
  },
});

/** The browser's own check box under the library's icons: long lists of them are drawn at once. */
export function TickBox(props: TickBoxProps) {
  const { checked, indeterminate = false, disabled, labelledBy, size, onChange } = props;
  const { classes } = useStyles();
  return (
    <span className={classes.root}>
      <input
        ref={(input) => {
          if (input) input.indeterminate = indeterminate;
        }}
        type="checkbox"
        aria-labelledby={labelledBy}
        checked={checked}
        disabled={disabled}
        onChange={onChange}
        onClick={(event) => event.stopPropagation()}
      />
      <LibraryIcon name={checked ? 'CheckboxCheckedIcon' : 'CheckboxOutlineIcon'} size={size} />
    </span>
  );
}
