import Button from '@mui/material/Button';
import IconButton from '@mui/material/IconButton';
import Paper from '@mui/material/Paper';
import Stack from '@mui/material/Stack';
import Typography from '@mui/material/Typography';
import { Floating } from '@velmora/framework/floating';
import { X } from 'lucide-react';
import { type ReactNode, useEffect } from 'react';

import { useKeysInside } from '../keys/useKeysInside.ts';
import { holdArrowKeys } from '../keys/usePageKeys.ts';
import type { FindWords } from './findWords.ts';
import { useText } from './texts/index.ts';

/** Shows a few lines of the text that is written, in pixels. */
const LEAST = 280;

interface CardProps {
  title: string;
  /** Selects the one that takes the keys. */
  firstField?: string;
  onDone: () => void;
  onLeave: () => void;
  /** Absent for what isn't stored yet, and for what belongs to others. */
  onDelete?: () => void;
  children: ReactNode;
}

interface SideCardProps extends Omit<CardProps, 'onLeave'> {
  /** Escape and the cross do the same as "Done" unless this is given. */
  onLeave?: () => void;
  /** Tells where the words are that the card is about. */
  findWords?: FindWords;
}

/** Stands beside the text, which can be read on meanwhile. */
export function SideCard({ findWords, ...card }: SideCardProps) {
  const { onDone, onLeave = onDone } = card;
  return (
    <Floating findWords={findWords} least={LEAST} onClose={() => onLeave()}>
      <Card {...card} onLeave={onLeave} />
    </Floating>
  );
}

function Card({ title, firstField = 'textarea:enabled', onDone, onLeave, onDelete, children }: CardProps) {
  const say = useText();
  const card = useKeysInside(true, firstField);
  useEffect(() => {
    // Fields begin before their first letter, but a note is written on after its last.
    const field = document.activeElement;
    if (field instanceof HTMLTextAreaElement) field.setSelectionRange(field.textLength, field.textLength);
  }, []);
  useEffect(() => {
    const element = card.current!;
    // Once another field has nothing left to take back or to do again, the browser would go on with the words in here.
    const hold = (event: InputEvent) => {
      if (event.inputType.startsWith('history') && !element.contains(document.activeElement))
        event.preventDefault();
    };
    element.addEventListener('beforeinput', hold);
    return () => element.removeEventListener('beforeinput', hold);
  }, [card]);
  return (
    <Paper
      ref={card}
      component="section"
      tabIndex={-1}
      aria-label={title}
      elevation={8}
      onKeyDown={(event) => {
        holdArrowKeys(event);
        if (event.key !== 'Enter' || !event.ctrlKey) return;
        event.stopPropagation();
        onDone();
      }}
      sx={{ overflowY: 'auto', p: 2, outline: 'none', bgcolor: 'surface.raised' }}
    >
      <Stack spacing={2}>
        <Stack direction="row" sx={{ alignItems: 'center', justifyContent: 'space-between' }}>
          <Typography variant="h4" component="h2">
            {title}
          </Typography>
          <IconButton size="small" edge="end" aria-label={say('close')} onClick={() => onLeave()}>
            <X size="1.1rem" />
          </IconButton>
        </Stack>
        {children}
        <Stack direction="row" spacing={1} sx={{ justifyContent: 'flex-end' }}>
          {onDelete && (
            <Button color="secondary" onClick={onDelete}>
              {say('delete')}
            </Button>
          )}
          <Button variant="contained" onClick={() => onDone()}>
            {say('done')}
          </Button>
        </Stack>
      </Stack>
    </Paper>
  );
}
