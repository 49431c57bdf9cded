import Dialog from '@mui/material/Dialog';
import type { Content } from '@velmora/framework/content';
import { SkipBack, SkipForward, X } from 'lucide-react';
import { type ReactNode, type TouchEvent, useState } from 'react';

import { IconButton } from '../controls/buttons/IconButton.tsx';
import { PlayPauseButton } from '../controls/buttons/PlayPauseButton.tsx';
import { OverWindow } from '../controls/place/OverWindow.tsx';
import { getThemeColors, joinClasses, type MediaTheme } from '../controls/place/themes.ts';
import { useTimer } from '../controls/useTimer.ts';
import { useMediaText } from '../core/MediaTexts.tsx';
import { plainText } from '../images/contentTexts.ts';
import { LongDescriptionPanel } from '../images/LongDescriptionPanel.tsx';
import { sequencePlayButtons } from './sequenceLook.ts';
import type { Sequence } from './useSequence.ts';

import css from './sequences.module.css';

/** In milliseconds, after the last touch. */
const STAY = 3000;

interface TouchedSlideProps {
  sequence: Sequence;
  theme: MediaTheme;
  /** Stands in the corner while the controls are there. */
  corner?: ReactNode;
  children: ReactNode;
}

/** On phones a touch on the slide brings the controls over it, for which the bar has no room. */
export function TouchedSlide({ sequence, theme, corner, children }: TouchedSlideProps) {
  const { data, value, max, isPlaying } = sequence;
  const [isTouched, setTouched] = useState(false);
  const timer = useTimer();
  const showOverlay = (event: TouchEvent) => {
    event.stopPropagation();
    setTouched(true);
    timer.start(STAY, () => setTouched(false));
  };
  return (
    <div className={css.touched} onTouchStart={showOverlay}>
      {children}
      <div
        className={joinClasses(
          css.phoneOverlay,
          'overlay-controls isMobile',
          isTouched ? 'fade-in' : 'fade-out',
        )}
      >
        {isTouched && (
          <>
            <div className={joinClasses(css.phoneControls, 'button-control-container')}>
              <IconButton
                aria-label="Previous Image"
                disabled={value === 0}
                className={value === 0 ? 'disable' : undefined}
                onClick={sequence.handleRewindClick}
              >
                <SkipBack aria-hidden size={22} />
              </IconButton>
              <PlayPauseButton
                isPlaying={isPlaying}
                onClick={sequence.handlePlay}
                title={plainText(data.title)}
                look={sequencePlayButtons.drisk}
                theme={theme}
              />
              <IconButton
                aria-label="Next Image"
                disabled={value === max - 1}
                className={value === max - 1 ? 'last-image' : undefined}
                onClick={sequence.handleForwardClick}
              >
                <SkipForward aria-hidden size={22} />
              </IconButton>
            </div>
            {corner}
          </>
        )}
      </div>
    </div>
  );
}

interface DescriptionSheetProps {
  longDescription: Content;
  theme: MediaTheme;
  masterTheme: string;
  isPortrait: boolean;
  onClose: () => void;
}

/** The long text on phones, from the lower edge up. Only its own button closes it. */
export function DescriptionSheet(props: DescriptionSheetProps) {
  const { longDescription, theme, masterTheme, isPortrait, onClose } = props;
  const text = useMediaText();
  return (
    <OverWindow onLeave={onClose}>
      <Dialog
        open
        slotProps={{
          container: { className: joinClasses(css.sheetPlace, 'custom-dialog-container') },
          paper: {
            'aria-label': text('LongDescription'),
            'aria-labelledby': undefined,
            className: joinClasses(
              css.bottomSheet,
              getThemeColors(theme),
              'custom-bottom-sheet',
              !isPortrait && 'isLandscape',
              theme,
              masterTheme,
            ),
          },
        }}
      >
        <div className={joinClasses(css.grabber, 'grabber')} />
        <h2 className={joinClasses(css.sheetTitle, 'custom-sheet-header')}>{text('LongDescription')}</h2>
        <IconButton aria-label={text('Close')} className={css.sheetClose} onClick={onClose}>
          <X aria-hidden size={24} />
        </IconButton>
        <div className={joinClasses(css.sheetText, 'bottom-sheet-container')}>
          <LongDescriptionPanel longDescription={longDescription} />
        </div>
      </Dialog>
    </OverWindow>
  );
}
