import type { ReactNode } from 'react';
import { makeStyles } from 'tss-react/mui';

import { tokens } from '../../foundation/styles/tokens.ts';

const useStyles = makeStyles({ name: 'AssignmentsLayout' })({
  root: { width: '100%' },
  single: { display: 'grid', gap: 24, gridTemplateColumns: 'minmax(0, 1fr)' },
  split: {
    display: 'grid',
    gap: 24,
    alignItems: 'start',
    gridTemplateColumns: 'minmax(0, 1fr)',
    [tokens['mlg-min']]: { gridTemplateColumns: 'repeat(2, minmax(0, 1fr))' },
  },
});

/** The frame of the authoring screens: one pane, or two side by side. */
export function AssignmentsLayout(props: { variant?: 'single' | 'split'; children: ReactNode }) {
  const { classes } = useStyles();
  return (
    <div className={classes.root}>
      <div className={props.variant === 'single' ? classes.single : classes.split}>{props.children}</div>
    </div>
  );
}
