import type { CSSProperties } from 'react';
import { makeStyles } from 'tss-react/mui';

import { LoadingWrapper } from '../blocks/LoadingWrapper.tsx';
import { PillButton } from '../blocks/PillButton.tsx';
import { dialogStyles } from './dialogStyles.ts';
import { MessageDialog, type MessageDialogProps } from './MessageDialog.tsx';

interface InfoDialogProps extends MessageDialogProps {
  customStyles?: CSSProperties;
}

const useStyles = makeStyles({ name: 'InfoDialog' })({
  ...dialogStyles,
  paper: {
    ...dialogStyles.paper,
    width: '100%',
    maxWidth: 'min(var(--disclaimer-max-width, 800px), calc(100vw - 32px))',
  },
});

/** Tells something, which one button confirms. */
export function InfoDialog({
  classes: own,
  customStyles,
  confirmText = 'Confirm',
  onConfirm,
  isLoading,
  ...props
}: InfoDialogProps) {
  const { classes } = useStyles(undefined, { props: { classes: own } });
  const confirm = () => {
    onConfirm?.();
    props.onClose?.();
  };
  return (
    <MessageDialog {...props} slots={classes} style={customStyles}>
      <LoadingWrapper isLoading={isLoading}>
        <PillButton className={classes.button} onClick={confirm}>
          {confirmText}
        </PillButton>
      </LoadingWrapper>
    </MessageDialog>
  );
}
