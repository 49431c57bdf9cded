import Chip, { type ChipProps } from '@mui/material/Chip';
import { statusColorUtils } from '@velmora/framework/assignments';
import type { CSSProperties } from 'react';

import {
  STATUS_GREAT,
  STATUS_NEEDS_REVIEW,
  STATUS_NEEDS_WORK,
  STATUS_OKAY,
} from '../../foundation/constants.ts';
import { rem, tokens } from '../../foundation/styles/tokens.ts';

interface ChipColors {
  backgroundColor?: string;
  color?: string;
}

interface TopicStatusChipProps {
  name: string;
  count?: number;
  /** Colours for further names, in lower case. */
  colorMap?: Readonly<Record<string, ChipColors>>;
  className?: string;
  size?: ChipProps['size'];
  variant?: ChipProps['variant'];
  width?: CSSProperties['width'];
}

const { getBackgroundColor, getTextColor } = statusColorUtils;

export const colorsOfStatus = (id: string): ChipColors => ({
  backgroundColor: getBackgroundColor(id),
  color: getTextColor(id),
});

const COLORS: Readonly<Record<string, ChipColors>> = {
  great: colorsOfStatus(STATUS_GREAT),
  'needs review': colorsOfStatus(STATUS_NEEDS_REVIEW),
  okay: colorsOfStatus(STATUS_OKAY),
  'needs work': colorsOfStatus(STATUS_NEEDS_WORK),
};
const NEUTRAL: ChipColors = { backgroundColor: tokens.nameLabelBgColor, color: tokens.timeIconColor };

/** The name of a state in its colours, with the number of its topics. */
export function TopicStatusChip({ name, count, colorMap, width, ...props }: TopicStatusChipProps) {
  const colors = { ...COLORS, ...colorMap };
  const wanted = String(name).trim().toLowerCase();
  return (
    <Chip
      {...props}
      label={typeof count === 'number' ? `${name} (${count})` : name}
      sx={{
        ...(colors[wanted] ?? colors[wanted.replace(/\s+/g, ' ')] ?? NEUTRAL),
        width,
        height: 'auto',
        padding: 0,
        minHeight: rem(20),
        border: '1px solid transparent',
        borderRadius: '4px',
        '& .MuiChip-label': {
          paddingInline: '8px',
          fontSize: tokens.fontSize12,
          fontWeight: tokens.fontWeight600,
        },
      }}
    />
  );
}
