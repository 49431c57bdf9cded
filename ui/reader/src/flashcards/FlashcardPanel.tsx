import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import MenuItem from '@mui/material/MenuItem';
import TextField from '@mui/material/TextField';
import Typography from '@mui/material/Typography';
import type { NoteRecord } from '@velmora/annotations/sync';
import { observer } from 'mobx-react-lite';
import { useMemo, useState } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { findChapter, listChapters } from '../book/chapters.ts';
import { bookNotes } from '../notes/bookNotes.ts';
import { useNotePaths } from '../notes/notePaths.ts';
import { sortNotes } from '../notes/notePlaces.ts';
import { CardChoice } from './CardChoice.tsx';
import { Deck } from './Deck.tsx';
import { useDeckChoice } from './deckChoice.ts';
import { Text, useText } from './texts/index.ts';

const WHOLE_BOOK = 'all';

/** The user's flashcards of the book, to practise them and to choose which. */
export const FlashcardPanel = observer(function FlashcardPanel() {
  const say = useText();
  const { book, contents } = useBookSession();
  const [choice, setChoice] = useDeckChoice(book.details.bookId);
  const [isChoosing, setChoosing] = useState(false);
  const { flashcards, bookId } = bookNotes;
  const pages = book.details.pagePlaylist;
  const paths = useNotePaths(flashcards);
  const byChapter = useMemo(() => {
    const indexes = new Map(pages.map(({ id, index }) => [id, index]));
    const chapters = listChapters(contents);
    const groups = new Map<string, { label: string; cards: NoteRecord[] }>();
    for (const card of sortNotes(flashcards, pages, paths)) {
      const chapter = findChapter(chapters, indexes.get(String(card.pageId)) ?? -1);
      const key = chapter?.key ?? 'front';
      const group = groups.get(key) ?? { label: chapter?.label ?? say('otherCards'), cards: [] };
      group.cards.push(card);
      groups.set(key, group);
    }
    return groups;
  }, [flashcards, pages, paths, contents, say]);
  if (!bookId) return null;
  if (flashcards.length === 0) {
    return (
      <Typography color="textSecondary" sx={{ p: 2.5 }}>
        <Text id="noCards" />
      </Typography>
    );
  }

  const chosen = byChapter.get(choice.chapter ?? WHOLE_BOOK);
  const offered = chosen?.cards ?? [...byChapter.values()].flatMap(({ cards }) => cards);
  const leftOut = choice.leftOut.map((noteId) => bookNotes.currentId(noteId));
  const practised = offered.filter(({ noteId }) => !leftOut.includes(noteId!));
  const title = chosen?.label ?? (book.details.title || book.details.title2 || '');
  return (
    <Box sx={{ px: 2.5, py: 2 }}>
      <Box sx={{ display: 'flex', gap: 1, alignItems: 'center', pb: 2 }}>
        <TextField
          select
          size="small"
          label={say('deck')}
          value={chosen ? choice.chapter : WHOLE_BOOK}
          onChange={({ target }) => setChoice({ chapter: target.value })}
          sx={{ flex: 1, minWidth: 0 }}
        >
          <MenuItem value={WHOLE_BOOK}>{say('wholeBook', { count: flashcards.length })}</MenuItem>
          {[...byChapter].map(([key, { label, cards }]) => (
            <MenuItem key={key} value={key}>
              {say('chapterDeck', { chapter: label, count: cards.length })}
            </MenuItem>
          ))}
        </TextField>
        <Button onClick={() => setChoosing(!isChoosing)}>
          <Text id={isChoosing ? 'practise' : 'choose'} />
        </Button>
      </Box>
      {isChoosing ? (
        <CardChoice cards={offered} choice={{ ...choice, leftOut }} onChange={setChoice} />
      ) : practised.length > 0 ? (
        <Deck
          key={choice.chapter}
          chapter={choice.chapter}
          title={title}
          cards={practised}
          first={choice.first}
        />
      ) : (
        <Typography color="textSecondary">
          <Text id="allLeftOut" />
        </Typography>
      )}
    </Box>
  );
});
