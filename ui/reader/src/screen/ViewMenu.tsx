import IconButton from '@mui/material/IconButton';
import Popover from '@mui/material/Popover';
import Stack from '@mui/material/Stack';
import ToggleButton from '@mui/material/ToggleButton';
import ToggleButtonGroup from '@mui/material/ToggleButtonGroup';
import Tooltip from '@mui/material/Tooltip';
import Typography from '@mui/material/Typography';
import {
  AArrowDown,
  AArrowUp,
  ALargeSmall,
  BookOpen,
  RectangleVertical,
  ZoomIn,
  ZoomOut,
} from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { FormattedNumber } from 'react-intl';

import { reportAction } from '../analytics/reportAction.ts';
import { stepSize, type ViewSettings } from '../book/viewSettings.ts';
import type { Shortcut } from '../keys/shortcuts.table.ts';
import { holdArrowKeys } from '../keys/usePageKeys.ts';
import { useShortcutLabels } from '../keys/useShortcuts.ts';
import { Text, useText } from '../texts/index.ts';

interface ViewMenuProps extends ViewSettings {
  /** As it is seen, in per cent. */
  size: number;
  /** Pages that keep their layout are enlarged as a whole and can stand side by side. */
  isFixed: boolean;
  onChange: (changes: Partial<ViewSettings>) => void;
  /** Further choices. */
  children?: ReactNode;
}

export function ViewMenu({ size, isFixed, isSpread, onChange, children }: ViewMenuProps) {
  const say = useText();
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  const title = say('view');
  const smaller = stepSize(size, false);
  const larger = stepSize(size, true);
  const choose = (chosen: number) => onChange({ size: chosen });
  const [Smaller, Larger] = isFixed ? [ZoomOut, ZoomIn] : [AArrowDown, AArrowUp];

  return (
    <>
      <Tooltip title={title}>
        <IconButton
          aria-label={title}
          aria-haspopup="dialog"
          aria-expanded={Boolean(anchor)}
          onClick={(event) => {
            reportAction('preferenceOpen');
            setAnchor(event.currentTarget);
          }}
        >
          {isFixed ? <BookOpen /> : <ALargeSmall />}
        </IconButton>
      </Tooltip>
      <Popover
        open={Boolean(anchor)}
        anchorEl={anchor}
        onClose={() => {
          reportAction('preferenceClose');
          setAnchor(null);
        }}
        anchorOrigin={{ vertical: 'bottom', horizontal: 'right' }}
        transformOrigin={{ vertical: 'top', horizontal: 'right' }}
        slotProps={{ paper: { role: 'dialog', 'aria-label': title, onKeyDown: holdArrowKeys } }}
      >
        <Stack spacing={2} sx={{ p: 2, width: '20rem' }}>
          {isFixed && (
            <ToggleButtonGroup
              exclusive
              fullWidth
              size="small"
              value={isSpread}
              aria-label={title}
              onChange={(_event, value: boolean | null) => {
                if (value !== null) onChange({ isSpread: value });
              }}
            >
              <ToggleButton value={false} sx={{ gap: 1, whiteSpace: 'nowrap' }}>
                <RectangleVertical />
                <Text id="onePage" />
              </ToggleButton>
              <ToggleButton value={true} sx={{ gap: 1, whiteSpace: 'nowrap' }}>
                <BookOpen />
                <Text id="twoPages" />
              </ToggleButton>
            </ToggleButtonGroup>
          )}
          <Stack direction="row" spacing={1} sx={{ alignItems: 'center' }}>
            <Typography variant="body2" sx={{ flex: 1 }}>
              <Text id={isFixed ? 'zoom' : 'textSize'} />
            </Typography>
            <SizeStep shortcut="smaller" label={say('smaller')} size={smaller} onChoose={choose}>
              <Smaller />
            </SizeStep>
            <Typography
              aria-live="polite"
              sx={{ width: '3.5rem', textAlign: 'center', fontVariantNumeric: 'tabular-nums' }}
            >
              <FormattedNumber value={size / 100} style="percent" />
            </Typography>
            <SizeStep shortcut="larger" label={say('larger')} size={larger} onChoose={choose}>
              <Larger />
            </SizeStep>
          </Stack>
          {children}
        </Stack>
      </Popover>
    </>
  );
}

interface SizeStepProps {
  /** Does the same. */
  shortcut: Shortcut;
  label: string;
  /** Absent at the end of the sizes. */
  size: number | undefined;
  onChoose: (size: number) => void;
  children: ReactNode;
}

function SizeStep({ shortcut, label, size, onChoose, children }: SizeStepProps) {
  const withShortcut = useShortcutLabels();
  const isAtEnd = size === undefined;
  return (
    <Tooltip title={withShortcut(label, shortcut)}>
      {/* At the end it looks and acts disabled, but keeps the focus. */}
      <IconButton
        aria-label={label}
        aria-disabled={isAtEnd}
        className={isAtEnd ? 'Mui-disabled' : undefined}
        onClick={() => !isAtEnd && onChoose(size)}
      >
        {children}
      </IconButton>
    </Tooltip>
  );
}
