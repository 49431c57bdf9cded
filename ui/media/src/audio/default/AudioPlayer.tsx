import { withMediaTexts } from '../../core/MediaTexts.tsx';
import { AudioContainer } from '../container/AudioContainer.tsx';
import type { AudioPlayerProps } from '../container/audioPlayerProps.ts';

/** The default player: the container with the view that it draws by itself. */
export const AudioPlayer = withMediaTexts(function AudioPlayer(props: AudioPlayerProps) {
  return <AudioContainer {...props} />;
});
