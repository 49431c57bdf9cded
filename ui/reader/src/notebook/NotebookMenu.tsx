import Alert from '@mui/material/Alert';
import CircularProgress from '@mui/material/CircularProgress';
import IconButton from '@mui/material/IconButton';
import Menu from '@mui/material/Menu';
import MenuItem from '@mui/material/MenuItem';
import type { NoteRecord } from '@velmora/annotations/sync';
import { EllipsisVertical } from 'lucide-react';
import { useState } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { BottomNotice } from '../parts/BottomNotice.tsx';
import { exportNotes } from './exportNotes.ts';
import type { NoteFilter } from './noteFilter.ts';
import { Text, type TextId, useText } from './texts/index.ts';

interface NotebookMenuProps {
  notes: readonly NoteRecord[];
  filter: NoteFilter;
  /** The user wants to choose several notes. */
  onSelect: () => void;
}

export function NotebookMenu({ notes, filter, onSelect }: NotebookMenuProps) {
  const say = useText();
  const { book, names } = useBookSession();
  const [anchor, setAnchor] = useState<HTMLElement>();
  const [isSaving, setSaving] = useState(false);
  const [failure, setFailure] = useState<TextId>();
  const act = (run: () => void) => () => {
    setAnchor(undefined);
    run();
  };
  const save = () => {
    setSaving(true);
    exportNotes(book, names, filter)
      .catch((error: unknown) => {
        console.error('The notes were not exported:', error);
        setFailure(navigator.onLine ? 'exportFailed' : 'exportOffline');
      })
      .finally(() => setSaving(false));
  };
  return (
    <>
      <IconButton
        size="small"
        aria-label={say('notebookMenu')}
        aria-haspopup="menu"
        aria-busy={isSaving}
        onClick={({ currentTarget }) => setAnchor(currentTarget)}
      >
        {isSaving ? <CircularProgress size="1.1rem" aria-hidden /> : <EllipsisVertical size="1.1rem" />}
      </IconButton>
      <Menu
        open={anchor !== undefined}
        anchorEl={anchor}
        onClose={() => setAnchor(undefined)}
        slotProps={{ list: { 'aria-label': say('notebookMenu') } }}
      >
        <MenuItem disabled={notes.length === 0} onClick={act(onSelect)}>
          <Text id="selectSeveral" />
        </MenuItem>
        <MenuItem disabled={notes.length === 0 || isSaving} onClick={act(save)}>
          <Text id="export" />
        </MenuItem>
      </Menu>
      <BottomNotice open={failure !== undefined} onClose={() => setFailure(undefined)}>
        <Alert severity="error">{failure && <Text id={failure} />}</Alert>
      </BottomNotice>
    </>
  );
}
