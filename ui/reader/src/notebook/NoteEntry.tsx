import Box from '@mui/material/Box';
import Checkbox from '@mui/material/Checkbox';
import IconButton from '@mui/material/IconButton';
import Typography from '@mui/material/Typography';
import { getUserNotes, type NoteRecord } from '@velmora/annotations/sync';
import type { PageItem } from '@velmora/pipeline/book-details';
import { Bookmark, EllipsisVertical, GalleryVerticalEnd } from 'lucide-react';
import { memo, useId } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { dataOf, findSpot } from '../notes/notePlaces.ts';
import { PlaceEntry } from '../parts/PlaceEntry.tsx';
import { PlaceIsGone } from '../parts/PlaceIsGone.tsx';
import { usePanels } from '../parts/usePanels.ts';
import { readSides } from '../study/flashcards.ts';
import { openedNote } from '../study/openedNote.ts';
import { Quote } from '../study/Quote.tsx';
import { kindOf } from './noteFilter.ts';
import type { NoteMenuPlace } from './NoteMenu.tsx';
import { Text, useText } from './texts/index.ts';

interface NoteEntryProps {
  note: NoteRecord;
  /** Undefined for one that has no place in the book's order. */
  page: PageItem | undefined;
  /** The book has no such page any more. */
  isMissing: boolean;
  /** Undefined while no notes are being selected. */
  isSelected: boolean | undefined;
  onSelect: (noteId: string) => void;
  onMenu: (place: NoteMenuPlace) => void;
}

export const NoteEntry = memo(function NoteEntry({
  note,
  page,
  isMissing,
  isSelected,
  onSelect,
  onMenu,
}: NoteEntryProps) {
  const say = useText();
  const { goTo, names } = useBookSession();
  const panels = usePanels();
  const isOwn = getUserNotes().isOwn(note);
  const noteId = note.noteId!;
  const textId = useId();
  const go = () => {
    if (isSelected !== undefined) {
      if (isOwn) onSelect(noteId);
      return;
    }
    if (isMissing) {
      // Its words can still be read.
      if (kindOf(note) !== 'bookmark') openedNote.open(note);
      return;
    }
    panels.giveWay();
    goTo(String(note.pageId), findSpot(note));
  };
  return (
    <PlaceEntry
      onChoose={go}
      textId={textId}
      end={note.pageNo || page?.pagenumber}
      actions={
        isSelected === undefined ? (
          <IconButton
            size="small"
            aria-label={say('more')}
            aria-describedby={textId}
            aria-haspopup="menu"
            onClick={({ currentTarget }) => onMenu({ note, isOwn, isMissing, anchor: currentTarget })}
          >
            <EllipsisVertical size="1.1rem" />
          </IconButton>
        ) : (
          <Checkbox
            size="small"
            disabled={!isOwn}
            checked={isSelected}
            onChange={() => onSelect(noteId)}
            slotProps={{ input: { 'aria-label': say('select'), 'aria-describedby': textId } }}
          />
        )
      }
    >
      <NoteContent note={note} pageName={page && names.namePage(page)} />
      {isMissing && <PlaceIsGone />}
      {!isOwn && (
        <Typography component="span" variant="caption" color="textSecondary">
          <Text id="fromInstructor" />
        </Typography>
      )}
      {note.tags && note.tags.length > 0 && (
        <Typography component="span" variant="caption" color="primary" sx={{ display: 'block' }}>
          {note.tags.map(({ tagName }) => `#${tagName}`).join('  ')}
        </Typography>
      )}
    </PlaceEntry>
  );
});

function NoteContent({ note, pageName }: { note: NoteRecord; pageName?: string }) {
  const kind = kindOf(note);
  if (kind === 'bookmark') {
    const { title = pageName } = dataOf(note);
    return <Titled Icon={Bookmark} title={title} text={note.highlight?.selectedText as string | undefined} />;
  }
  if (kind === 'flashcard') {
    const { term, definition } = readSides(note);
    return <Titled Icon={GalleryVerticalEnd} title={term} text={definition} />;
  }
  return (
    <>
      <Quote note={note} component="span" />
      {kind === 'note' && (
        <Box component="span" sx={{ display: 'block', mt: 0.75, whiteSpace: 'pre-line' }}>
          {note.highlight?.noteText}
        </Box>
      )}
    </>
  );
}

function Titled({ Icon, title, text }: { Icon: typeof Bookmark; title?: string; text?: string }) {
  return (
    <>
      <Box component="strong" sx={{ display: 'flex', gap: 0.75, alignItems: 'center' }}>
        <Icon size="0.9rem" aria-hidden />
        {title}
      </Box>
      <Box component="span" sx={{ display: 'block', color: 'text.secondary' }}>
        {text}
      </Box>
    </>
  );
}
