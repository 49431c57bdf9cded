import { type PlayButtonLook, standardPlayButton } from '../controls/buttons/playButtonLook.ts';

/** The play buttons of image sequences, by skin. */
export const sequencePlayButtons = {
  default: { ...standardPlayButton, titleWhilePlaying: true },
  drisk: { button: 40, glyph: 20, titleWhilePlaying: true, hasThemedTooltip: true },
} satisfies Record<string, PlayButtonLook>;
