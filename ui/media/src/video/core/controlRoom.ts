import type { ControlId, VideoSkin } from './videoRecords.ts';

interface Room {
  skin: VideoSkin;
  controlBarType?: string;
  fullScreenMode: boolean;
  sizeClass: string;
  isMobile: boolean;
  /** Width of the picture's place, in pixels; nothing while it has none. */
  width?: number;
  hasSections: boolean;
  hasFrames: boolean;
  hasDescriptions: boolean;
}

const NARROW: ControlId[] = ['FullscreenToggle', 'PlayPause', 'TimeIndicator', 'ProgressBar'];
const MEDIUM: ControlId[] = [...NARROW, 'Forward', 'Rewind', 'DurationIndicator', 'ClipNav'];
const SKIN1_ALWAYS: ControlId[] = ['PlaybackSpeed', 'PauseTime'];

/** What a "skin1" bar gives up below each width; below the least width, everything. */
type Losses = readonly (readonly [width: number, controls: readonly ControlId[]])[];

const LEAST_WIDTH = 310;
const SPEED: ControlId[] = ['PlaybackSpeed', 'AudioDescriptionToggle'];
const WITH_NAVIGATION = (lost: ControlId[]): Losses => [
  [680, SPEED],
  [600, ['TranscriptToggle', 'ClosedCaptionToggle']],
  [480, lost],
  [400, ['SeekFirstFrame', 'ClipNav', 'PauseTime', 'Chromecast', 'AirPlay']],
];
const WITH_FRAMES = WITH_NAVIGATION(['Forward', 'Rewind']);
const WITH_SECTIONS = WITH_NAVIGATION(['SectionNavControlBtn']);
const PLAIN: Losses = [
  [480, SPEED],
  [400, ['TranscriptToggle', 'Chromecast', 'AirPlay']],
];

export function hasRoomFor(control: ControlId, room: Room): boolean {
  const { skin, fullScreenMode, width } = room;
  const type = room.controlBarType?.toLowerCase();
  if (!fullScreenMode && (type === 'medium' || type === 'narrow')) {
    const kept = type === 'medium' ? MEDIUM : NARROW;
    return kept.includes(control) || (skin === 'skin1' && SKIN1_ALWAYS.includes(control));
  }
  if (skin !== 'skin1') return true;
  if (room.isMobile) return !isSkip(control) || hasRoomForSkips(room);
  // The place is a little narrower than the player around it.
  const outerWidth = width ? width + 5 : Infinity;
  if (outerWidth < LEAST_WIDTH) return false;
  const losses = room.hasFrames ? WITH_FRAMES : room.hasSections ? WITH_SECTIONS : PLAIN;
  return !losses.some(([least, controls]) => outerWidth < least && controls.includes(control));
}

function isSkip(control: ControlId): boolean {
  return control === 'Forward' || control === 'Rewind';
}

function hasRoomForSkips({ fullScreenMode, sizeClass, width, hasDescriptions }: Room): boolean {
  if (!fullScreenMode) return !sizeClass.includes('size-width-less-than-350');
  return !width || width >= (hasDescriptions ? 345 : 300);
}
