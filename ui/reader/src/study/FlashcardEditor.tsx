import TextField from '@mui/material/TextField';
import type { NoteRecord } from '@velmora/annotations/sync';

import { type CardSides, readSides } from './flashcards.ts';
import type { EditorProps } from './NoteEditor.tsx';
import { SideCard } from './SideCard.tsx';
import { useText } from './texts/index.ts';
import { useDraft } from './useDraft.ts';

export function FlashcardEditor({ note, findWords, ...actions }: EditorProps) {
  const say = useText();
  const isVoid = (card: NoteRecord) => Object.values(readSides(card)).every((side) => !side.trim());
  const begun = { ...note, flashcard: { ...(note.flashcard as object), ...readSides(note) } };
  const { edited, change, finish, remove } = useDraft(begun, { isVoid, ...actions });
  const { term, definition } = readSides(edited);
  const write = (sides: Partial<CardSides>) =>
    change({ flashcard: { ...(edited.flashcard as object), ...sides } });

  return (
    <SideCard
      title={say(note.noteId ? 'editFlashcard' : 'newFlashcard')}
      findWords={findWords}
      firstField={`[name="${term ? 'definition' : 'term'}"]`}
      onDone={() => finish(true)}
      onLeave={finish}
      onDelete={remove}
    >
      <TextField
        multiline
        name="term"
        maxRows={6}
        label={say('term')}
        value={term}
        slotProps={{ htmlInput: { dir: 'auto' } }}
        onChange={({ target }) => write({ term: target.value })}
      />
      <TextField
        multiline
        name="definition"
        minRows={4}
        maxRows={12}
        label={say('definition')}
        value={definition}
        slotProps={{ htmlInput: { dir: 'auto' } }}
        onChange={({ target }) => write({ definition: target.value })}
      />
    </SideCard>
  );
}
