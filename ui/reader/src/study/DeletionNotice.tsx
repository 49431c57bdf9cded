import Button from '@mui/material/Button';
import type { NoteRecord } from '@velmora/annotations/sync';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';

import { reportAction } from '../analytics/reportAction.ts';
import { useBookSession } from '../book/bookSession.ts';
import { useShortcutLabels, useShortcuts } from '../keys/useShortcuts.ts';
import { deletedNotes } from '../notes/deletedNotes.ts';
import { BottomNotice } from '../parts/BottomNotice.tsx';
import { useText } from './texts/index.ts';

/** In milliseconds, and longer while the pointer or the keys are on it. */
const DELETE_TIMEOUT = 8000;

/** Offers to bring back what was just deleted, here or in a panel; Ctrl and Z do the same. */
export const DeletionNotice = observer(function DeletionNotice() {
  const { pages } = useBookSession();
  const say = useText();
  const withShortcut = useShortcutLabels();
  const { notes } = deletedNotes;
  const undo = () => {
    if (findKind(notes) === 'Bookmark') reportAction('undoRemoveBookmark');
    void deletedNotes.restore();
  };
  // The next book, and the next user, have nothing to do with them.
  useEffect(() => () => deletedNotes.forget(), []);
  // Also when there is nothing to bring back: the browser would take words out of a note that is open.
  useShortcuts({ undo: () => notes.length > 0 && undo() }, pages);
  return (
    <BottomNotice
      key={notes[0]?.noteId}
      open={notes.length > 0}
      autoHideDuration={DELETE_TIMEOUT}
      onClose={(_event, reason) => reason !== 'clickaway' && deletedNotes.forget()}
      message={say('deleted', { count: notes.length, kind: findKind(notes) })}
      action={
        <Button color="inherit" size="small" title={withShortcut(say('undo'), 'undo')} onClick={undo}>
          {say('undo')}
        </Button>
      }
    />
  );
});

/** What was written counts for more than the highlight on which it stood. */
function findKind(notes: readonly NoteRecord[]): string {
  if (notes.some(({ highlight }) => highlight?.noteText?.trim())) return 'note';
  const [first] = notes;
  return first?.annotationType === 'Highlight' ? 'highlight' : (first?.annotationType ?? 'note');
}
