import type { Content } from '@velmora/framework/content';
import { isRecord } from '@velmora/framework/values';

import type { CaptionTrack } from '../subtitles/captionTrack.ts';

/** One medium, as players and previews take it in their property `data`. Times are in seconds. */
export interface MediaItem {
  id?: string;
  /** For display and for analytics. */
  title: string;
  /** Shown in place of the title. */
  displayTitle?: Content;
  /** The title of the containing work, shown above the title when `titleOverlay` is set. */
  containerTitle?: Content;
  titleOverlay?: boolean;
  src: string;
  /** Such as "video/mp4" or "application/x-mpegURL". */
  srcType?: string;
  alt: string;
  thumbnail?: { src: string; id?: string; type?: string };
  caption?: Content;
  transcript?: CaptionTrack[];
  /** Taken in place of `transcript` when there are any. */
  closedCaptions?: CaptionTrack[];
  audioDescriptions?: Rendition[];
  resolutions?: Rendition[];
  /** Label of the preferred rendition. */
  resolution?: string;
  /** `InteractiveMarkupParser` reads it. */
  chapteringMarkup?: string;
  frameRate?: string;
  startTime?: number;
  endTime?: number;
  duration?: number;
  currentTime?: number;
  /** Whether the medium is loaded without credentials. */
  anonymous?: boolean;
  crossorigin?: 'anonymous' | 'use-credentials';
  contentURN?: string;
  /** Joins every analytics event of the player. */
  additionalGaData?: Record<string, unknown>;
  notations?: unknown[];
  vr360Format?: boolean;
  hlsVideoSrc?: string;
  isAudioTrackAvailable?: boolean;
  /** In milliseconds. */
  progressInterval?: number;
}

interface Rendition {
  src: string;
  label: string;
  srcType?: string;
  /** Marks, among audio descriptions, the film without one. */
  default?: boolean;
  /** The qualities in which an audio description can be had. */
  resolutionsList?: Rendition[];
}

/** The entries of an item's list, which may come from a service as it is; nothing where it is none. */
export function readList<Entry extends object>(list: readonly Entry[] | undefined): Entry[] {
  return Array.isArray(list) ? list.filter((entry): entry is Entry => isRecord(entry)) : [];
}
