/** What a player type makes of the volume control. */
export interface VolumeLook {
  /** Sides of the mute button and of its glyph, in pixels. */
  button: number;
  glyph: number;
  /** The same with small icons. */
  smallButton: number;
  smallGlyph: number;
  isHorizontal: boolean;
  barClass: string;
  /** Keys on the mute button that raise and lower the volume. */
  keys: readonly [louder: string, quieter: string];
  /** By which pointer movements the bar opens and closes; in the Qolt player only clicks do. */
  opening: 'hover' | 'sideways' | 'click';
  hasBackdrop: boolean;
  /** A glyph before and one after the slider. */
  hasEndGlyphs: boolean;
  /** Whether the bar takes "full-mini" when its player does. */
  followsMiniPlayer: boolean;
}

const VERTICAL_KEYS = ['ArrowUp', 'ArrowDown'] as const;

const standard: VolumeLook = {
  button: 36,
  glyph: 18,
  smallButton: 24,
  smallGlyph: 14,
  isHorizontal: false,
  barClass: 'ferrow-volume-bar-container',
  keys: VERTICAL_KEYS,
  opening: 'hover',
  hasBackdrop: true,
  hasEndGlyphs: false,
  followsMiniPlayer: false,
};

const volumeLooks = {
  default: standard,
  navigationAudio: { ...standard, isHorizontal: true },
  newAudioPlayer: {
    ...standard,
    button: 32,
    smallButton: 32,
    isHorizontal: true,
    barClass: 'ferrow-new-audio-volume-bar-container',
    keys: ['ArrowRight', 'ArrowLeft'],
    hasEndGlyphs: true,
    followsMiniPlayer: true,
  },
  horizontal: {
    ...standard,
    isHorizontal: true,
    barClass: 'horizontal-new-audio-volume-bar-container',
    opening: 'sideways',
  },
  qoltaudioplayer: {
    ...standard,
    glyph: 24,
    isHorizontal: true,
    barClass: 'horizontal-qolt-audio-volume-bar-container',
    opening: 'click',
    hasBackdrop: false,
    followsMiniPlayer: true,
  },
  driskaudioplayer: {
    ...standard,
    button: 40,
    glyph: 24,
    smallButton: 40,
    isHorizontal: true,
    barClass: 'ferrow-drisk-audio-volume-bar-container',
    hasBackdrop: false,
    followsMiniPlayer: true,
  },
} satisfies Record<string, VolumeLook>;

export type VolumeLookName = keyof typeof volumeLooks;

const unknownLook: VolumeLook = { ...standard, barClass: 'narrative-volume-bar-container' };

/** Two of the names are taken in any letter case. */
export function findVolumeLook(type = 'default'): VolumeLook & { name: VolumeLookName } {
  const lowerCase = type.toLowerCase();
  const name = lowerCase === 'qoltaudioplayer' || lowerCase === 'driskaudioplayer' ? lowerCase : type;
  if (!Object.hasOwn(volumeLooks, name)) return { ...unknownLook, name: 'default' };
  return { ...volumeLooks[name as VolumeLookName], name: name as VolumeLookName };
}
