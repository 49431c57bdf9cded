import { Maximize2, Minimize2 } from 'lucide-react';
import { type KeyboardEvent, useEffect, useEffectEvent, useRef, useState } from 'react';

import { getThemeColors, joinClasses, settleThemes } from '../controls/place/themes.ts';
import { useIsPortrait } from '../controls/place/useIsPortrait.ts';
import { useMediaBuild } from '../core/build.ts';
import { DeviceDetection } from '../core/devices/deviceDetection.ts';
import { useMediaText } from '../core/MediaTexts.tsx';
import { hasContent, plainText } from '../images/contentTexts.ts';
import { LongDescriptionPanel } from '../images/LongDescriptionPanel.tsx';
import { ImageTitleHeader } from '../images/viewer/ImageTitleHeader.tsx';
import { DescriptionSheet, TouchedSlide } from './PhoneControls.tsx';
import { SequenceButton } from './SequenceButton.tsx';
import { courseRules } from './sequenceCourse.ts';
import { SequenceDialog } from './SequenceDialog.tsx';
import type { PlayerProps } from './sequencePlayers.ts';
import { SequenceSlide } from './SequenceSlide.tsx';
import { UCAImageLoader } from './UCAImageLoader.tsx';
import { UCAProgressBar } from './UCAProgressBar.tsx';
import { useSequence } from './useSequence.ts';

import css from './sequences.module.css';

const isFullScreenKey = ({ key, shiftKey }: Pick<KeyboardEvent, 'key' | 'shiftKey'>) =>
  shiftKey && key.toLowerCase() === 'f';
const KEY_HINT = ' (shift+f)';

/** The image-sequence player in the Drisk look. */
export function UCAPlayer(props: PlayerProps) {
  const { data, isOpen, onOpen, onLeave, contentURN } = props;
  const { theme, masterTheme } = settleThemes(props);
  const sequence = useSequence(props, courseRules.drisk, isOpen);
  const { slide, imageIndex, isPlaying } = sequence;
  const [reading, setReading] = useState<{ isByKey: boolean }>();
  const panel = useRef<HTMLDivElement>(null);
  const text = useMediaText();
  const isReading = Boolean(reading) && hasContent(slide?.longDescription);
  const isPortrait = useIsPortrait();
  const { phoneLayouts } = useMediaBuild();
  const isMobile = phoneLayouts && DeviceDetection.isMobile();
  useEffect(() => {
    if (reading?.isByKey) panel.current?.focus();
  }, [reading]);

  const leave = () => onLeave(imageIndex, isPlaying);
  const bar = {
    sequence,
    theme,
    isMobile,
    isLongDescriptionOpen: isReading,
    handleLongDescriptionToggle: (isByKey: boolean) => setReading(isReading ? undefined : { isByKey }),
  };
  const view =
    isReading && !isMobile ? (
      <LongDescriptionPanel ref={panel} longDescription={slide?.longDescription} />
    ) : undefined;

  const openButton = (
    <SequenceButton
      label={text('DriskOpenFullScreen') + KEY_HINT}
      Glyph={Maximize2}
      theme={theme}
      className="uca-fullscreen-icon"
      onClick={onOpen}
    />
  );
  const drawSlide = (isLarge: boolean) => {
    const picture = <SequenceSlide sequence={sequence} isLarge={isLarge} />;
    if (!isMobile) return picture;
    return (
      <TouchedSlide
        sequence={sequence}
        theme={theme}
        corner={!isLarge && <div className={joinClasses(css.corner, 'topright-icon')}>{openButton}</div>}
      >
        {picture}
      </TouchedSlide>
    );
  };

  return (
    <div
      // Its keys are those of the controls in it, and Shift+F.
      role="presentation"
      id="elmDtgDoNotDelete"
      className={joinClasses(
        css.player,
        getThemeColors(theme),
        'uca-embedded-container-v3 drisk',
        isMobile && 'isMobile',
        theme,
        masterTheme,
      )}
      data-contenturn={contentURN}
      onKeyDown={(event) => {
        if (!event.currentTarget.contains(event.target as Node) || !isFullScreenKey(event)) return;
        event.preventDefault();
        event.stopPropagation();
        onOpen();
      }}
    >
      <span className="sr-only">{plainText(data.title)}</span>
      <UCAImageLoader data={data} />
      <div className={joinClasses(css.view, 'img-container-v2', view && 'longDescription')}>
        {/* Keeps its room while the text is read. */}
        <div className={view ? css.absent : undefined}>{drawSlide(false)}</div>
        {!isOpen && view && <div className={css.text}>{view}</div>}
        {!isMobile && (
          <div className={joinClasses(css.overlay, 'overlay-controls topright-icon')}>{openButton}</div>
        )}
      </div>
      <UCAProgressBar {...bar} />
      {isOpen && (
        <SequenceDialog
          label={plainText(data.title)}
          theme={theme}
          id="elmDtgDoNotDelete-fullscr"
          onLeave={leave}
          className={joinClasses('drisk', theme, masterTheme)}
        >
          <LeaveByKey onLeave={leave} />
          <header className={css.header}>
            <div className={css.headingPlace}>
              <ImageTitleHeader data={data} icons={['title']} isMobile={isMobile} />
            </div>
            <SequenceButton
              label={text('DriskCloseFullScreen') + KEY_HINT}
              Glyph={Minimize2}
              theme={theme}
              onClick={leave}
            />
          </header>
          <div className={css.stage}>{view ?? drawSlide(true)}</div>
          <UCAProgressBar {...bar} isFullscreen />
        </SequenceDialog>
      )}
      {isReading && isMobile && (
        <DescriptionSheet
          longDescription={slide?.longDescription}
          theme={theme}
          masterTheme={masterTheme}
          isPortrait={isPortrait}
          onClose={() => setReading(undefined)}
        />
      )}
    </div>
  );
}

/** Shift+F leads back from wherever the focus is. */
function LeaveByKey({ onLeave }: { onLeave: () => void }) {
  const leave = useEffectEvent(onLeave);
  useEffect(() => {
    const hear = (event: globalThis.KeyboardEvent) => {
      if (!isFullScreenKey(event)) return;
      event.preventDefault();
      event.stopPropagation();
      leave();
    };
    window.addEventListener('keydown', hear, true);
    return () => window.removeEventListener('keydown', hear, true);
  }, []);
  return null;
}
