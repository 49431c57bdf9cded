import type { GalleryData } from '../core/galleryData.ts';
import type { MediaItem } from '../core/links/mediaItem.ts';

/** One film of a gallery; its address may be a link of the media server. */
export type GalleryFilm = Omit<MediaItem, 'alt'> & { alt?: string };

export type FilmGalleryData = GalleryData<GalleryFilm>;

/** What became of a film: "" where it never began, nothing where nobody asked for it. */
export type PlayStatus = 'play' | 'pause' | 'ended' | '';

/** How far a film of a gallery is, in seconds. */
export interface FilmProgress {
  currentTime?: number;
  duration?: number;
  playStatus?: PlayStatus;
}

/** What the lists of a gallery know. */
export interface GalleryListProps {
  /** The film that is shown. */
  index: number;
  gallery: readonly GalleryFilm[];
  /** By the films' places. */
  isPlayed?: readonly (PlayStatus | undefined)[];
  onSelectedTab: (index: number, status?: PlayStatus) => void;
}
