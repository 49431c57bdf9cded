import type { Content, ContentItem } from '@velmora/framework/content';

import type { ThemeChoice } from '../../controls/place/themes.ts';
import type { CaptionTrack } from '../../core/subtitles/captionTrack.ts';
import type { AudioPlayback } from './audioPlayback.ts';
import type { AudioSource, PlaylistInput } from './playlist.ts';

/** What a host may give any audio player; only the address is needed. Times are in seconds. */
export interface AudioPlayerProps extends ThemeChoice {
  url?: string;
  type?: string;
  skin?: string;
  locale?: string;
  id?: string;

  title?: string;
  /** Shown in place of the title when it isn't empty. */
  displayTitle?: ContentItem[];
  /** Word before the title, joined to it by "to". */
  action?: string;
  hideTitle?: boolean;

  /** Length in milliseconds. */
  duration?: number;
  startTime?: number | false;
  endTime?: number | false;
  autoPlay?: boolean;
  preload?: boolean;
  crossOrigin?: '' | 'anonymous' | 'use-credentials';
  /** Set before anything is loaded, for sources that ask for it. */
  setCookie?: CookieRecord | boolean;
  /** Without an audio element in the document, where the page's own scripts could find it. */
  facelessAudio?: boolean;
  /** Plays along with other media. */
  suppressRegistry?: boolean;

  captions?: CaptionTrack[];
  closedCaptions?: CaptionTrack[];
  /** Tracks, or the whole text for players that show it as it is. */
  transcript?: Content | CaptionTrack[];
  chapteringMarkup?: unknown;
  data?: PlaylistInput;
  /** The member in which an entry of `data` keeps its children. */
  childrenField?: string;
  /** The member in which an entry of `data` keeps its title. */
  titleField?: string;
  getAudioDataHandler?: (audio: AudioSource) => AudioSource;
  scrollToAudio?: { audioId?: string; updateScroll?: boolean };

  volumeScope?: string;
  defaultVolumeLevel?: number;
  /** Whether a volume near silence stays as it is. */
  keepsSmallVolumes?: boolean;
  defaultIsMiniPlayer?: boolean;
  isMinimized?: boolean;
  beta?: boolean;
  zOffset?: number;
  fitToParent?: boolean;
  /** Compact, with the browser's own tooltips. */
  tolskRendering?: boolean;
  showNativeTooltip?: boolean;
  enableCustomProgressBar?: boolean;
  setFocusOnMount?: boolean;
  editable?: boolean;

  analyticsEventData?: Record<string, unknown>;
  additionalGaData?: Record<string, unknown>;

  /** Receives the player's playback once, before anything is shown. */
  getRef?: (playback: AudioPlayback) => void;
  onClose?: (event?: unknown) => void;
  onAudioPlay?: (item: PlayedItem, audio: HTMLAudioElement) => void;
  onTimeUpdate?: (time: number, duration: number) => void;
  onPlayEvent?: () => void;
  onPauseEvent?: () => void;
  onEndEvent?: () => void;
  onCaptionEvent?: (language: string | null) => void;
  onSeekEvent?: (time: number) => void;
  onVolumeChangeEvent?: (volume: number) => void;
  clipperCallback?: (start: number, end: number, duration: number) => void;
}

interface PlayedItem {
  id: string | null;
  title: string | null | undefined;
  /** Which file of the item plays. */
  audioIndex: number;
  playedByUser: boolean;
}

interface CookieRecord {
  name: string;
  value: string;
  domain?: string;
}
