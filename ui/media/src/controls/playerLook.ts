import type { PlayButtonLook } from './buttons/playButtonLook.ts';
import type { SkipLook } from './buttons/skipLook.ts';
import type { CaptionsClasses } from './menus/CaptionsMenu.tsx';
import type { Palette } from './place/themes.ts';
import type { ProgressLook } from './timeline/progressLook.ts';
import type { VolumeLook } from './volume/volumeLook.ts';

/**
 * How a player wants the controls that all players share. Each keeps one beside its view, which hands the controls
 * their parts; what is absent is as in the default player.
 */
export interface PlayerLook {
  /** Classes of its colours, where they are its own. */
  colors?: Palette;
  playButton?: PlayButtonLook;
  skip?: SkipLook;
  progress?: ProgressLook;
  volume?: VolumeLook;
  captions?: CaptionsClasses;
}
