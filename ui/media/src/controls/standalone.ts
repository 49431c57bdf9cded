import { withMediaTexts } from '../core/MediaTexts.tsx';
import { PlayPauseButton as Button } from './buttons/PlayPauseButton.tsx';
import { VolumeControl as Control } from './volume/VolumeControl.tsx';

/** Controls as hosts use them outside the players, with texts of their own. */
export const PlayPauseButton = withMediaTexts(Button);
export const VolumeControl = withMediaTexts(Control);
