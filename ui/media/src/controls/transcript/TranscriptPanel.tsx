import type { Content, ContentItem } from '@velmora/framework/content';
import { X } from 'lucide-react';
import { useEffect, useRef } from 'react';

import { useMediaText } from '../../core/MediaTexts.tsx';
import { IconButton } from '../buttons/IconButton.tsx';
import { joinClasses } from '../place/themes.ts';
import { useFocusReturn } from '../place/useFocusReturn.ts';
import { AudioTitle } from '../title/AudioTitle.tsx';
import type { TranscriptCue } from './cue.ts';
import { CueList, type CueListClasses } from './CueList.tsx';
import { ReturnButton } from './ReturnButton.tsx';
import { useCueFollower } from './useCueFollower.ts';

import css from './TranscriptPanel.module.css';

export interface TranscriptPanelProps {
  /** Another transcript takes another panel: give it a key. */
  currentTranscription: readonly TranscriptCue[];
  media: HTMLMediaElement;
  startTime?: number | false;
  onClose: () => void;
  fullScreenMode?: boolean;
  action?: string;
  title?: Content;
  displayTitle?: ContentItem[];
}

const classes: CueListClasses = {
  list: css.transcriptListWrapper!,
  row: css.transcriptItem!,
  time: css.transcriptItemTime!,
  text: css.transcriptItemText!,
};

/** The dark panel: what is said beside a player, with its times. */
export function TranscriptPanel(props: TranscriptPanelProps) {
  const { currentTranscription: cues, media, startTime, onClose, fullScreenMode } = props;
  const { action, title, displayTitle } = props;
  const text = useMediaText();
  const panel = useRef<HTMLElement>(null);
  const closeButton = useRef<HTMLButtonElement>(null);
  useFocusReturn(panel);
  const { box, rows, returnPlace, showCurrent, pick } = useCueFollower({
    cues,
    media,
    currentClass: css.transcriptItemTextCurrent!,
  });

  useEffect(() => {
    // Who opened the panel by a key goes on from here.
    const page = closeButton.current?.ownerDocument;
    if (page?.activeElement?.matches(':focus-visible')) closeButton.current?.focus();
  }, []);

  return (
    <section
      ref={panel}
      aria-label={text('Transcript')}
      className={joinClasses(css.transcriptContainer, fullScreenMode && css.transcriptContainerInFullscreen)}
    >
      <header className={css.transcriptHeader}>
        <IconButton ref={closeButton} size={32} aria-label={text('TranscriptionClose')} onClick={onClose}>
          <X aria-hidden size={18} />
        </IconButton>
        <div className={css.transcriptHeading}>{text('Transcript')}:</div>
        <div className={css.transcriptAudioTitle}>
          <AudioTitle action={action} title={displayTitle?.length ? displayTitle : title} hasPlayed />
        </div>
      </header>
      <ReturnButton
        place={returnPlace}
        label={text('TranscriptShowCurrent')}
        fullScreenMode={fullScreenMode}
        className={css.newTranscriptShowCurrentButton}
        onClick={showCurrent}
      />
      <CueList
        box={box}
        rows={rows}
        cues={cues}
        classes={classes}
        className={joinClasses(
          css.transcriptInnerContainer,
          fullScreenMode && css.transcriptInnerContainerFullscreen,
        )}
        startTime={startTime}
        onPick={(index) => pick(index, cues[index]!.start)}
      />
    </section>
  );
}
