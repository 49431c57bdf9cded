import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import Checkbox from '@mui/material/Checkbox';
import FormControlLabel from '@mui/material/FormControlLabel';
import Popover from '@mui/material/Popover';
import TextField from '@mui/material/TextField';
import { getUserNotes, type NoteRecord } from '@velmora/annotations/sync';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';

import { holdArrowKeys } from '../keys/usePageKeys.ts';
import { bookNotes } from '../notes/bookNotes.ts';
import { reportStoreFailure } from '../notes/storeFailure.ts';
import { listTags } from './noteFilter.ts';
import { Text, useText } from './texts/index.ts';

export interface TagMenuProps {
  notes: readonly NoteRecord[];
  anchor: HTMLElement;
  onClose: () => void;
}

/** Gives tags to notes and takes them away; each change counts at once. */
export const TagMenu = observer(function TagMenu({ notes, anchor, onClose }: TagMenuProps) {
  const say = useText();
  const [name, setName] = useState('');
  const ids = notes.map(({ noteId }) => noteId!);
  // As they are now: their tags change while the menu is open.
  const current = ids.map((id) => bookNotes.find(id)).filter((note) => note !== undefined);
  const change = (tagName: string, isAdded: boolean) =>
    getUserNotes()
      .changeTags(ids, { [isAdded ? 'addTags' : 'removeTags']: [{ tagName }] })
      .catch(reportStoreFailure);
  const add = () => {
    const tagName = name.trim().replace(/^#/, '');
    if (!tagName) return;
    setName('');
    void change(tagName, true);
  };
  return (
    <Popover
      open
      anchorEl={anchor}
      onClose={onClose}
      slotProps={{ paper: { role: 'dialog', 'aria-label': say('tags'), onKeyDown: holdArrowKeys } }}
    >
      <Box sx={{ p: 2, width: '16rem' }}>
        <Box
          component="form"
          onSubmit={(event) => {
            event.preventDefault();
            add();
          }}
          sx={{ display: 'flex', gap: 1 }}
        >
          <TextField
            size="small"
            fullWidth
            label={say('newTag')}
            value={name}
            onChange={({ target }) => setName(target.value)}
            inputRef={focusNew}
          />
          <Button type="submit" disabled={!name.trim()}>
            <Text id="add" />
          </Button>
        </Box>
        {listTags(bookNotes.all).map((tag) => {
          const having = current.filter(({ tags = [] }) =>
            tags.some(({ tagName }) => tagName === tag),
          ).length;
          return (
            <FormControlLabel
              key={tag}
              sx={{
                display: 'flex',
                '.MuiFormControlLabel-label': { minWidth: 0, overflowWrap: 'anywhere' },
              }}
              label={tag}
              control={
                <Checkbox
                  size="small"
                  checked={having === current.length}
                  indeterminate={having > 0 && having < current.length}
                  onChange={() => void change(tag, having < current.length)}
                />
              }
            />
          );
        })}
      </Box>
    </Popover>
  );
});

/** The box is opened to write in; given once, as a lasting function. */
function focusNew(input: HTMLInputElement | null): void {
  input?.focus();
}
