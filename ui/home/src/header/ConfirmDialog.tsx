import Button from '@mui/material/Button';
import Dialog from '@mui/material/Dialog';
import DialogActions from '@mui/material/DialogActions';
import DialogContent from '@mui/material/DialogContent';
import DialogContentText from '@mui/material/DialogContentText';
import DialogTitle from '@mui/material/DialogTitle';
import { type ReactNode, useId } from 'react';

import { Text } from '../texts/index.ts';

interface ConfirmDialogProps {
  isOpen: boolean;
  title: ReactNode;
  text: ReactNode;
  /** What is done when the user agrees. */
  action: ReactNode;
  cancel?: ReactNode;
  onClose: () => void;
  onConfirm: () => void;
}

/** Asks before something is done that can't simply be taken back. */
export function ConfirmDialog({
  isOpen,
  title,
  text,
  action,
  cancel = <Text id="shelf.cancel" />,
  onClose,
  onConfirm,
}: ConfirmDialogProps) {
  const titleId = useId();
  const textId = useId();
  return (
    <Dialog open={isOpen} onClose={onClose} maxWidth="xs" aria-labelledby={titleId} aria-describedby={textId}>
      <DialogTitle id={titleId} variant="h3" sx={{ p: 3, pb: 1.5 }}>
        {title}
      </DialogTitle>
      <DialogContent sx={{ px: 3 }}>
        <DialogContentText id={textId}>{text}</DialogContentText>
      </DialogContent>
      <DialogActions sx={{ p: 3, pt: 0 }}>
        <Button color="secondary" onClick={onClose}>
          {cancel}
        </Button>
        {/* A double click still meets it while the dialog fades. */}
        <Button variant="contained" color="error" onClick={() => isOpen && onConfirm()}>
          {action}
        </Button>
      </DialogActions>
    </Dialog>
  );
}
