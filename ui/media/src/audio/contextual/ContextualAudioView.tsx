import Collapse from '@mui/material/Collapse';
import type { Content } from '@velmora/framework/content';
import { Utilities } from '@velmora/framework/utilities';
import { FileText } from 'lucide-react';

import { ContextualPlayPauseButton } from '../../controls/buttons/ContextualPlayPauseButton.tsx';
import { IconButton } from '../../controls/buttons/IconButton.tsx';
import { CaptionsAction } from '../../controls/menus/CaptionsAction.tsx';
import { getThemeColors, joinClasses } from '../../controls/place/themes.ts';
import { playbackRates } from '../../controls/rates/playbackRates.table.ts';
import { useRateSteps } from '../../controls/rates/useRateSteps.ts';
import { ProgressBar } from '../../controls/timeline/ProgressBar.tsx';
import { belowTheSlider } from '../../controls/timeline/progressLook.ts';
import { AudioTitle } from '../../controls/title/AudioTitle.tsx';
import { AudioTooltip } from '../../controls/tooltips/AudioTooltip.tsx';
import { VolumeControl } from '../../controls/volume/VolumeControl.tsx';
import { getScopeClass } from '../../core/build.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import type { PlayerViewProps } from '../container/AudioContainer.tsx';

import buttons from '../../controls/buttons/buttons.module.css';
import css from './ContextualAudioView.module.css';

/** A clip inside a text, with a transcript that opens below; as an assessment it shows little more than a button. */
export function ContextualAudioView(props: PlayerViewProps) {
  const { type, media, isPlaying, hasPlayed, title, displayTitle, currentCaption } = props;
  const isContextual = type !== 'assessment';
  const transcript = readTranscript(props);
  const length = props.duration ? props.duration / 1000 : media.duration;

  return (
    <div
      className={joinClasses(
        css.player,
        isContextual ? css.contextualContainer : css.assessmentContainer,
        getThemeColors(props.theme),
        isContextual ? 'contextual-audio-player' : 'assessment-audio-player',
      )}
    >
      <div className={joinClasses(css.header, 'contextual-audio-header')}>
        <div className="contextual-play-pause">
          <ContextualPlayPauseButton
            title={title}
            isPlaying={isPlaying}
            isContextual={isContextual}
            color="var(--media-accent)"
            onClick={props.togglePlay}
          />
        </div>
        {isContextual ? (
          <div className={joinClasses(css.title, 'contextual-audio-title')}>
            {!props.hideTitle && (
              <AudioTitle
                action={props.action}
                title={displayTitle?.length ? displayTitle : title}
                duration={length}
                hasPlayed={hasPlayed}
                isPlaying={isPlaying}
              />
            )}
          </div>
        ) : (
          <div className={joinClasses(css.title, 'assessment-audio-duration')}>
            {Number.isFinite(length) ? Utilities.formatTime(length) : '--'}
          </div>
        )}
        <ContextualAudioActions {...props} isContextual={isContextual} />
      </div>
      {isContextual && hasPlayed && (
        <ProgressBar
          media={media}
          look={belowTheSlider}
          duration={props.duration}
          startTime={props.startTime}
          endTime={props.endTime}
          onAnalyticsDispatchCall={props.onAnalyticsDispatchCall}
          onSeekEvent={props.onSeekEvent}
        />
      )}
      {transcript && (
        <Collapse
          in={props.expanded}
          timeout={100}
          unmountOnExit
          className={joinClasses(
            'transcript-collapse-container',
            props.transcriptFade && 'transcript-fadein',
          )}
        >
          <TextBlock className={css.transcript!} content={transcript} onScroll={props.scrollTranscript} />
        </Collapse>
      )}
      {hasPlayed && currentCaption && (
        <TextBlock className={css.captionContainer!} content={currentCaption.text} />
      )}
    </div>
  );
}

function ContextualAudioActions(props: PlayerViewProps & { isContextual: boolean }) {
  const { isContextual, hasPlayed, captionOptions, expanded } = props;
  const text = useMediaText();
  const speed = text('PlaybackSpeed');
  const { rate, cycle } = useRateSteps(
    playbackRates.default,
    props.currentPlaybackRate,
    props.handlePlaybackRate,
  );
  return (
    <div className={joinClasses(css.actions, 'contextual-actions')}>
      {isContextual && hasPlayed && (
        <>
          <div className="contextual-playback-action">
            <AudioTooltip value={speed}>
              <button
                type="button"
                className={joinClasses(buttons.label, 'playback-rate')}
                aria-label={`${speed} ${rate.label}`}
                onClick={cycle}
              >
                {rate.label}
              </button>
            </AudioTooltip>
          </div>
          <div className="contextual-volume-action">
            <VolumeControl
              media={props.media}
              color="var(--media-quiet)"
              zOffset={props.zOffset}
              namespace={getScopeClass()}
              volumeScope={props.volumeScope}
              onAnalyticsDispatchCall={props.onAnalyticsDispatchCall}
              onVolumeChangeEvent={props.onVolumeChangeEvent}
            />
          </div>
        </>
      )}
      {readTranscript(props) && (
        <div className="contextual-transcript-action">
          <AudioTooltip value={text('Transcript')}>
            <IconButton
              className="transcript"
              aria-label={text('Transcript')}
              aria-expanded={expanded}
              onClick={props.handleAudioToggle}
            >
              <FileText aria-hidden size={18} />
            </IconButton>
          </AudioTooltip>
        </div>
      )}
      {hasPlayed && Array.isArray(captionOptions) && (
        <CaptionsAction
          className="contextual-caption-action"
          captionOptions={captionOptions}
          captionLanguage={props.captionLanguage}
          onCaptionLanguageChange={props.onCaptionLanguageChange}
          applyThemeClasses={getThemeColors(props.theme)}
          staysOpen
        />
      )}
    </div>
  );
}

/** This player shows a text as a whole, and so nothing of tracks. */
function readTranscript({ transcript, transcriptOptions = [] }: PlayerViewProps): Content {
  return transcriptOptions.length > 0 ? undefined : (transcript as Content);
}

interface TextBlockProps {
  className: string;
  content: Content;
  onScroll?: () => void;
}

/** Scrolls on its own, also by keyboard. */
function TextBlock({ className, content, onScroll }: TextBlockProps) {
  return (
    // A region that scrolls has to take the focus.
    // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex
    <div className={className} tabIndex={0} onScroll={onScroll}>
      {Utilities.textFromContent(content)}
    </div>
  );
}
