import { Play, RotateCcw } from 'lucide-react';
import { type ReactNode, useRef } from 'react';
import { CSSTransition, TransitionGroup } from 'react-transition-group';

import { FilmButton } from '../controls/film/FilmButton.tsx';
import { joinClasses } from '../controls/place/themes.ts';
import { useMediaText } from '../core/MediaTexts.tsx';
import type { Gallery } from './useGallery.ts';
import { useKeptKeys } from './useKeptKeys.ts';

import css from './galleries.module.css';

/** In milliseconds. */
const FADING = 300;

interface GalleryStageProps {
  films: Gallery;
  /** What lies over or beside the film while it rests. */
  list?: ReactNode;
  className?: string;
  /** The film that is shown. */
  children: ReactNode;
}

/** The place of a gallery's films, of which one fades into the next. */
export function GalleryStage({ films, list, className, children }: GalleryStageProps) {
  const text = useMediaText();
  const { index, isPlaying, isReplay } = films;
  const keptKeys = useKeptKeys(index, isPlaying);
  const [label, Icon] = isReplay ? (['Replay', RotateCcw] as const) : (['Play', Play] as const);
  return (
    <div {...keptKeys} className={joinClasses(css.stage, 'video-content', className)}>
      {list}
      <div className={css.screen}>
        <TransitionGroup component={null}>
          <FadingFilm key={index}>{children}</FadingFilm>
        </TransitionGroup>
        {!isPlaying && (
          <div className={`${css.start} play-replay-icon-overlay`}>
            <FilmButton size={80} label={text(label)} className={css.startButton} onClick={films.play}>
              <Icon aria-hidden size={36} fill={isReplay ? 'none' : 'currentColor'} className="playCircle" />
            </FilmButton>
          </div>
        )}
      </div>
    </div>
  );
}

/** The group tells it when to come and go. */
function FadingFilm({ children, ...transition }: { children: ReactNode }) {
  const film = useRef<HTMLDivElement>(null);
  return (
    <CSSTransition {...transition} nodeRef={film} classNames="fade" timeout={FADING}>
      <div ref={film} className={`${css.film} video-gallery-wrapper`}>
        {children}
      </div>
    </CSSTransition>
  );
}
