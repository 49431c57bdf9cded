import { withMediaTexts } from '../../core/MediaTexts.tsx';
import { AudioContainer, type AudioRender } from '../container/AudioContainer.tsx';
import type { AudioPlayerProps } from '../container/audioPlayerProps.ts';

export interface DefaultAudioPlayerProps extends AudioPlayerProps {
  /** Draws the player in place of its view. */
  children?: AudioRender;
}

/** The default player: the container with the view that it draws by itself. */
export const AudioPlayer = withMediaTexts(function AudioPlayer(props: DefaultAudioPlayerProps) {
  return <AudioContainer {...props} />;
});
