import MenuItem from '@mui/material/MenuItem';
import TextField from '@mui/material/TextField';
import { AnnotationUtil } from '@velmora/annotations/library';
import { HighlightColorPicker } from '@velmora/annotations/study-options';
import type { NoteRecord } from '@velmora/annotations/sync';
import { NotesEditor } from '@velmora/framework/components';

import { useBookSession } from '../book/bookSession.ts';
import { useTaughtCourses } from './courses.ts';
import type { FindWords } from './findWords.ts';
import { Quote } from './Quote.tsx';
import { SideCard } from './SideCard.tsx';
import { getStudyTheme } from './studyTheme.ts';
import { useText } from './texts/index.ts';
import { useDraft } from './useDraft.ts';

export interface EditorProps {
  /** Without an id it is a new one. */
  note: NoteRecord;
  /** Stores the note and closes the editor, which stays open when that fails. */
  onSave: (note: NoteRecord) => void;
  onDelete: () => void;
  onClose: () => void;
  findWords?: FindWords;
}

const PRIVATE = 'private';

export function NoteEditor({
  note,
  findWords,
  isSharing,
  ...actions
}: EditorProps & { isSharing?: boolean }) {
  const { style } = useBookSession();
  const say = useText();
  const isVoid = ({ highlight }: NoteRecord) => !highlight?.noteText?.trim();
  const { edited, change, finish, remove } = useDraft(note, { isVoid, ...actions });
  const courses = useTaughtCourses();
  const types = AnnotationUtil.getTypes();

  return (
    <SideCard
      title={say(isVoid(note) ? 'newNote' : 'editNote')}
      findWords={findWords}
      onDone={finish}
      onDelete={remove}
    >
      <Quote note={edited} />
      <NotesEditor
        isEditor
        value={edited.highlight?.noteText}
        handleChange={({ target }) => change({ highlight: { ...edited.highlight, noteText: target.value } })}
        inputSpec={{ rows: undefined, minRows: 5, rowsMax: 14 }}
      />
      {!edited.shared && (
        <HighlightColorPicker
          types={types}
          selected={types.find(({ colorName }) => colorName === edited.color)?.char}
          themeProps={getStudyTheme(style.theme)}
          onChange={(char) => change(inColor(types.find((type) => type.char === char)?.colorName))}
        />
      )}
      {courses.length > 0 && (
        <TextField
          select
          size="small"
          label={say('shareWith')}
          slotProps={{ select: { defaultOpen: isSharing } }}
          value={edited.shared ? (edited.courseId ?? PRIVATE) : PRIVATE}
          onChange={({ target: { value } }) =>
            change(value === PRIVATE ? takeBack(edited) : share(edited, value))
          }
        >
          <MenuItem value={PRIVATE}>{say('nobody')}</MenuItem>
          {courses.map(({ id, name }) => (
            <MenuItem key={id} value={id}>
              {name}
            </MenuItem>
          ))}
        </TextField>
      )}
    </SideCard>
  );
}

/** The colour tells that a note is shared; its own is kept for when it is taken back. */
function share({ shared, color, highlight }: NoteRecord, courseId: string): Partial<NoteRecord> {
  const kept = shared ? highlight : { ...highlight, privateColor: color };
  return { shared: true, ...inColor('Blue'), courseId, highlight: kept };
}

function takeBack({ highlight }: NoteRecord): Partial<NoteRecord> {
  return { shared: false, ...inColor(highlight?.privateColor as string | undefined) };
}

/** Other programs name a note after its type. */
function inColor(color = 'Yellow'): Partial<NoteRecord> {
  const type = AnnotationUtil.getTypes().find(({ colorName }) => colorName === color);
  return { color, noteType: type?.text };
}
