import Typography from '@mui/material/Typography';
import { type NoteChanges, type NoteRecord, onNotesChanged } from '@velmora/annotations/sync';
import { NotesEditor } from '@velmora/framework/components';
import { useEffect, useEffectEvent } from 'react';

import { findCourses } from './courses.ts';
import { findNotedWords } from './findWords.ts';
import { Quote } from './Quote.tsx';
import { SideCard } from './SideCard.tsx';
import { useText } from './texts/index.ts';

/** A note that an instructor shares with a course: to read, not to change. */
export function SharedNote({ note, onClose }: { note: NoteRecord; onClose: () => void }) {
  const say = useText();
  const { bookId = '', courseId, highlight } = note;
  const course = findCourses(bookId).find(({ id }) => id === courseId);
  const follow = useEffectEvent(({ removed }: NoteChanges) => {
    // The instructor has taken it back.
    if (removed.includes(note.noteId ?? '')) onClose();
  });
  useEffect(() => onNotesChanged((changes) => follow(changes)), []);
  return (
    <SideCard title={say('noteFrom')} findWords={() => findNotedWords(note.noteId ?? '')} onDone={onClose}>
      {course && (
        <Typography variant="caption" color="textSecondary">
          {course.name}
        </Typography>
      )}
      <Quote note={note} />
      <NotesEditor isDisabled value={highlight?.noteText} />
    </SideCard>
  );
}
