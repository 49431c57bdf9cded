/** How a player type draws its play and pause button. */
export interface PlayButtonLook {
  /** Sides in pixels. */
  button: number;
  glyph: number;
  /** What the label says beside "Play" and "Pause". */
  titleWhilePlaying?: boolean;
  durationWhilePaused?: boolean;
  /** The glyph fills a disc. */
  hasDisc?: boolean;
  /** A tooltip in the colours of the given theme. */
  hasThemedTooltip?: boolean;
  /** Has a ring, spoken instructions and a live region. */
  isDrisk?: boolean;
}

const standard: PlayButtonLook = { button: 36, glyph: 18 };
const small: PlayButtonLook = { button: 36, glyph: 14 };
const inContents: PlayButtonLook = { ...standard, titleWhilePlaying: true, durationWhilePaused: true };

/** These keep their glyphs where the player asks for small icons. */
const fixedLooks = {
  uca: { ...standard, titleWhilePlaying: true },
  toc: { ...inContents, glyph: 24 },
  navigation: inContents,
} satisfies Record<string, PlayButtonLook>;

const looks = {
  newaudio: { ...standard, titleWhilePlaying: true },
  qoltAudioPlayer: { button: 36, glyph: 36, hasDisc: true },
  driskAudioPlayer: { button: 70, glyph: 32, isDrisk: true },
  driskuca: { button: 40, glyph: 20, titleWhilePlaying: true, hasThemedTooltip: true },
} satisfies Record<string, PlayButtonLook>;

export type PlayButtonType = keyof typeof fixedLooks | keyof typeof looks;

export function findPlayButtonLook(type?: PlayButtonType, showSmallIcons = false): PlayButtonLook {
  if (type && Object.hasOwn(fixedLooks, type)) return fixedLooks[type as keyof typeof fixedLooks];
  if (showSmallIcons) return small;
  return type && Object.hasOwn(looks, type) ? looks[type as keyof typeof looks] : standard;
}
