import type { MarkupAnnotate, Notation } from '../../core/markup/interactiveMarkup.ts';

/** The two looks of the streaming player. */
export type VideoSkin = 'skin0' | 'skin1';

/** A link box over the picture; `id` names its flag in the state, "show" and the id. */
export type AnnotateOverlay = MarkupAnnotate & { id: `_annotate_${number}` };

/** A note that is due now, and its place among the valid notes. */
export interface NotationEntry {
  notation: Notation;
  id: number;
}

/** Controls that are left out where there is no room for them. */
export type ControlId =
  | 'PlayPause'
  | 'Forward'
  | 'Rewind'
  | 'FullscreenToggle'
  | 'TimeIndicator'
  | 'DurationIndicator'
  | 'ProgressBar'
  | 'ClipNav'
  | 'PlaybackSpeed'
  | 'PauseTime'
  | 'AudioDescriptionToggle'
  | 'TranscriptToggle'
  | 'ClosedCaptionToggle'
  | 'SectionNavControl'
  | 'SectionNavControlBtn'
  | 'FrameNavControl'
  | 'SeekFirstFrame'
  | 'MiniPlayer'
  | 'VolumeController'
  | 'Settings'
  | 'Chromecast'
  | 'AirPlay';

/** What the host is told of playback, under these names. */
export type PlaybackEvent =
  | 'canplay'
  | 'play'
  | 'playClicked'
  | 'pause'
  | 'ended'
  | 'seek'
  | 'volumechanged'
  | 'closecaptionOn'
  | 'closecaptionOff'
  | 'fullscreenOpen'
  | 'fullscreenClose';

/** The streaming framework's player, as far as views use it. Times are those of the film, in seconds. */
export interface FilmPlayer {
  currentTime(): number | undefined;
  currentTime(seconds: number): unknown;
  duration(): number | undefined;
  volume(): number | undefined;
  volume(level: number): unknown;
  muted(): boolean | undefined;
  muted(isMuted: boolean): unknown;
  buffered(): TimeRanges;
  on(type: string, listener: () => void): void;
  off(type: string, listener: () => void): void;
}

/** What the view's volume control offers the player and its hosts. */
export interface VolumeOperations {
  /** From 0 to 1; nothing before it is known. */
  getVolume(): number | null;
  setVolume(level: number | string): void;
  mute(): void;
  unmute(): void;
}

/** Keeps what the user prefers; the host owns it. */
export interface PreferenceStore {
  save(key: string, value: unknown): void;
  get(key: string): unknown;
}
