import type { CourseEntry } from '@velmora/pipeline';
import Button from '@mui/material/Button';
import Dialog from '@mui/material/Dialog';
import DialogActions from '@mui/material/DialogActions';
import DialogContent from '@mui/material/DialogContent';
import DialogContentText from '@mui/material/DialogContentText';
import DialogTitle from '@mui/material/DialogTitle';
import { CommonUtils } from '@velmora/framework';
import { useId } from 'react';
import { FormattedMessage } from 'react-intl';

interface RemoveDialogProps {
  /** Stays the same while the dialog closes. */
  book?: CourseEntry;
  isOpen: boolean;
  onClose: () => void;
  onRemove: () => void;
}

export function RemoveDialog({ book, isOpen, onClose, onRemove }: RemoveDialogProps) {
  const titleId = useId();
  const textId = useId();
  const canReturn = !book || CommonUtils.isActiveBook(book);
  return (
    <Dialog open={isOpen} onClose={onClose} maxWidth="xs" aria-labelledby={titleId} aria-describedby={textId}>
      <DialogTitle id={titleId} variant="h3" sx={{ p: 3, pb: 1.5 }}>
        <FormattedMessage id="shelf.removeTitle" />
      </DialogTitle>
      <DialogContent sx={{ px: 3 }}>
        <DialogContentText id={textId}>
          <FormattedMessage
            id={canReturn ? 'shelf.removeText' : 'shelf.removeExpired'}
            values={{ title: book?.title }}
          />
        </DialogContentText>
      </DialogContent>
      <DialogActions sx={{ p: 3, pt: 0 }}>
        <Button color="secondary" onClick={onClose}>
          <FormattedMessage id="shelf.cancel" />
        </Button>
        <Button variant="contained" color="error" onClick={onRemove}>
          <FormattedMessage id="shelf.removeConfirm" />
        </Button>
      </DialogActions>
    </Dialog>
  );
}
