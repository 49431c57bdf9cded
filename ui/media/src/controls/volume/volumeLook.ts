import type { ComponentType } from 'react';

import type { MediaMessageId } from '../../core/messages/mediaMessages.ts';
import type { SliderSizes } from '../place/sliderSizes.ts';
import type { ControlTooltipProps } from '../tooltips/SwitchableTooltip.tsx';

/** What a player makes of the volume control. */
export interface VolumeLook {
  /** Sides of the mute button and of its glyph, in pixels. */
  button: number;
  glyph: number;
  /** Sides of the button and its glyph where icons are small. */
  smallButton: number;
  smallGlyph: number;
  /** Names of the mute button. */
  mute: MediaMessageId;
  unmute: MediaMessageId;
  /** Spoken in place of them; English in every language. */
  spoken?: (volume: number) => string;
  /** Whether a glyph of its own tells of low volumes. */
  hasLowGlyph: boolean;
  /** In place of the common one. */
  Tooltip?: ComponentType<ControlTooltipProps>;

  isHorizontal: boolean;
  /** On which side of the thumb its tooltip covers nothing. */
  thumbTooltip: 'top' | 'right' | 'bottom';
  barClass: string;
  sizes?: SliderSizes;
  /** Keys on the mute button that raise and lower the volume. */
  keys: readonly [louder: string, quieter: string];
  /**
   * By which pointer movements the bar opens and closes. With "click" its button does nothing else, and another
   * one in the bar mutes.
   */
  opening: 'hover' | 'sideways' | 'click';
  /** Whether the bar also opens by itself, as it is always there or floats apart from its button. */
  isOpenedByBar?: boolean;
  /** A bar over the page, which the player's styles would not reach. */
  isFloating?: boolean;
  hasBackdrop: boolean;
  /** A glyph before and one after the slider. */
  hasEndGlyphs: boolean;
  /** Whether the bar takes "full-mini" when its player does. */
  followsMiniPlayer: boolean;
  /** Whether a volume near silence stays as it is. */
  keepsSmallValues?: boolean;
}

export const standardVolume: VolumeLook = {
  button: 36,
  glyph: 18,
  smallButton: 24,
  smallGlyph: 14,
  mute: 'Mute',
  unmute: 'Unmute',
  hasLowGlyph: true,
  isHorizontal: false,
  thumbTooltip: 'right',
  barClass: 'ferrow-volume-bar-container',
  keys: ['ArrowUp', 'ArrowDown'],
  opening: 'hover',
  hasBackdrop: true,
  hasEndGlyphs: false,
  followsMiniPlayer: false,
};

export const horizontalVolume: VolumeLook = { ...standardVolume, isHorizontal: true, thumbTooltip: 'top' };
