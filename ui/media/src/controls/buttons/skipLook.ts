import type { MediaMessageId } from '../../core/messages/mediaMessages.ts';

/** How a player draws its buttons that skip ten seconds. */
export interface SkipLook {
  forward: MediaMessageId;
  rewind: MediaMessageId;
  /** Sides in pixels. */
  button: number;
  glyph: number;
  /** Given class, the same for both. */
  className?: string;
  /** Says where the audio has come to. */
  isAnnounced?: boolean;
}

export const standardSkip: SkipLook = {
  forward: 'AudioForward',
  rewind: 'AudioRewind',
  button: 36,
  glyph: 22,
  className: 'audio-rewind',
};
