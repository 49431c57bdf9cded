import type { ThemeChoice } from '../controls/place/themes.ts';
import type { SequenceProps } from './useSequence.ts';

/** What the preview hands to the player of either look. */
export interface PlayerProps extends SequenceProps, ThemeChoice {
  /** Fills the window. */
  isOpen: boolean;
  onOpen: () => void;
  onLeave: (slideIndex: number, isPlaying: boolean) => void;
  contentURN?: string;
}
