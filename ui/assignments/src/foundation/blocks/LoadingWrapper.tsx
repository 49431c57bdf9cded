import CircularProgress from '@mui/material/CircularProgress';
import { type MouseEvent, type ReactElement, useEffect, useState } from 'react';
import { makeStyles } from 'tss-react/mui';

interface LoadingWrapperProps {
  /** The action that takes a while. */
  children: ReactElement;
  isLoading?: boolean | null;
  /** After so many milliseconds a host that never says it is done no longer keeps the action from being used. */
  resetDelay?: number;
  onClickCapture?: ((event: MouseEvent) => void) | null;
  showSpinner?: boolean;
  spinnerSize?: number;
  spinnerPosition?: 'start' | 'end';
}

const useStyles = makeStyles({ name: 'LoadingWrapper' })({
  // The action stays the same element throughout, so that it keeps the focus.
  idle: { display: 'contents' },
  loading: { display: 'inline-flex', alignItems: 'center', gap: 8 },
  start: { flexDirection: 'row-reverse' },
});

/** Shows beside an action that it is at work, and keeps it from being started twice. */
export function LoadingWrapper({
  children,
  isLoading = null,
  resetDelay = 5000,
  onClickCapture,
  showSpinner = true,
  spinnerSize = 16,
  spinnerPosition = 'end',
}: LoadingWrapperProps) {
  const { classes, cx } = useStyles();
  const [isLate, setIsLate] = useState(false);

  useEffect(() => {
    if (!isLoading) return undefined;
    const timer = setTimeout(() => setIsLate(true), resetDelay);
    return () => {
      clearTimeout(timer);
      setIsLate(false);
    };
  }, [isLoading, resetDelay]);

  const capture = (event: MouseEvent) => {
    if (isLoading && !isLate) {
      event.preventDefault();
      event.stopPropagation();
    } else onClickCapture?.(event);
  };
  const look = isLoading ? cx(classes.loading, spinnerPosition === 'start' && classes.start) : classes.idle;
  return (
    <span className={look} aria-busy={isLoading ?? undefined} onClickCapture={capture}>
      {children}
      {isLoading && showSpinner && <CircularProgress aria-hidden size={spinnerSize} color="inherit" />}
    </span>
  );
}
