import Box from '@mui/material/Box';
import type { NoteRecord } from '@velmora/annotations/sync';

import { readSides } from '../study/flashcards.ts';
import type { DeckChoice } from './deckChoice.ts';
import { findTermSize } from './termSize.ts';
import { useText } from './texts/index.ts';

interface DeckCardProps {
  card: NoteRecord;
  first: DeckChoice['first'];
  isFlipped: boolean;
  onFlip: () => void;
}

export function DeckCard({ card, first, isFlipped, onFlip }: DeckCardProps) {
  const say = useText();
  const { term, definition } = readSides(card);
  const isTerm = (first === 'term') !== isFlipped;
  const text = isTerm ? term : definition;
  return (
    <Box component="button" type="button" onClick={onFlip} title={say('flip')} sx={CARD}>
      {/* Each side comes anew, so that it is seen to turn; the button keeps the keys. */}
      <Box component="span" key={String(isTerm)} sx={SIDE}>
        <Box component="span" sx={{ typography: 'caption', color: 'text.secondary' }}>
          {say(isTerm ? 'term' : 'definition')}
        </Box>
        <span dir="auto" className={isTerm ? `term-text ${findTermSize(term)}` : 'definition-text'}>
          {text || say('emptySide')}
        </span>
      </Box>
    </Box>
  );
}

const CARD = {
  display: 'block',
  width: '100%',
  height: '15rem',
  p: 2,
  border: '1px solid',
  borderColor: 'divider',
  borderRadius: 2,
  bgcolor: 'surface.raised',
  color: 'text.primary',
  boxShadow: 2,
  font: 'inherit',
  textAlign: 'center',
  cursor: 'pointer',
} as const;

const SIDE = {
  '@keyframes turn-card': { from: { transform: 'rotateY(80deg)' }, to: { transform: 'none' } },
  animation: 'turn-card 0.2s ease-out',
  '@media (prefers-reduced-motion: reduce)': { animation: 'none' },
  display: 'flex',
  flexDirection: 'column',
  height: '100%',
  '> span:last-of-type': {
    m: 'auto',
    maxWidth: '100%',
    maxHeight: '100%',
    overflowY: 'auto',
    overflowWrap: 'anywhere',
    whiteSpace: 'pre-line',
  },
  '.term-text': { py: 0.5, fontWeight: 700, lineHeight: 1.25, textWrap: 'balance' },
  '.text-default': { fontSize: '1.9rem' },
  '.text-large': { fontSize: '1.7rem' },
  '.text-medium': { fontSize: '1.4rem' },
  '.text-small': { fontSize: '1.1rem' },
  '.text-smaller': { fontSize: '0.9rem' },
  '.text-x-small': { fontSize: '0.8rem' },
} as const;
