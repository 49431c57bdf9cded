import type { MouseEvent } from 'react';
import { makeStyles } from 'tss-react/mui';

import { LoadingWrapper } from '../blocks/LoadingWrapper.tsx';
import { PillButton } from '../blocks/PillButton.tsx';
import { tokens } from '../styles/tokens.ts';

interface PublishButtonProps {
  label: string;
  onClick: (event: MouseEvent) => void;
  disabled?: boolean;
  isLoading?: boolean | null;
}

const useStyles = makeStyles({ name: 'PublishButton' })({
  button: {
    marginInlineStart: 10,
    padding: '8px 16px',
    '&:hover': { background: tokens.amethyst, opacity: 0.9 },
  },
});

/** Completes a flow. */
export function PublishButton({ label, onClick, disabled = false, isLoading = null }: PublishButtonProps) {
  const { classes } = useStyles();
  return (
    <LoadingWrapper isLoading={isLoading}>
      <PillButton className={classes.button} disabled={disabled} onClick={onClick}>
        {label}
      </PillButton>
    </LoadingWrapper>
  );
}
