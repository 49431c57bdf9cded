import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import { getUserNotes, type NoteRecord } from '@velmora/annotations/sync';
import { useState } from 'react';

import { deletedNotes } from '../notes/deletedNotes.ts';
import { TagMenu } from './TagMenu.tsx';
import { Text } from './texts/index.ts';

interface SelectionBarProps {
  /** Those that the list shows. */
  notes: readonly NoteRecord[];
  selected: ReadonlySet<string>;
  onSelect: (selected: ReadonlySet<string>) => void;
  onClose: () => void;
}

/** What can be done with several notes at once. */
export function SelectionBar({ notes, selected, onSelect, onClose }: SelectionBarProps) {
  const [anchor, setAnchor] = useState<HTMLElement>();
  const own = notes.filter((note) => getUserNotes().isOwn(note));
  // A note that the filter hides since is not meant.
  const chosen = own.filter(({ noteId }) => selected.has(noteId!));
  const isAll = chosen.length === own.length;
  return (
    <Box sx={{ display: 'flex', px: 1, pt: 0.5 }}>
      <Button size="small" onClick={() => onSelect(new Set(isAll ? [] : own.map(({ noteId }) => noteId!)))}>
        <Text id={isAll ? 'selectNone' : 'selectAll'} />
      </Button>
      <Button
        size="small"
        disabled={chosen.length === 0}
        onClick={({ currentTarget }) => setAnchor(currentTarget)}
      >
        <Text id="tags" />
      </Button>
      <Button
        size="small"
        disabled={chosen.length === 0}
        onClick={() => {
          onClose();
          void deletedNotes.delete(chosen.map(({ noteId }) => noteId!));
        }}
      >
        <Text id="delete" />
      </Button>
      <Button size="small" color="secondary" onClick={onClose} sx={{ marginInlineStart: 'auto' }}>
        <Text id="done" />
      </Button>
      {anchor && <TagMenu notes={chosen} anchor={anchor} onClose={() => setAnchor(undefined)} />}
    </Box>
  );
}
