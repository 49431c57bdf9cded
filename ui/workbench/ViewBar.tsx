import MenuItem from '@mui/material/MenuItem';
import Stack from '@mui/material/Stack';
import TextField from '@mui/material/TextField';

import type { View } from './view.ts';
import { LANGUAGES, TEXT_SIZES, WIDTHS } from './view.ts';

const CHOICES: { key: keyof View; label: string; options: [value: string, text: string][] }[] = [
  { key: 'language', label: 'Language', options: Object.entries(LANGUAGES) },
  {
    key: 'scheme',
    label: 'Colours',
    options: [
      ['light', 'Light'],
      ['dark', 'Dark'],
    ],
  },
  { key: 'text', label: 'Text size', options: TEXT_SIZES.map((size) => [String(size), `${size} %`]) },
  {
    key: 'width',
    label: 'Width',
    options: WIDTHS.map((width) => [String(width), width ? `${width} px` : 'Window']),
  },
];

interface ViewBarProps {
  view: View;
  onChange: (key: string, value: string) => void;
}

export function ViewBar({ view, onChange }: ViewBarProps) {
  return (
    <Stack
      direction="row"
      spacing={2}
      sx={{
        position: 'sticky',
        top: 0,
        zIndex: 'appBar',
        px: 4,
        py: 2,
        bgcolor: 'background.paper',
        borderBottom: 1,
        borderColor: 'divider',
      }}
    >
      {CHOICES.map(({ key, label, options }) => (
        <TextField
          key={key}
          select
          size="small"
          label={label}
          value={String(view[key])}
          onChange={(event) => onChange(key, event.target.value)}
          sx={{ minWidth: '8rem' }}
        >
          {options.map(([value, text]) => (
            <MenuItem key={value} value={value}>
              {text}
            </MenuItem>
          ))}
        </TextField>
      ))}
    </Stack>
  );
}
