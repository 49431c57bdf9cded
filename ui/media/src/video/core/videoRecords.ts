import type { MarkupAnnotate, Notation } from '../../core/markup/interactiveMarkup.ts';

/** The two looks of the streaming player. */
export type VideoSkin = 'skin0' | 'skin1';

/** One quality of a film. */
export interface Rendition {
  label: string;
  /** Files only: a stream changes its quality without another address. */
  src?: string;
  srcType?: string;
  /** Streams only: such as "640x360"; "AUTO" leaves the choice to the stream. */
  resolutionInPixel?: string;
}

/** A film with a voice that describes the picture. The entry of the plain film stands first, as `default`. */
export interface AudioDescription {
  label: string;
  src: string;
  srcType?: string;
  default?: boolean;
  resolutionsList?: Rendition[];
}

/** A soundtrack of a stream. */
export interface AudioLanguage {
  language: string;
  languageLabel: string;
  src?: string;
}

/** A language in which the host can show the player. */
export interface LanguageOption {
  langCode: string;
  label: string;
  /** The code as the host wrote it, by which it is chosen. */
  langCodeActual: string;
}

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
