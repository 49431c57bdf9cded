import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import { getUserNotes, type NoteRecord } from '@velmora/annotations/sync';
import { Tag, Trash2 } from 'lucide-react';
import { useState } from 'react';

import { ToolButton } from '../parts/ToolButton.tsx';
import { deleteNotes } from '../study/storeNote.ts';
import { TagMenu, type TagMenuProps } from './TagMenu.tsx';
import { Text, useText } from './texts/index.ts';

interface SelectionBarProps {
  /** The notes that the list shows. */
  notes: readonly NoteRecord[];
  selected: ReadonlySet<string>;
  onSelect: (selected: ReadonlySet<string>) => void;
  onClose: () => void;
}

/** What can be done with several notes at once. */
export function SelectionBar({ notes, selected, onSelect, onClose }: SelectionBarProps) {
  const say = useText();
  /** The notes as they were chosen: those that lose a tag may leave the list meanwhile. */
  const [tagging, setTagging] = useState<Omit<TagMenuProps, 'onClose'>>();
  const own = notes.filter((note) => getUserNotes().isOwn(note));
  // A note that the filter hides since is not meant.
  const chosen = own.filter(({ noteId }) => selected.has(noteId!));
  const isAll = chosen.length === own.length;
  return (
    <Box sx={{ display: 'flex', alignItems: 'center', gap: 0.5, px: 1, pt: 0.5 }}>
      <Button size="small" onClick={() => onSelect(new Set(isAll ? [] : own.map(({ noteId }) => noteId!)))}>
        <Text id={isAll ? 'selectNone' : 'selectAll'} />
      </Button>
      <ToolButton
        label={say('tags')}
        Icon={Tag}
        size="small"
        disabled={chosen.length === 0}
        onClick={({ currentTarget }) => setTagging({ notes: chosen, anchor: currentTarget })}
      />
      <ToolButton
        label={say('delete')}
        Icon={Trash2}
        size="small"
        disabled={chosen.length === 0}
        onClick={() => {
          onClose();
          void deleteNotes(chosen.map(({ noteId }) => noteId!));
        }}
      />
      <Button size="small" color="secondary" onClick={onClose} sx={{ marginInlineStart: 'auto' }}>
        <Text id="done" />
      </Button>
      {tagging && <TagMenu {...tagging} onClose={() => setTagging(undefined)} />}
    </Box>
  );
}
