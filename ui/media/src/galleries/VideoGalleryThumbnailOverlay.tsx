import { toPageAddress } from '@velmora/framework/connection';
import { Utilities } from '@velmora/framework/utilities';
import { Film, X } from 'lucide-react';

import { FilmButton } from '../controls/film/FilmButton.tsx';
import { hideMissing } from '../controls/hideMissing.ts';
import { joinClasses } from '../controls/place/themes.ts';
import { useMediaText } from '../core/MediaTexts.tsx';
import type { GalleryListProps } from './filmGallery.ts';
import { findLabel } from './findLabel.ts';
import { bringIntoView, findTabHeight, GalleryTab } from './GalleryTab.tsx';

import css from './galleries.module.css';

interface VideoGalleryThumbnailOverlayProps extends GalleryListProps {
  overlayStatus?: boolean;
  /** Covers all of the film, not only its upper part. */
  isWhole?: boolean;
  onClose: (event: unknown) => void;
}

/** All films of a gallery, as long as none plays. */
export function VideoGalleryThumbnailOverlay(props: VideoGalleryThumbnailOverlayProps) {
  const { index, gallery, isPlayed, overlayStatus, isWhole, onSelectedTab, onClose } = props;
  const text = useMediaText();
  const label = findLabel(index, isPlayed);
  const height = findTabHeight(gallery, index, text('hiddenText'));
  const caption = gallery[index]?.caption;
  const select = (place: number) => {
    if (place !== index) onSelectedTab(place, isPlayed?.[place]);
  };
  if (!overlayStatus) return <output className="thumbnail-overlay-hide" hidden />;
  return (
    <output
      className={joinClasses(css.overlay, 'thumbnail-overlay-v1', isWhole && 'thumbnail-overlay-v2')}
      aria-live="off"
    >
      <div className={css.close}>
        <FilmButton label={text('Close')} className="header-close-btn" onClick={onClose}>
          <X aria-hidden size={24} />
        </FilmButton>
      </div>
      <div className={`${css.grid} grid-list`} style={{ ['--films' as string]: gallery.length }}>
        {gallery.map((film, place) => (
          <div
            key={place}
            ref={place === index ? bringIntoView : undefined}
            className={joinClasses(css.marked, place === index && css.current)}
          >
            {/* The button below does the same for the keys. */}
            {/* oxlint-disable-next-line jsx-a11y/no-static-element-interactions, jsx-a11y/click-events-have-key-events */}
            <div className={css.picture} data-index={place} onClick={() => select(place)}>
              {film.thumbnail?.src ? (
                <img src={toPageAddress(film.thumbnail.src)} alt="" onError={hideMissing} />
              ) : (
                <Film aria-hidden size={28} />
              )}
              {place === index && label && <span className={css.label}>{text(label)}</span>}
            </div>
            <GalleryTab
              film={film}
              index={place}
              isCurrent={place === index}
              style={{ minHeight: height }}
              onClick={() => select(place)}
            />
          </div>
        ))}
      </div>
      {caption && (
        <div dir="auto" className={css.caption}>
          {Utilities.textFromContent(caption)}
        </div>
      )}
    </output>
  );
}
