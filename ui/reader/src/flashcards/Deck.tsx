import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import Typography from '@mui/material/Typography';
import type { NoteRecord } from '@velmora/annotations/sync';
import { EventProvider } from '@velmora/framework/analytics';
import { useCoreBuild } from '@velmora/framework/components';
import { ArrowLeft, ArrowRight, BookOpen, Pencil, Shuffle, Trash2 } from 'lucide-react';
import { type KeyboardEvent, useEffect, useRef, useState } from 'react';

import { useBookSession } from '../book/bookSession.ts';
import { bookNotes } from '../notes/bookNotes.ts';
import { findSpot } from '../notes/notePlaces.ts';
import { ToolButton } from '../parts/ToolButton.tsx';
import { usePanels } from '../parts/usePanels.ts';
import { openedNote } from '../study/openedNote.ts';
import { deleteNotes } from '../study/storeNote.ts';
import { DeckCard } from './DeckCard.tsx';
import type { DeckChoice } from './deckChoice.ts';
import { useDeckPlace } from './deckPlace.ts';
import { shuffleCards } from './shuffleCards.ts';
import { useText } from './texts/index.ts';

/** As long as its cards are seen to move, in milliseconds. */
const SHUFFLE_TIME = 1500;

interface DeckProps {
  /** Key of the chapter, unless the cards are those of the whole book. */
  chapter?: string;
  title: string;
  /** At least one, in the order of the book. */
  cards: readonly NoteRecord[];
  first: DeckChoice['first'];
}

/** Shows one card after another; each turns round when it is pressed. */
export function Deck({ chapter, title, cards, first }: DeckProps) {
  const say = useText();
  const { version } = useCoreBuild();
  const { goTo } = useBookSession();
  const panels = usePanels();
  const [{ order, noteId, place }, setPlace] = useDeckPlace(chapter);
  /** The card that shows its other side; whichever comes next begins with its first. */
  const [flipped, setFlipped] = useState<string>();
  const [isShuffling, setShuffling] = useState(false);
  const [status, setStatus] = useState('');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  // Cards that were made since come last.
  const shuffled = order.map((id) => bookNotes.currentId(id));
  const rankOf = (one: NoteRecord) => shuffled.indexOf(one.noteId!) + 1 || shuffled.length + 1;
  const inOrder = cards.toSorted((one, other) => rankOf(one) - rankOf(other));
  const found = inOrder.findIndex((one) => one.noteId === bookNotes.currentId(noteId ?? ''));
  if (found !== -1 && found !== place) setPlace({ order, noteId, place: found });
  const here = found === -1 ? Math.min(place, cards.length - 1) : found;
  const isAlone = cards.length < 2;
  const card = inOrder[here]!;
  const isFlipped = flipped !== undefined && card.noteId === bookNotes.currentId(flipped);

  const turnTo = (next: number) => {
    const target = (next + cards.length) % cards.length;
    setPlace({ order, noteId: inOrder[target]!.noteId!, place: target });
    setFlipped(undefined);
  };
  const shuffle = () => {
    if (isShuffling) return;
    EventProvider.getEventManager().dispatch({
      category: 'Flashcard',
      action: 'Shuffle',
      data: { Title: title },
      componentVersion: version,
    });
    setShuffling(true);
    setFlipped(undefined);
    setStatus('');
    timer.current = setTimeout(() => {
      const next = shuffleCards(cards.map((one) => one.noteId!));
      setPlace({ order: next, noteId: next[0]!, place: 0 });
      setShuffling(false);
      setStatus(say('shuffled'));
    }, SHUFFLE_TIME);
  };
  const steer = (event: KeyboardEvent) => {
    if (event.key !== 'ArrowLeft' && event.key !== 'ArrowRight') return;
    // The page stays where it is.
    event.stopPropagation();
    turnTo(here + (event.key === 'ArrowRight' ? 1 : -1));
  };
  return (
    <Box onKeyDown={steer}>
      <Box className={`flashcard-content-v1${isShuffling ? ' shuffling' : ''}`} sx={SHUFFLING}>
        <DeckCard
          card={card}
          first={first}
          isFlipped={isFlipped}
          onFlip={() => {
            setPlace({ order, noteId: card.noteId, place: here });
            setFlipped(isFlipped ? undefined : card.noteId);
          }}
        />
      </Box>
      <Box sx={{ display: 'flex', alignItems: 'center', justifyContent: 'center', gap: 1, py: 1.5 }}>
        <ToolButton
          label={say('previous')}
          Icon={ArrowLeft}
          disabled={isAlone}
          onClick={() => turnTo(here - 1)}
        />
        <Typography component="output" variant="body2" sx={{ minWidth: '5rem', textAlign: 'center' }}>
          {say('position', { card: here + 1, count: cards.length })}
        </Typography>
        <ToolButton
          label={say('next')}
          Icon={ArrowRight}
          disabled={isAlone}
          onClick={() => turnTo(here + 1)}
        />
      </Box>
      <Box sx={{ display: 'flex', alignItems: 'center' }}>
        <Button startIcon={<Shuffle size="1.1rem" />} onClick={shuffle} disabled={isAlone}>
          {say('shuffle')}
        </Button>
        <Box sx={{ marginInlineStart: 'auto' }}>
          <ToolButton
            label={say('toPlace')}
            Icon={BookOpen}
            onClick={() => {
              panels.giveWay();
              goTo(String(card.pageId), findSpot(card));
            }}
          />
          <ToolButton label={say('edit')} Icon={Pencil} onClick={() => openedNote.open(card)} />
          <ToolButton
            label={say('delete')}
            Icon={Trash2}
            // The second press of a double click meets the next card.
            onClick={({ detail }) => detail !== 2 && void deleteNotes([card.noteId!])}
          />
        </Box>
      </Box>
      <Box
        component="output"
        sx={{ position: 'absolute', width: '1px', height: '1px', overflow: 'hidden', clipPath: 'inset(50%)' }}
      >
        {status}
      </Box>
    </Box>
  );
}

const SHUFFLING = {
  '@keyframes shuffle-cards': {
    '0%, 100%': { transform: 'none' },
    '25%': { transform: 'translateX(-8%) rotate(-4deg)' },
    '75%': { transform: 'translateX(8%) rotate(4deg)' },
  },
  '&.shuffling': { animation: 'shuffle-cards 0.5s ease-in-out 3' },
  '@media (prefers-reduced-motion: reduce)': { '&.shuffling': { animation: 'none', opacity: 0.5 } },
} as const;
