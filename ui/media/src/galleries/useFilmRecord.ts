import { useCallback, useEffect, useState } from 'react';

import type { MediaItem } from '../core/links/mediaItem.ts';
import { parseMediaLink } from '../core/links/mediaLink.ts';
import type { SmartLinkResult } from '../core/links/mediaLinkParser.ts';
import { MediaLinkService } from '../core/links/mediaLinkService.ts';
import type { GalleryFilm } from './filmGallery.ts';

interface FilmRecord extends Omit<SmartLinkResult, 'data'> {
  /** Nothing while the media server is asked, and when it doesn't know the film. */
  data?: MediaItem;
  hasFailed: boolean;
  retry: () => void;
}

/** The record of a film whose address may be a link of the media server. */
export function useFilmRecord(film: GalleryFilm): FilmRecord {
  const isLink = parseMediaLink(film.src) !== false;
  const [found, setFound] = useState<SmartLinkResult>();
  const [tries, setTries] = useState(0);
  useEffect(() => {
    if (!isLink) return undefined;
    let isOver = false;
    // It changes the record that it gets.
    MediaLinkService.adaptDataFromTolsk({ ...film }, (result) => {
      if (!isOver) setFound(result);
    });
    return () => {
      isOver = true;
    };
  }, [film, isLink, tries]);

  const retry = useCallback(() => {
    setFound(undefined);
    setTries((count) => count + 1);
  }, []);
  if (!isLink) return { data: toItem(film), hasFailed: false, retry };
  // After a failure the link comes back.
  const hasFailed = found !== undefined && parseMediaLink(found.data.src) !== false;
  return {
    ...found,
    data: found && !hasFailed ? { anonymous: true, ...toItem({ ...film, ...found.data }) } : undefined,
    hasFailed,
    retry,
  };
}

function toItem(film: GalleryFilm): MediaItem {
  return { ...film, alt: film.alt ?? '' };
}
