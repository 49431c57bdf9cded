import { Maximize, Minimize } from 'lucide-react';

import { useMediaText } from '../../core/MediaTexts.tsx';
import { FilmButton } from './FilmButton.tsx';
import { findFilmSkin } from './filmSkins.table.ts';

export interface FullScreenButtonProps {
  /** The player is in its full view now. */
  showFullScreen?: boolean;
  onFullScreen?: (event: unknown) => void;
  /** What lies above the button takes no pointer then, so that the picture can be turned. */
  video360Playing?: boolean;
  skin?: string;
  isKeyPressed?: boolean;
}

export function FullScreenButton({ showFullScreen, onFullScreen, ...props }: FullScreenButtonProps) {
  const text = useMediaText();
  const { open, close, hint } = findFilmSkin(props.skin).fullView;
  const Icon = showFullScreen ? Minimize : Maximize;
  return (
    <FilmButton
      label={text(showFullScreen ? close : open)}
      hint={hint}
      skin={props.skin}
      isKeyPressed={props.isKeyPressed}
      aria-live="polite"
      className="video-player-fullscreen-btn"
      style={props.video360Playing ? { pointerEvents: 'auto' } : undefined}
      onClick={(event) => onFullScreen?.(event)}
    >
      <Icon aria-hidden size={22} />
    </FilmButton>
  );
}
