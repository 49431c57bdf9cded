import Checkbox from '@mui/material/Checkbox';
import FormControl from '@mui/material/FormControl';
import FormControlLabel from '@mui/material/FormControlLabel';
import FormLabel from '@mui/material/FormLabel';
import Radio from '@mui/material/Radio';
import RadioGroup from '@mui/material/RadioGroup';
import type { NoteRecord } from '@velmora/annotations/sync';

import { bookNotes } from '../notes/bookNotes.ts';
import { readSides } from '../study/flashcards.ts';
import { CheckedCheckBoxIcon, EmptyCheckBoxIcon, EmptyRadioIcon, SelectedRadioIcon } from './choiceIcons.tsx';
import type { DeckChoice } from './deckChoice.ts';
import { Text, useText } from './texts/index.ts';

interface CardChoiceProps {
  cards: readonly NoteRecord[];
  choice: DeckChoice;
  onChange: (choice: Partial<DeckChoice>) => void;
}

/** Which cards are practised, and which side of them is asked for. */
export function CardChoice({ cards, choice: { leftOut, first }, onChange }: CardChoiceProps) {
  const say = useText();
  const toggle = (noteId: string) =>
    onChange({
      leftOut: leftOut.includes(noteId) ? leftOut.filter((id) => id !== noteId) : [...leftOut, noteId],
    });
  return (
    <>
      <FormControl sx={{ pb: 2 }}>
        <FormLabel>{say('showFirst')}</FormLabel>
        <RadioGroup
          row
          aria-label={say('showFirst')}
          value={first}
          onChange={(_event, value) => onChange({ first: value as DeckChoice['first'] })}
        >
          {(['term', 'definition'] as const).map((side) => (
            <FormControlLabel
              key={side}
              value={side}
              label={say(side)}
              control={<Radio icon={<EmptyRadioIcon />} checkedIcon={<SelectedRadioIcon />} />}
            />
          ))}
        </RadioGroup>
      </FormControl>
      <FormControl component="fieldset" sx={{ display: 'flex' }}>
        <FormLabel component="legend">
          <Text id="cards" />
        </FormLabel>
        {cards.map((card) => {
          const { term, definition } = readSides(card);
          return (
            <FormControlLabel
              key={bookNotes.keyOf(card)}
              label={term || definition}
              slotProps={{ typography: { noWrap: true, dir: 'auto' } }}
              sx={{ mr: 0, '.MuiFormControlLabel-label': { minWidth: 0 } }}
              control={
                <Checkbox
                  icon={<EmptyCheckBoxIcon />}
                  checkedIcon={<CheckedCheckBoxIcon />}
                  checked={!leftOut.includes(card.noteId!)}
                  onChange={() => toggle(card.noteId!)}
                />
              }
            />
          );
        })}
      </FormControl>
    </>
  );
}
