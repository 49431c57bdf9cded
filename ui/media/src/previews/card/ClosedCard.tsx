import { toPageAddress } from '@velmora/framework/connection';
import { Utilities } from '@velmora/framework/utilities';
import { Play } from 'lucide-react';
import type { Ref } from 'react';

import { ProgressDurationDisplay } from '../../controls/film/ProgressDurationDisplay.tsx';
import { pressable } from '../../controls/press.ts';
import type { MediaItem } from '../../core/links/mediaItem.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import type { CardPlayer } from './cardPlayer.ts';
import type { WatchedPart } from './useFullView.ts';

import css from './card.module.css';

interface ClosedCardProps {
  data: MediaItem;
  player: CardPlayer;
  /** Known once the film was open. */
  watched?: WatchedPart;
  /** Its button, which gets the keys back when the film closes. */
  getRef: Ref<HTMLButtonElement>;
  onOpen: () => void;
}

/** The picture in the page behind which a film is. */
export function ClosedCard({ data, player, watched, getRef, onOpen }: ClosedCardProps) {
  const text = useMediaText();
  const title = Utilities.stripHtml(data.title);
  return (
    <div className="qor-video-preview-v3 qor-video-preview-v2">
      <div className="video-card-holder">
        {/* The button in it is there for the keys. */}
        <div className={`${css.card} video-page-label-v1`} {...pressable(onOpen)}>
          <span className="sr-only">{`${text('VideoPlayerPreview')} ${title}`}</span>
          {data.thumbnail?.src && (
            <img
              className="thumb-nail"
              src={toPageAddress(data.thumbnail.src)}
              // Its button has the film's name.
              alt=""
              onError={({ currentTarget }) => {
                currentTarget.style.visibility = 'hidden';
              }}
            />
          )}
          <div className={`${css.shade} poster-overlay`} />
          <button
            ref={getRef}
            type="button"
            tabIndex={0}
            className={`${css.start} poster-play-icon`}
            aria-label={`${text('Play')} ${title}`}
            {...pressable(onOpen)}
          >
            <Play aria-hidden size={30} fill="currentColor" />
          </button>
          <div className={css.foot}>
            <span aria-hidden className={css.title}>
              {title}
            </span>
            {watched && watched.duration > 0 && (
              <ProgressDurationDisplay
                currentTime={watched.currentTime}
                totalTime={watched.duration}
                markers={watched.markers}
                skin={player.skin ?? 'classic'}
              />
            )}
          </div>
        </div>
      </div>
    </div>
  );
}
