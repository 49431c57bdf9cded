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

interface AssignmentsLayoutProps {
  variant?: 'single' | 'split';
  children: ReactNode;
  classes?: Partial<Record<'root' | 'single' | 'split', string>>;
}

/** The frame of the authoring screens: one pane, or two side by side. */
export function AssignmentsLayout(props: AssignmentsLayoutProps) {
  const { classes } = useStyles(undefined, { props: { classes: props.classes } });
  return (
    <div className={classes.root}>
      <div className={props.variant === 'single' ? classes.single : classes.split}>{props.children}</div>
    </div>
  );
}
