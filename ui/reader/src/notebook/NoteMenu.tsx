import Menu from '@mui/material/Menu';
import MenuItem from '@mui/material/MenuItem';
import type { NoteRecord } from '@velmora/annotations/sync';
import { useState } from 'react';

import { openedNote } from '../study/openedNote.ts';
import { deleteNotes } from '../study/storeNote.ts';
import { kindOf } from './noteFilter.ts';
import { TagMenu } from './TagMenu.tsx';
import { Text, useText } from './texts/index.ts';

export interface NoteMenuPlace {
  note: NoteRecord;
  isOwn: boolean;
  isMissing: boolean;
  anchor: HTMLElement;
}

/** What can be done with one note of the list. */
export function NoteMenu({ note, isOwn, anchor, onClose }: NoteMenuPlace & { onClose: () => void }) {
  const say = useText();
  const [isTagging, setTagging] = useState(false);
  if (isTagging) return <TagMenu notes={[note]} anchor={anchor} onClose={onClose} />;
  const act = (run: () => void) => () => {
    onClose();
    run();
  };
  const hasEditor = kindOf(note) !== 'bookmark';
  return (
    <Menu open anchorEl={anchor} onClose={onClose} slotProps={{ list: { 'aria-label': say('more') } }}>
      {hasEditor && (
        <MenuItem onClick={act(() => openedNote.open(note))}>
          <Text id={isOwn ? 'edit' : 'read'} />
        </MenuItem>
      )}
      {isOwn && (
        <MenuItem onClick={() => setTagging(true)}>
          <Text id="tags" />
        </MenuItem>
      )}
      {isOwn && (
        <MenuItem onClick={act(() => void deleteNotes([note.noteId!]))}>
          <Text id="delete" />
        </MenuItem>
      )}
    </Menu>
  );
}
