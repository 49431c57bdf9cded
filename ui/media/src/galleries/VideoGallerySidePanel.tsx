import { toPageAddress } from '@velmora/framework/connection';
import { Utilities } from '@velmora/framework/utilities';
import { ChevronLeft, ChevronRight, Play } from 'lucide-react';
import { useId, useState } from 'react';

import { hideMissing } from '../controls/hideMissing.ts';
import { joinClasses } from '../controls/place/themes.ts';
import { VideoTooltip } from '../controls/tooltips/VideoTooltip.tsx';
import { useMediaText } from '../core/MediaTexts.tsx';
import { plainText } from '../core/plainText.ts';
import type { GalleryListProps } from './filmGallery.ts';
import { nameOf } from './GalleryTab.tsx';
import { useText } from './texts/index.ts';

import css from './sidePanel.module.css';

/** Longer descriptions are cut. */
const LONG = 115;

/** The films of a gallery in a column that can be folded away. */
export function VideoGallerySidePanel({ index, gallery, isPlayed, onSelectedTab }: GalleryListProps) {
  const text = useMediaText();
  const say = useText();
  const panel = useId();
  const [isExpanded, setIsExpanded] = useState(true);
  const [showsMore, setShowsMore] = useState(false);
  const fold = text(isExpanded ? 'VideoPlaylistCollapse' : 'VideoPlaylistExpand');
  const Chevron = isExpanded ? ChevronRight : ChevronLeft;
  return (
    <div className={css.place}>
      <VideoTooltip value={fold} position="left">
        <button
          type="button"
          className={css.fold}
          aria-label={fold}
          aria-expanded={isExpanded}
          aria-controls={panel}
          onClick={(event) => {
            event.stopPropagation();
            setIsExpanded(!isExpanded);
          }}
        >
          <Chevron aria-hidden size={20} />
        </button>
      </VideoTooltip>
      <section id={panel} hidden={!isExpanded} className={css.panel}>
        <h2 className={css.heading}>{say('gallery')}</h2>
        <ol className={css.list}>
          {gallery.map((film, place) => {
            const isCurrent = place === index;
            const description = plainText(film.caption);
            const isLong = description.length > LONG;
            const title = `${place + 1}. ${plainText(nameOf(film))}`;
            return (
              <li key={place} className={joinClasses(css.card, isCurrent && css.current)}>
                <button
                  type="button"
                  className={css.film}
                  aria-current={isCurrent}
                  onClick={(event) => {
                    event.stopPropagation();
                    onSelectedTab(place, isPlayed?.[place]);
                  }}
                >
                  <span className={css.picture}>
                    {film.thumbnail?.src && (
                      <img src={toPageAddress(film.thumbnail.src)} alt="" onError={hideMissing} />
                    )}
                    {isCurrent ? (
                      <span className={css.chip}>{text('NowPlaying')}</span>
                    ) : (
                      <span className={css.start}>
                        <Play aria-hidden size={18} fill="currentColor" />
                      </span>
                    )}
                  </span>
                  <span dir="auto" className={css.title}>
                    {title}
                  </span>
                </button>
                {description && (
                  <p dir="auto" className={css.description}>
                    {isLong && !showsMore
                      ? `${description.slice(0, LONG)}...`
                      : Utilities.textFromContent(film.caption)}
                  </p>
                )}
                {isLong && (
                  <button
                    type="button"
                    className={css.more}
                    aria-label={`${text(showsMore ? 'ShowLess' : 'ShowMore')}: ${title}`}
                    onClick={(event) => {
                      event.stopPropagation();
                      setShowsMore(!showsMore);
                    }}
                  >
                    {text(showsMore ? 'ShowLess' : 'ShowMore')}
                  </button>
                )}
              </li>
            );
          })}
        </ol>
      </section>
    </div>
  );
}
