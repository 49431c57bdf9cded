import MenuItem from '@mui/material/MenuItem';
import TextField from '@mui/material/TextField';
import ToggleButton from '@mui/material/ToggleButton';
import ToggleButtonGroup from '@mui/material/ToggleButtonGroup';

import type { ReadingFont, ReadingStyle } from '../book/readingStyle.ts';
import { type TextId, useText } from '../texts/index.ts';

const THEMES = {
  default: { label: 'themeDefault', background: '#ffffff', color: '#14252b' },
  sepia: { label: 'themeSepia', background: '#f7ecd4', color: '#3d3323' },
  dark: { label: 'themeDark', background: '#14181a', color: '#eceff0' },
} satisfies Record<ReadingStyle['theme'], { label: TextId; background: string; color: string }>;

const FONTS = {
  book: 'fontBook',
  serif: 'fontSerif',
  sans: 'fontSans',
  dyslexia: 'fontDyslexia',
} satisfies Record<ReadingFont, TextId>;

interface StyleOptionsProps extends ReadingStyle {
  /** Pages whose layout is fixed keep their type. */
  hasFonts: boolean;
  onChange: (style: Partial<ReadingStyle>) => void;
}

/** The colours and the type of the pages; each theme's button is a piece of its paper. */
export function StyleOptions({ theme, font, hasFonts, onChange }: StyleOptionsProps) {
  const say = useText();
  return (
    <>
      <ToggleButtonGroup
        exclusive
        fullWidth
        size="small"
        value={theme}
        aria-label={say('theme')}
        onChange={(_event, value: ReadingStyle['theme'] | null) => value && onChange({ theme: value })}
      >
        {Object.entries(THEMES).map(([name, { label, ...paper }]) => (
          <ToggleButton
            key={name}
            value={name}
            sx={{ '&, &:hover, &.Mui-selected, &.Mui-selected:hover': paper, '&.Mui-selected': RING }}
          >
            {say(label)}
          </ToggleButton>
        ))}
      </ToggleButtonGroup>
      {hasFonts && (
        <TextField
          select
          size="small"
          label={say('font')}
          value={font}
          onChange={({ target }) => onChange({ font: target.value as ReadingFont })}
        >
          {Object.entries(FONTS).map(([name, label]) => (
            <MenuItem key={name} value={name}>
              {say(label)}
            </MenuItem>
          ))}
        </TextField>
      )}
    </>
  );
}

const RING = { boxShadow: 'inset 0 0 0 2px var(--velmora-palette-primary-main)' };
