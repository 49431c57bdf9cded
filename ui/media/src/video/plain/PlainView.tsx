import { pressable } from '../../controls/press.ts';
import { findCaption } from '../../controls/transcript/cue.ts';
import { SearchableTranscriptPanel } from '../../controls/transcript/SearchableTranscriptPanel.tsx';
import { useMediaText } from '../../core/MediaTexts.tsx';
import type { VideoViewProps } from '../core/videoViewProps.ts';
import { FilmFailure } from '../views/FilmFailure.tsx';
import { PicturePlace } from '../views/PicturePlace.tsx';
import { PlayerBox, PlayerWrapper } from '../views/PlayerWrapper.tsx';
import { PlainBar } from './PlainBar.tsx';

import css from './PlainView.module.css';

/** Makes films usable until each skin has controls of its own. */
export function PlainView(view: VideoViewProps) {
  const text = useMediaText();
  const { isPlaying, isCompleted, notYetPlayed, showProgress, transcriptProps, showTranscript } = view;
  const { currentTranscription: cues } = transcriptProps;
  const caption = findCaption(view.currentCloseCaption ?? [], view.getCurrentTime());
  const hasTranscript = showTranscript && !view.suppressTranscript && cues && view.video;

  return (
    <PlayerWrapper view={view}>
      <div className={css.columns}>
        <PlayerBox view={view}>
          <PicturePlace view={view} />
          <div
            className={css.surface}
            style={{ pointerEvents: isPlaying && view.enable360VideoSupport ? 'none' : undefined }}
            {...pressable(view.handlePlayPauseClicked)}
          >
            {!isPlaying && !showProgress && (
              <button
                ref={view.getFocusOnButtonforToggleRef}
                type="button"
                className={css.playButton}
                aria-label={`${text(isCompleted ? 'Replay' : 'Play')} ${view.title}`}
                {...pressable(view.handlePlayPauseClicked)}
              >
                <span aria-hidden>{isCompleted ? '↻' : '▶'}</span>
              </button>
            )}
            {showProgress && <output className={css.spinner} />}
          </div>
          {caption && (
            <p className={css.caption} style={view.closedCaptionStyleObject}>
              {caption.text.replaceAll(/<[^>]*>/g, '')}
            </p>
          )}
          {view.notice && <output className={css.notice}>{view.notice.text}</output>}
          {(view.showControlPanel || (!isPlaying && !notYetPlayed)) && view.video && (
            <PlainBar view={view} video={view.video} />
          )}
          {view.childrenElement}
          <FilmFailure {...view} />
          <span aria-live="assertive" className={css.spoken}>
            {view.rewindForwordState}
          </span>
        </PlayerBox>
        {hasTranscript && (
          <aside className={css.transcript}>
            <SearchableTranscriptPanel
              key={transcriptProps.selectedTranscript}
              {...transcriptProps}
              currentTranscription={cues}
              media={view.video!}
              startTime={view.startTime}
              fullScreenMode={view.fullScreenMode}
              tooltipContainer={view.tooltipContainer}
              onClose={transcriptProps.handleTranscriptClose}
            />
          </aside>
        )}
      </div>
    </PlayerWrapper>
  );
}
