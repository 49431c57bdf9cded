import { makeStyles } from 'tss-react/mui';

import { LoadingWrapper } from '../blocks/LoadingWrapper.tsx';
import { PillButton } from '../blocks/PillButton.tsx';
import { rem, tokens } from '../styles/tokens.ts';
import { dialogStyles } from './dialogStyles.ts';
import { MessageDialog, type MessageDialogProps } from './MessageDialog.tsx';

interface ConfirmationCardProps extends MessageDialogProps {
  cancelText?: string;
  onCancel?: (() => void) | null;
}

const useStyles = makeStyles({ name: 'ConfirmationCard' })({
  ...dialogStyles,
  paper: { ...dialogStyles.paper, width: rem(584), maxWidth: 800, padding: 48 },
  title: { ...dialogStyles.title, fontSize: tokens.fontSize24 },
});

/** Asks before something is done. */
export function ConfirmationCard({
  classes: own,
  confirmText = 'Confirm',
  cancelText = 'Cancel',
  onConfirm,
  onCancel,
  isLoading,
  ...props
}: ConfirmationCardProps) {
  const { classes } = useStyles(undefined, { props: { classes: own } });
  const finish = (action?: (() => void) | null) => () => {
    action?.();
    props.onClose?.();
  };
  return (
    <MessageDialog {...props} slots={classes}>
      <LoadingWrapper isLoading={isLoading}>
        <PillButton look="outlined" className={classes.button} onClick={finish(onCancel)}>
          {cancelText}
        </PillButton>
      </LoadingWrapper>
      <LoadingWrapper isLoading={isLoading}>
        <PillButton className={classes.button} onClick={finish(onConfirm)}>
          {confirmText}
        </PillButton>
      </LoadingWrapper>
    </MessageDialog>
  );
}
