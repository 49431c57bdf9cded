import { Pause, Play } from 'lucide-react';
import type { Ref } from 'react';

import { useMediaText } from '../../core/MediaTexts.tsx';
import { FilmButton } from './FilmButton.tsx';

import css from './film.module.css';

export interface CastConnectedOverlayProps {
  castDeviceLabel?: string;
  castStatus?: string;
  /** The receiver plays. */
  castPlayStatus?: boolean;
  playOrPauseCastListener: (event: unknown) => void;
  getPlayIconRef?: Ref<HTMLDivElement>;
}

/** Stands in place of the play button while the film plays on another screen. */
export function CastConnectedOverlay(props: CastConnectedOverlayProps) {
  const { castDeviceLabel, castStatus, castPlayStatus, playOrPauseCastListener, getPlayIconRef } = props;
  const text = useMediaText();
  const isConnected = castStatus === 'SESSION_STARTED';
  const Icon = castPlayStatus ? Pause : Play;
  return (
    <div ref={getPlayIconRef} className={`${css.middle} play-replay-icon`}>
      <div className={`${css.column} pause-btn`}>
        <span>{isConnected && (castDeviceLabel ? `Connected to ${castDeviceLabel}` : 'Connected..')}</span>
        <FilmButton
          size={72}
          label={text(castPlayStatus ? 'Pause' : 'Play')}
          className={`${css.big} video-player-pause-btn`}
          onClick={playOrPauseCastListener}
        >
          <Icon aria-hidden size={32} className="pauseCircle" />
        </FilmButton>
      </div>
    </div>
  );
}
