import { X } from 'lucide-react';

import { FilmButton } from '../controls/film/FilmButton.tsx';
import { joinClasses } from '../controls/place/themes.ts';
import { useMediaText } from '../core/MediaTexts.tsx';
import type { GalleryFilm } from './filmGallery.ts';
import { bringIntoView, findTabHeight, GalleryTab } from './GalleryTab.tsx';

import css from './galleries.module.css';

interface VideoGalleryTabsProps {
  index: number;
  items: readonly GalleryFilm[];
  onSelectedTab: (index: number) => void;
  onClose?: (event: unknown) => void;
}

/** The films of a gallery over the one that plays. */
export function VideoGalleryTabs({ index, items, onSelectedTab, onClose }: VideoGalleryTabsProps) {
  const text = useMediaText();
  const height = findTabHeight(items, index, text('hiddenText'));
  return (
    <div className={css.strip}>
      <div className={`${css.tabs} tabs`}>
        {items.map((film, place) => (
          <div
            // Films have no names of their own.
            key={place}
            ref={place === index ? bringIntoView : undefined}
            className={joinClasses(css.marked, place === index && css.current)}
          >
            <GalleryTab
              film={film}
              index={place}
              isCurrent={place === index}
              className={place === index ? 'active' : 'default'}
              style={{ minHeight: height }}
              onClick={() => onSelectedTab(place)}
            />
          </div>
        ))}
      </div>
      {onClose && (
        <FilmButton label={text('Close')} className="header-close-btn" onClick={onClose}>
          <X aria-hidden size={24} />
        </FilmButton>
      )}
    </div>
  );
}
