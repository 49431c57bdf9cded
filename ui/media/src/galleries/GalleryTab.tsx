import { Utilities } from '@velmora/framework/utilities';

import { joinClasses } from '../controls/place/themes.ts';
import { useMediaText } from '../core/MediaTexts.tsx';
import { plainText } from '../core/plainText.ts';
import type { GalleryFilm } from './filmGallery.ts';

import css from './galleries.module.css';

interface GalleryTabProps {
  film: GalleryFilm;
  index: number;
  isCurrent: boolean;
  className?: string;
  style?: React.CSSProperties;
  onClick: () => void;
}

/** A film's name, which shows the film. */
export function GalleryTab({ film, index, isCurrent, className, style, onClick }: GalleryTabProps) {
  const text = useMediaText();
  return (
    <button
      type="button"
      data-index={index}
      aria-current={isCurrent}
      className={joinClasses(css.tab, 'tabButton', className)}
      style={style}
      onClick={(event) => {
        event.preventDefault();
        event.stopPropagation();
        onClick();
      }}
    >
      {Utilities.textFromContent(nameOf(film))}
      {isCurrent && <span className="sr-only"> {text('hiddenText')}</span>}
    </button>
  );
}

export function nameOf({ displayTitle, title }: GalleryFilm) {
  return plainText(displayTitle) ? displayTitle : title;
}

/** As many pixels as the longest name has letters, and some more: all tabs are equally high. */
export function findTabHeight(films: readonly GalleryFilm[], index: number, selected: string): number {
  const lengths = films.map(
    (film, place) => plainText(nameOf(film)).length + (place === index ? selected.length + 1 : 0),
  );
  return Math.max(0, ...lengths) + 8;
}

/** Shows the film that is on among many. */
export function bringIntoView(tile: HTMLElement | null): void {
  tile?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
}
