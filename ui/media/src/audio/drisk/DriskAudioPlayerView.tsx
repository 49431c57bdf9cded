/*
 * Draws the audio player bar along with its transcript panel and playlist. Playback state arrives
 * through the props and changes go back through their callbacks; kept here are whether the
 * playlist is open, the device check and the spoken announcement. The component first turns option
 * flags and track lists into values that are either usable or undefined, and the markup then tests
 * those values. Before the first play the bar holds little more than the play button, the title
 * and the playlist button. Afterwards the other controls join, with captions and transcript either
 * as single buttons or gathered in the settings menu.
 */
import { Utilities } from '@velmora/framework/utilities';
import { Captions, CaptionsOff, ListMusic, Repeat } from 'lucide-react';
import { useRef, useState } from 'react';

import { IconButton } from '../../controls/buttons/IconButton.tsx';
import { PlayPauseButton } from '../../controls/buttons/PlayPauseButton.tsx';
import { SkipButton } from '../../controls/buttons/SkipButton.tsx';
import { CaptionsAction } from '../../controls/menus/CaptionsAction.tsx';
import { getThemeClasses, joinClasses } from '../../controls/place/themes.ts';
import { useIsPortrait } from '../../controls/place/useIsPortrait.ts';
import { ProgressBar } from '../../controls/timeline/ProgressBar.tsx';
import { AudioTooltip, type TooltipStyle } from '../../controls/tooltips/AudioTooltip.tsx';
import { SearchableTranscriptPanel } from '../../controls/transcript/SearchableTranscriptPanel.tsx';
import { useAnnouncement } from '../../controls/useAnnouncement.ts';
import { useMuteShortcut } from '../../controls/volume/useMuteShortcut.ts';
import { VolumeControl } from '../../controls/volume/VolumeControl.tsx';
import { DeviceDetection } from '../../core/devices/deviceDetection.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import type { PlayerViewProps } from '../container/AudioContainer.tsx';
import type { AudioPlayerProps } from '../container/audioPlayerProps.ts';
import type { PlaylistNode } from '../container/playlist.ts';
import { usePlaylistSteps } from '../playlists/usePlaylistSteps.ts';
import { driskLook, floatingDriskVolume } from './driskLook.ts';
import { DriskPlaylist } from './DriskPlaylist.tsx';
import { DriskSettingsAction } from './DriskSettingsAction.tsx';
import { DriskSpeedButton } from './DriskSpeedButton.tsx';
import { DriskTranscriptAction } from './DriskTranscriptAction.tsx';

import css from './DriskAudioPlayerView.module.css';

/**
 * The enable switches tested in this view count as off when left out. Turning one on is seldom
 * enough: most controls also wait for the first play, and some depend on the device or the
 * player's size.
 */
export interface DriskAudioPlayerProps extends AudioPlayerProps {
  /**
   * The skip buttons also need landscape and a player that is not mini, while the class
   * 'seek-controls' follows this switch alone.
   */
  enableSeekControls?: boolean;
  /**
   * Has no effect when a playlist was present at the first render, since the repeat button is then
   * left out.
   */
  enableRepeatAudio?: boolean;
  enableSpeedOptions?: boolean;
  /**
   * Picks the floating volume look instead of the standard one; whether the volume control is
   * drawn at all does not depend on it.
   */
  enableVolumebarOnHover?: boolean;
  /**
   * Works only together with an array in captionOptions. It governs the choice of captions and
   * also the caption line under the controls.
   */
  enableCloseCaptions?: boolean;
  /**
   * Needs an array in transcriptOptions as well; otherwise no panel is drawn, even with
   * showTranscript set.
   */
  enableTranscript?: boolean;
  /** Gathers captions, transcript and playlist in one menu, as phones always do. */
  enableSettings?: boolean;
  /**
   * Passed on to the transcript panel as it is, so it shows no effect until a transcript is open.
   */
  showTranscriptAsRunningText?: boolean;
  enableTranscriptWithOutTimestamp?: boolean;
  /** Deepest level of the playlist that is drawn. */
  depth?: number;
  onParentNodeSelect?: (node: PlaylistNode) => void;
}

/**
 * Lives outside the component so that each render hands the children the same object.
 */
const TOOLTIP: TooltipStyle = { bgColor: '#354A53', color: '#FFF', padding: '4px 8px' };

