import CircularProgress from '@mui/material/CircularProgress';

import { progressTranslations } from './progressMessages.table.ts';
import { useCoreMessages } from './useCoreMessages.ts';

const TABLES = { translations: progressTranslations };

export interface ProgressProps {
  style?: { color?: string; zIndex?: number; margin?: string };
  size?: number;
  thickness?: number;
}

export function Progress({ style, size = 40, thickness = 3.6 }: ProgressProps) {
  const messages = useCoreMessages(undefined, TABLES);
  const look = {
    color: 'var(--velmora-palette-primary-main, #005a70)',
    zIndex: 1000,
    // In the middle; a plain 50 % on both sides would make the page scroll by the spinner's width.
    margin: `150px calc(50% - ${size / 2}px)`,
    ...style,
  };
  return (
    <CircularProgress
      color="inherit"
      size={size}
      thickness={thickness}
      style={look}
      aria-label={messages['progress.LOADING']}
    />
  );
}
