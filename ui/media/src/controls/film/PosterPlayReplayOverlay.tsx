import { Pause, Play, RotateCcw } from 'lucide-react';
import type { Ref } from 'react';

import { useMediaText } from '../../core/MediaTexts.tsx';
import { joinClasses } from '../place/themes.ts';
import { pressable } from '../press.ts';
import { FilmButton } from './FilmButton.tsx';

import css from './film.module.css';

export interface PosterPlayReplayOverlayProps {
  isCompleted?: boolean;
  /** The host says that the film was watched before. */
  isPlayedInProps?: boolean;
  isPlaying?: boolean;
  fullScreenMode?: boolean;
  slideshow?: boolean;
  posterUrl?: string;
  handleReplay: (event: unknown) => void;
  handlePlayPause: () => void;
  getFocusOnButtonforToggleRef?: Ref<HTMLDivElement>;
}

/** The button over the poster of a film that another site plays. A press beside it does the same. */
export function PosterPlayReplayOverlay(props: PosterPlayReplayOverlayProps) {
  const { isCompleted, isPlaying, fullScreenMode, slideshow, posterUrl } = props;
  const { handleReplay, handlePlayPause, getFocusOnButtonforToggleRef } = props;
  const text = useMediaText();
  if (slideshow) return null;
  const isReplay = isCompleted || props.isPlayedInProps;
  const [label, Icon] = isReplay
    ? (['Replay', RotateCcw] as const)
    : isPlaying
      ? (['Pause', Pause] as const)
      : (['Play', Play] as const);
  return (
    // The button in it is there for the keys.
    <div
      ref={getFocusOnButtonforToggleRef}
      className={joinClasses(
        css.middle,
        posterUrl ? 'play-replay-icon' : 'no-video-thumbnail',
        isPlaying && 'paused',
      )}
      {...pressable((event) => (isCompleted ? handleReplay(event) : handlePlayPause()))}
    >
      <FilmButton
        size={fullScreenMode ? 90 : 80}
        label={text(label)}
        className={`${css.big} play-replay`}
        onClick={(event) => (isReplay ? handleReplay(event) : handlePlayPause())}
      >
        <Icon aria-hidden size={36} className={isReplay ? 'replayCircle' : 'playCircle'} />
      </FilmButton>
    </div>
  );
}
