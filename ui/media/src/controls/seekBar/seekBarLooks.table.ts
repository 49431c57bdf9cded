import { DeviceDetection } from '../../core/devices/deviceDetection.ts';
import type { SeekBarSkin, SeekBarView } from './ProgressBarController.tsx';

type HoverFacts = Pick<SeekBarView, 'miniPlayer' | 'isMobile' | 'mouseHolded'>;

/** What a player makes of the seek bar. */
export interface SeekBarLook {
  /** Whether sections are drawn as pieces of the bar, where there is room for them. */
  hasSections: boolean;
  /** Whether marks tell which of them were passed. */
  hasPassedMarks: boolean;
  /** In pixels; a framed picture stands on black, also while it is still missing. */
  thumbnail: { width: number; height: number; isFramed: boolean };
  /** Whether the time and picture under the pointer are shown. */
  showsHover: (bar: HoverFacts) => boolean;
  /** Whether the bar can be switched off. */
  canBeDisabled: boolean;
  /** Whether the thumb is a stop of its own for the keys. */
  hasThumbStop: boolean;
}

const skin0: SeekBarLook = {
  hasSections: false,
  hasPassedMarks: true,
  thumbnail: { width: 150, height: 100, isFramed: false },
  showsHover: ({ miniPlayer, isMobile }) => !miniPlayer || isMobile,
  canBeDisabled: false,
  hasThumbStop: false,
};

export const seekBarLooks: Record<SeekBarSkin, SeekBarLook> = {
  skin0,
  skin1: {
    hasSections: true,
    hasPassedMarks: true,
    thumbnail: { width: 160, height: 90, isFramed: true },
    showsHover: ({ miniPlayer, isMobile }) => !miniPlayer && !(isMobile && DeviceDetection.IsIOS()),
    canBeDisabled: true,
    hasThumbStop: true,
  },
  classic: {
    ...skin0,
    hasPassedMarks: false,
    // A finger that only rests on the bar leaves nothing behind that could end the box.
    showsHover: ({ isMobile, mouseHolded }) => !isMobile || mouseHolded,
  },
};
