import Dialog from '@mui/material/Dialog';
import type { KeyboardEvent, ReactNode } from 'react';

import { useMediaPlace } from '../controls/place/mediaPlace.ts';
import { OverWindow } from '../controls/place/OverWindow.tsx';
import { getThemeColors, joinClasses, type MediaTheme, windowColors } from '../controls/place/themes.ts';
import { useCover } from '../controls/place/useCover.ts';
import { scrollLongDescription } from '../images/LongDescriptionPanel.tsx';

import css from './sequences.module.css';

interface SequenceDialogProps {
  label: string;
  theme: MediaTheme;
  className?: string;
  id?: string;
  onLeave: () => void;
  onKeyDown?: (event: KeyboardEvent<HTMLElement>) => void;
  children: ReactNode;
}

/** A sequence, or a text of it, as large as the window. No key or click beside it closes it. */
export function SequenceDialog({ onLeave, ...props }: SequenceDialogProps) {
  return (
    <OverWindow onLeave={onLeave}>
      <Surface {...props} />
    </OverWindow>
  );
}

function Surface({ label, theme, className, id, onKeyDown, children }: Omit<SequenceDialogProps, 'onLeave'>) {
  const { direction } = useMediaPlace();
  useCover(true);
  return (
    <Dialog
      open
      fullScreen
      dir={direction}
      className={joinClasses('uca-light-box-modal-v3', className)}
      slotProps={{
        paper: {
          id,
          'aria-label': label,
          'aria-labelledby': undefined,
          className: joinClasses(css.dialog, getThemeColors(theme), theme === 'default' && windowColors),
          onKeyDown: (event: KeyboardEvent<HTMLElement>) => {
            scrollLongDescription(event);
            onKeyDown?.(event);
          },
        },
      }}
    >
      {children}
    </Dialog>
  );
}