export function DriskAudioPlayerView(props: PlayerViewProps<DriskAudioPlayerProps>) {
  const { media, isPlaying, hasPlayed, title, isMiniPlayer, isFullMiniPlayer, currentCaption } = props;
  const { captionOptions, transcriptOptions, playlistData, onAnalyticsDispatchCall } = props;
  const text = useMediaText();
  const isPortrait = useIsPortrait();
  // The initializer function runs the device check once, at mounting, and the answer stays for the
  // life of the component.
  const [isMobile] = useState(() => DeviceDetection.isMobile());
  // May be undefined. The playlist button and the playlist itself follow this current value.
  const list = playlistData.list;
  // Fixed at the first render, unlike the list above. It decides whether the repeat button may
  // appear and whether the settings menu offers the playlist.
  const [isPlaylistAvailable] = useState(Boolean(list));
  // Shared by the playlist button, the settings menu's switch and the playlist's own close button,
  // so all three show or change the same state.
  const [isPlaylistOpen, setIsPlaylistOpen] = useState(false);
  // Filled by DriskPlaylist with its scrolling area; null as long as there is no list.
  const items = useRef<HTMLDivElement>(null);
  const { announcement, announce } = useAnnouncement();
  // The key handler sits on the player's div in the capture phase, so it sees a key before the
  // focused control inside does. The transcript panel and the playlist lie outside that div. The
  // ref goes to the volume control, which is absent before the first play, in the mini player and
  // on mobile.
  const { getRef, onKeyDownCapture } = useMuteShortcut();

  // An entry for choosing no track. Its title is translated, so code that compares titles with it
  // must use the same text key.
  const none = { title: text('None') };
  // Undefined means captions are off or no list was given; an empty array still counts as present.
  // The "None" entry is not included, because the single captions button takes the bare list and
  // only the settings menu gets it added.
  const captions = props.enableCloseCaptions && Array.isArray(captionOptions) ? captionOptions : undefined;
  // Here "None" is put in front at once, since both transcript menus expect it: two transcripts
  // give three entries, and an empty array still gives one.
  const transcripts =
    props.enableTranscript && Array.isArray(transcriptOptions) ? [none, ...transcriptOptions] : undefined;
  // When true, the single captions and transcript buttons give way to the settings menu. The speed
  // and repeat buttons stay in the bar either way.
  const hasSettings = props.enableSettings || isMobile;
  // Goes on the root element and also to the menus. The settings menu is a MUI Popover, which
  // renders in a portal outside this root, so the classes would not reach it by nesting.
  const themeClasses = getThemeClasses('drisk-audio-player', props, driskLook.colors);

  // Gets the scrolling area and a way to read a node's id, the same id that leaf rows carry as
  // data-id.
  usePlaylistSteps(props, items, ({ id }) => id);

  const repeat = () => {
    props.handleRepeatAudio();
    // The props of this render still hold the value from before the press, so the message names
    // the opposite: with repeatAudio true, the press turns it off and "Repeat off" is spoken.
    announce(`Repeat ${props.repeatAudio ? 'off' : 'on'}`);
  };

  // The sizes differ in what they drop: a mini player loses skip buttons, progress bar, volume and
  // caption line, a full mini player only progress bar and caption line. In portrait the skip
  // buttons go but the progress bar stays.
  return (
    <div className={themeClasses}>
      <div
        role="presentation"
        className={joinClasses(css.player, 'drisk-audio-player')}
        onKeyDownCapture={onKeyDownCapture}
      >
        <div
          className={joinClasses(
            css.controls,
            'drisk-audio-container',
            isMobile && 'mobile',
            isPortrait && 'portrait',
          )}
        >
          <div
            className={joinClasses(
              css.side,
              css.wide,
              'left-container-player-controls',
              props.enableSeekControls && 'seek-controls',
            )}
          >
            <PlayPauseButton
              look={driskLook.playButton}
              className={css.playButton}
              title={title}
              isPlaying={isPlaying}
              onClick={props.togglePlay}
              tooltipStyle={TOOLTIP}
            />
            {!hasPlayed && <div className={joinClasses(css.title, 'drisk-audio-title')}>{title}</div>}
            {hasPlayed &&
              !isPortrait &&
              !isMiniPlayer &&
              props.enableSeekControls &&
              (['rewind', 'forward'] as const).map((type) => (
                <SkipButton
                  key={type}
                  type={type}
                  look={driskLook.skip}
                  media={media}
                  startTime={props.startTime}
                  endTime={props.endTime}
                  tooltipStyle={TOOLTIP}
                  onAnalyticsDispatchCall={onAnalyticsDispatchCall}
                />
              ))}
            {hasPlayed && !isMiniPlayer && !isFullMiniPlayer && (
              <ProgressBar
                media={media}
                look={driskLook.progress}
                duration={props.duration}
                startTime={props.startTime}
                endTime={props.endTime}
                isMobile={isMobile}
                isPortrait={isPortrait}
                onAnalyticsDispatchCall={onAnalyticsDispatchCall}
                onSeekEvent={props.onSeekEvent}
              />
            )}
          </div>
          <div className={joinClasses(css.side, 'right-container-player-controls')}>
            {hasPlayed && !isMiniPlayer && !isMobile && (
              <VolumeControl
                media={media}
                look={props.enableVolumebarOnHover ? floatingDriskVolume : driskLook.volume}
                volumeScope={props.volumeScope}
                applyThemeClasses={themeClasses}
                tooltipStyle={TOOLTIP}
                getRef={getRef}
                onAnalyticsDispatchCall={onAnalyticsDispatchCall}
                onVolumeChangeEvent={props.onVolumeChangeEvent}
              />
            )}
            {hasPlayed && props.enableSpeedOptions && (
              <DriskSpeedButton
                currentPlaybackRate={props.currentPlaybackRate}
                handlePlaybackRate={props.handlePlaybackRate}
                tooltipStyle={TOOLTIP}
              />
            )}
            {hasPlayed && !hasSettings && captions && (
              <CaptionsAction
                className="drisk-audio-caption"
                size={40}
                glyph={
                  currentCaption ? <Captions aria-hidden size={22} /> : <CaptionsOff aria-hidden size={22} />
                }
                tooltip={text(currentCaption ? 'ToggleCaptionOff' : 'ToggleCaptionOn')}
                label="Closed captions, To turn captions on, press Control-Option-Space."
                tooltipStyle={TOOLTIP}
                captionOptions={captions}
                captionLanguage={props.captionLanguage}
                onCaptionLanguageChange={props.onCaptionLanguageChange}
                classes={driskLook.captions}
                applyThemeClasses={themeClasses}
              />
            )}
            {hasPlayed && !hasSettings && transcripts && (
              <DriskTranscriptAction
                isTranscriptShown={Boolean(props.showTranscript)}
                tooltipStyle={TOOLTIP}
                transcriptOptions={transcripts}
                selectedTranscript={props.selectedTranscript}
                openTranscript={props.openTranscript}
                applyThemeClasses={themeClasses}
              />
            )}
            {!isPlaylistAvailable && hasPlayed && props.enableRepeatAudio && (
              <AudioTooltip
                value={text(props.repeatAudio ? 'AudioRepeatOff' : 'AudioRepeatOn')}
                tooltipStyle={TOOLTIP}
              >
                <IconButton
                  size={40}
                  className={props.repeatAudio ? 'selected' : undefined}
                  aria-label={`Repeat, To turn repeat ${props.repeatAudio ? 'off' : 'on'}, press Control-Option-Space.`}
                  onClick={repeat}
                >
                  <Repeat aria-hidden size={22} />
                </IconButton>
              </AudioTooltip>
            )}
            {list && (
              <AudioTooltip value={text('DriskPlaylist')} tooltipStyle={TOOLTIP}>
                <IconButton
                  size={40}
                  className={isPlaylistOpen ? 'selected' : undefined}
                  aria-label={text('DriskPlaylist')}
                  aria-expanded={isPlaylistOpen}
                  onClick={() => setIsPlaylistOpen(!isPlaylistOpen)}
                >
                  <ListMusic aria-hidden size={22} />
                </IconButton>
              </AudioTooltip>
            )}
            {hasPlayed && hasSettings && (isPlaylistAvailable || captions || transcripts) && (
              <DriskSettingsAction
                tooltipStyle={TOOLTIP}
                applyThemeClasses={themeClasses}
                isAudioPlaylistAvailable={isPlaylistAvailable}
                audioPlaylistOpened={isPlaylistOpen}
                handleAudioPlaylist={() => setIsPlaylistOpen(!isPlaylistOpen)}
                captionOptions={captions && [none, ...captions]}
                captionLanguage={props.captionLanguage}
                onCaptionLanguageChange={props.onCaptionLanguageChange}
                transcriptOptions={transcripts}
                selectedTranscript={props.selectedTranscript}
                openTranscript={props.openTranscript}
              />
            )}
          </div>
        </div>
        <span className="sr-only" aria-live="polite">
          {announcement}
        </span>
        {hasPlayed && captions && currentCaption && !isMiniPlayer && !isFullMiniPlayer && (
          <div className={joinClasses(css.caption, 'drisk-audio-player-captions-container')}>
            <div className="drisk-audio-player-captions-text-container">
              {Utilities.textFromContent(currentCaption.text)}
            </div>
          </div>
        )}
      </div>
      {props.showTranscript && transcripts && (
        <div className="drisk-audio-trancript">
          {props.renderTranscript((transcript) => (
            <SearchableTranscriptPanel
              {...transcript}
              enableTranscriptSearchField
              numberOfTranscriptSearchCharaters={3}
              enableTranscriptDownload
              showTranscriptAsRunningText={props.showTranscriptAsRunningText}
              enableTranscriptWithOutTimestamp={props.enableTranscriptWithOutTimestamp}
            />
          ))}
        </div>
      )}
      {list && (
        <DriskPlaylist
          list={list}
          isOpen={isPlaylistOpen}
          onClose={() => setIsPlaylistOpen(false)}
          items={items}
          depth={props.depth}
          titleField={props.titleField}
          isPlaying={isPlaying}
          isMobile={isMobile}
          onLeafNodeSelect={props.handlePlaylistLeafNodeSelect}
          onParentNodeSelect={(node) => {
            // The container's handler runs first, then the optional callback of the page, both
            // with the same node.
            props.handlePlaylistParentNodeSelect(node);
            props.onParentNodeSelect?.(node);
          }}
          tooltipStyle={TOOLTIP}
        />
      )}
    </div>
  );
}
