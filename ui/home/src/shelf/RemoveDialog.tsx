import Button from '@mui/material/Button';
import Dialog from '@mui/material/Dialog';
import DialogActions from '@mui/material/DialogActions';
import DialogContent from '@mui/material/DialogContent';
import DialogContentText from '@mui/material/DialogContentText';
import DialogTitle from '@mui/material/DialogTitle';
import { isActiveBook } from '@velmora/framework/books';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { useId } from 'react';

import { Text } from '../texts/index.ts';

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
  const canReturn = !book || isActiveBook(book);
  return (
    <Dialog open={isOpen} onClose={onClose} maxWidth="xs" aria-labelledby={titleId} aria-describedby={textId}>
      <DialogTitle id={titleId} variant="h3" sx={{ p: 3, pb: 1.5 }}>
        <Text id="shelf.removeTitle" />
      </DialogTitle>
      <DialogContent sx={{ px: 3 }}>
        <DialogContentText id={textId}>
          <Text id={canReturn ? 'shelf.removeText' : 'shelf.removeExpired'} values={{ title: book?.title }} />
        </DialogContentText>
      </DialogContent>
      <DialogActions sx={{ p: 3, pt: 0 }}>
        <Button color="secondary" onClick={onClose}>
          <Text id="shelf.cancel" />
        </Button>
        <Button variant="contained" color="error" onClick={onRemove}>
          <Text id="shelf.removeConfirm" />
        </Button>
      </DialogActions>
    </Dialog>
  );
}
