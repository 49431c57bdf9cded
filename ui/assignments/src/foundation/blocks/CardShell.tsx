import ButtonBase from '@mui/material/ButtonBase';
import type { CSSProperties, MouseEvent, ReactNode, Ref } from 'react';
import { makeStyles } from 'tss-react/mui';

import { tokens } from '../styles/tokens.ts';

interface CardShellProps {
  backgroundColor?: string;
  children?: ReactNode;
  style?: CSSProperties;
  className?: string;
  classes?: { root?: string };
  isButtonCard?: boolean;
  onClick?: (event: MouseEvent) => void;
  /** Leads to the box; a button card has none. */
  ref?: Ref<HTMLDivElement>;
}

const useStyles = makeStyles({ name: 'CardShell' })({
  root: {
    display: 'block',
    boxSizing: 'border-box',
    padding: 16,
    borderRadius: 8,
    background: tokens.cardBgColor,
    color: tokens.color_text_primary,
    '& *': { boxSizing: 'border-box' },
  },
  button: { display: 'block', width: '100%', borderRadius: 8, font: 'inherit', textAlign: 'start' },
});

/** The rounded box on which every card of the library stands. */
export function CardShell({
  backgroundColor = '',
  children,
  style,
  className = '',
  classes: own,
  isButtonCard = false,
  onClick,
  ref,
}: CardShellProps) {
  const { classes, cx } = useStyles(undefined, { props: { classes: own } });
  const look = {
    className: cx(classes.root, className),
    style: { ...(backgroundColor && { background: backgroundColor }), ...style },
  };
  if (!isButtonCard) {
    return (
      <div ref={ref} {...look}>
        {children}
      </div>
    );
  }
  return (
    <ButtonBase className={classes.button} onClick={onClick}>
      <span {...look}>{children}</span>
    </ButtonBase>
  );
}
