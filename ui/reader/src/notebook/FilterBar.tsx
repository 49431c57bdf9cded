import Box from '@mui/material/Box';
import Chip from '@mui/material/Chip';
import { AnnotationConstants } from '@velmora/annotations/library';
import type { NoteRecord } from '@velmora/annotations/sync';
import { type ReactNode, useMemo } from 'react';

import { kindOf, listTags, NOTE_KINDS, type NoteFilter } from './noteFilter.ts';
import type en from './texts/en.json';
import { useText } from './texts/index.ts';

interface FilterBarProps {
  /** All notes of the book: what none of them has is not offered. */
  notes: readonly NoteRecord[];
  filter: NoteFilter;
  onChange: (filter: NoteFilter) => void;
}

/** Narrows the notes by what they are, by colour and by tag. */
export function FilterBar({ notes, filter, onChange }: FilterBarProps) {
  const say = useText();
  const offered = useMemo(() => {
    const kinds = new Set(notes.map(kindOf));
    const names = new Set(notes.map(({ color }) => color));
    return {
      kinds: NOTE_KINDS.filter((kind) => kinds.has(kind)),
      // Flashcards have none that could be seen.
      colors: AnnotationConstants.annotationColors.filter(
        ({ colorName, colorCode }) => names.has(colorName) && colorCode !== 'transparent',
      ),
      tags: listTags(notes),
    };
  }, [notes]);
  const toggle = <Value extends string>(values: readonly Value[], value: Value): Value[] =>
    values.includes(value) ? values.filter((other) => other !== value) : [...values, value];

  if (offered.kinds.length < 2 && offered.colors.length < 2 && offered.tags.length === 0) return null;
  return (
    <Box component="fieldset" aria-label={say('filter')} sx={BAR}>
      {offered.kinds.length > 1 &&
        offered.kinds.map((kind) => (
          <FilterChip
            key={kind}
            label={say(kind)}
            isOn={filter.kinds.includes(kind)}
            onClick={() => onChange({ ...filter, kinds: toggle(filter.kinds, kind) })}
          />
        ))}
      {offered.colors.length > 1 &&
        offered.colors.map(({ colorName, colorCode }) => (
          <FilterChip
            key={colorName}
            label={
              <Box
                component="span"
                sx={{ display: 'block', width: 14, height: 14, borderRadius: '50%', bgcolor: colorCode }}
              />
            }
            name={say(colorName as keyof typeof en)}
            isOn={filter.colors.includes(colorName)}
            onClick={() => onChange({ ...filter, colors: toggle(filter.colors, colorName) })}
          />
        ))}
      {offered.tags.map((tag) => (
        <FilterChip
          key={tag}
          label={`#${tag}`}
          isOn={filter.tags.includes(tag)}
          onClick={() => onChange({ ...filter, tags: toggle(filter.tags, tag) })}
        />
      ))}
    </Box>
  );
}

/** It stays over the notes, which many tags must not cover: half a row tells that there are more. */
const BAR = {
  display: 'flex',
  flexWrap: 'wrap',
  gap: 0.75,
  minWidth: 0,
  maxHeight: '8.5rem',
  overflowY: 'auto',
  m: 0,
  px: 2.5,
  py: 0.5,
  border: 0,
} as const;

interface FilterChipProps {
  label: ReactNode;
  /** Where the label is none to read. */
  name?: string;
  isOn: boolean;
  onClick: () => void;
}

function FilterChip({ label, name, isOn, onClick }: FilterChipProps) {
  return (
    <Chip
      size="small"
      variant={isOn ? 'filled' : 'outlined'}
      color={isOn ? 'primary' : 'default'}
      aria-label={name}
      aria-pressed={isOn}
      label={label}
      onClick={onClick}
    />
  );
}
