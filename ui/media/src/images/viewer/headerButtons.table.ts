import {
  Captions,
  CaptionsOff,
  Focus,
  MessageSquareOff,
  MessageSquareText,
  Minimize2,
  RotateCcwSquare,
  RotateCwSquare,
  Ruler,
  X,
  ZoomIn,
  ZoomOut,
} from 'lucide-react';
import type { ComponentType } from 'react';

import type { MediaMessageId } from '../../core/messages/mediaMessages.ts';

export interface HeaderButtonLook {
  /** Its class in the classic and in the new style. */
  classNames: readonly [classic: string, fresh: string];
  label: MediaMessageId;
  /** Shown in the new style. */
  tooltip: MediaMessageId;
  Glyph: ComponentType<{ size?: number }>;
}

export const headerButtons = {
  zoomIn: {
    classNames: ['zoom-in-btn', 'zoom-in-new-btn'],
    label: 'Zoomin',
    tooltip: 'ZoomInTooltip',
    Glyph: ZoomIn,
  },
  zoomOut: {
    classNames: ['zoom-out-btn', 'zoom-out-new-btn'],
    label: 'Zoomout',
    tooltip: 'ZoomOutTooltip',
    Glyph: ZoomOut,
  },
  centre: {
    classNames: ['center-icon-btn', 'center-icon-btn'],
    label: 'CenterIcon',
    tooltip: 'CenterIconTooltip',
    Glyph: Focus,
  },
  scaleMarker: {
    classNames: ['scale-maker-icon', 'scale-maker-new-icon'],
    label: 'ScaleMarker',
    tooltip: 'ScaleMarker',
    Glyph: Ruler,
  },
  showLongAltText: {
    classNames: ['longalt-btn', 'longalt-new-btn'],
    label: 'ShowLongAltText',
    tooltip: 'LongDescription',
    Glyph: MessageSquareText,
  },
  hideLongAltText: {
    classNames: ['longalt-off-btn', 'longalt-off-new-btn'],
    label: 'HideLongAltText',
    tooltip: 'LongDescription',
    Glyph: MessageSquareOff,
  },
  rotateLeft: {
    classNames: ['rotate-left-btn', 'rotate-left-btn'],
    label: 'RotateLeft',
    tooltip: 'RotateLeft',
    Glyph: RotateCcwSquare,
  },
  rotateRight: {
    classNames: ['rotate-right-btn', 'rotate-right-btn'],
    label: 'RotateRight',
    tooltip: 'RotateRight',
    Glyph: RotateCwSquare,
  },
  close: { classNames: ['close-btn', 'close-new-btn'], label: 'Close', tooltip: 'Close', Glyph: X },
} satisfies Record<string, HeaderButtonLook>;

const sameInBoth = (name: string) => [name, name] as const;

/** Buttons that only the lightbox has, or has by other names. */
export const lightboxButtons = {
  showCaption: {
    classNames: sameInBoth('info-outline-btn'),
    label: 'ShowCaption',
    tooltip: 'ShowCaption',
    Glyph: Captions,
  },
  hideCaption: {
    classNames: sameInBoth('info-fill-btn'),
    label: 'HideCaption',
    tooltip: 'HideCaption',
    Glyph: CaptionsOff,
  },
  showLongAltText: { ...headerButtons.showLongAltText, classNames: sameInBoth('longalt-off-btn') },
  hideLongAltText: { ...headerButtons.hideLongAltText, classNames: sameInBoth('longalt-on-btn') },
  minimize: {
    classNames: sameInBoth('screen-minimize-btn'),
    label: 'MinimizeScreen',
    tooltip: 'MinimizeScreen',
    Glyph: Minimize2,
  },
} satisfies Record<string, HeaderButtonLook>;
