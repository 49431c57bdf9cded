import Button from '@mui/material/Button';
import IconButton from '@mui/material/IconButton';
import MenuItem from '@mui/material/MenuItem';
import Paper from '@mui/material/Paper';
import Stack from '@mui/material/Stack';
import TextField from '@mui/material/TextField';
import Typography from '@mui/material/Typography';
import { AnnotationUtil } from '@velmora/annotations/library';
import { HighlightColorPicker } from '@velmora/annotations/study-options';
import type { NoteRecord } from '@velmora/annotations/sync';
import { NotesEditor } from '@velmora/framework/components';
import { X } from 'lucide-react';
import { useEffect, useState } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { HEADER_HEIGHT } from '../screen/HeaderRow.tsx';
import { holdArrowKeys } from '../screen/usePageKeys.ts';
import { findTaughtCourses } from './courses.ts';
import { noteDraft } from './noteDraft.ts';
import { Quote } from './Quote.tsx';
import { getStudyTheme } from './studyTheme.ts';
import { useText } from './texts/index.ts';

interface NoteEditorProps {
  /** Without an id it is a new one. */
  note: NoteRecord;
  /** Stores the note and closes the editor, which stays open when that fails. */
  onSave: (note: NoteRecord) => void;
  onDelete: () => void;
  onClose: () => void;
}

const PRIVATE = '';

/**
 * A card beside the text, in which a note is written while the book can be read on. However it is closed, what was
 * written is stored.
 */
export function NoteEditor({ note, onSave, onDelete, onClose }: NoteEditorProps) {
  const { book, style } = useBookSession();
  const say = useText();
  const [edited, setEdited] = useState(note);
  const courses = findTaughtCourses(book.details.bookId);
  const title = say(note.highlight?.noteText ? 'editNote' : 'newNote');

  const change = (changed: Partial<NoteRecord>) => {
    const next = { ...edited, ...changed };
    setEdited(next);
    noteDraft.keep(next);
  };
  const leave = (close: () => void) => {
    noteDraft.drop();
    close();
  };
  // A new note without a word is none.
  const isVoid = !note.noteId && !edited.highlight?.noteText?.trim();
  const finish = () => (edited === note || isVoid ? leave(onClose) : onSave(edited));
  // Another note is opened, or the book is closed.
  useEffect(() => () => void noteDraft.store(), []);

  return (
    <Paper
      component="section"
      aria-label={title}
      elevation={8}
      onKeyDown={(event) => {
        holdArrowKeys(event);
        if (event.key !== 'Escape' && !(event.key === 'Enter' && event.ctrlKey)) return;
        event.stopPropagation();
        finish();
      }}
      sx={{
        position: 'absolute',
        zIndex: 'drawer',
        top: `calc(${HEADER_HEIGHT} + 16px)`,
        insetInlineEnd: 24,
        width: 'min(20.5rem, calc(100% - 48px))',
        p: 2,
        bgcolor: 'surface.raised',
      }}
    >
      <Stack spacing={1.5}>
        <Stack direction="row" sx={{ alignItems: 'center', justifyContent: 'space-between' }}>
          <Typography variant="h4" component="h2">
            {title}
          </Typography>
          <IconButton size="small" edge="end" aria-label={say('close')} onClick={finish}>
            <X size="1.1rem" />
          </IconButton>
        </Stack>
        <Quote note={edited} />
        <NotesEditor
          isEditor
          value={edited.highlight?.noteText}
          handleChange={({ target }) =>
            change({ highlight: { ...edited.highlight, noteText: target.value } })
          }
          inputSpec={{ rows: undefined, minRows: 5, rowsMax: 14 }}
        />
        {!edited.shared && (
          <HighlightColorPicker
            types={AnnotationUtil.getTypes()}
            selected={AnnotationUtil.getTypes().find(({ colorName }) => colorName === edited.color)?.char}
            highlightWithNotes
            themeProps={getStudyTheme(style.theme)}
            onChange={(char) =>
              change({ color: AnnotationUtil.getTypes().find((type) => type.char === char)?.colorName })
            }
            onDelete={() => undefined}
          />
        )}
        {courses.length > 0 && (
          <TextField
            select
            size="small"
            label={say('shareWith')}
            value={edited.shared ? (edited.courseId ?? PRIVATE) : PRIVATE}
            onChange={({ target }) =>
              change(
                target.value === PRIVATE
                  ? { shared: false, color: 'Yellow' }
                  : { shared: true, color: 'Blue', courseId: target.value },
              )
            }
          >
            <MenuItem value={PRIVATE}>{say('nobody')}</MenuItem>
            {courses.map(({ course_id, course_name }) => (
              <MenuItem key={course_id} value={course_id}>
                {course_name ?? course_id}
              </MenuItem>
            ))}
          </TextField>
        )}
        <Stack direction="row" spacing={1} sx={{ justifyContent: 'flex-end' }}>
          {note.noteId && (
            <Button color="secondary" onClick={() => leave(onDelete)}>
              {say('delete')}
            </Button>
          )}
          <Button variant="contained" onClick={finish}>
            {say('done')}
          </Button>
        </Stack>
      </Stack>
    </Paper>
  );
}
