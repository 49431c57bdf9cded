import { AudioContainer } from '../container/AudioContainer.tsx';
import type { AudioPlayerProps } from '../container/audioPlayerProps.ts';

/** The default player: the container with the view that it draws by itself. */
export function AudioPlayer(props: AudioPlayerProps) {
  return <AudioContainer {...props} />;
}
