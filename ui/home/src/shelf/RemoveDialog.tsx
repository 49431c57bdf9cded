import { isActiveBook } from '@velmora/framework/books';
import type { CourseEntry } from '@velmora/pipeline/downloads';

import { ConfirmDialog } from '../header/ConfirmDialog.tsx';
import { Text } from '../texts/index.ts';

interface RemoveDialogProps {
  /** Stays the same while the dialog closes. */
  book?: CourseEntry;
  isOpen: boolean;
  onClose: () => void;
  onRemove: () => void;
}

export function RemoveDialog({ book, isOpen, onClose, onRemove }: RemoveDialogProps) {
  const canReturn = !book || isActiveBook(book);
  return (
    <ConfirmDialog
      isOpen={isOpen}
      title={<Text id="shelf.removeTitle" />}
      text={
        <Text id={canReturn ? 'shelf.removeText' : 'shelf.removeExpired'} values={{ title: book?.title }} />
      }
      action={<Text id="shelf.removeConfirm" />}
      onClose={onClose}
      onConfirm={onRemove}
    />
  );
}
