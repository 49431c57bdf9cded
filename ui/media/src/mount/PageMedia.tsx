import { ErrorBoundary } from '@velmora/framework/page';
import { FrameRoot } from '@velmora/framework/theme';
import { useEffect, useMemo, useState } from 'react';

import { MediaPlaceProvider } from '../controls/place/mediaPlace.ts';
import { BookMedium } from './BookMedium.tsx';
import { fetchMedium, type LoadedMedium } from './loadMedium.ts';
import { shareStage } from './shareStage.ts';

/** Elements of a page that name a medium's record; what they hold stays where the record is missing. */
const PLACES = '[data-media]';

export interface PageMediaProps {
  /** The document of a page, in its frame. */
  page: Document;
  /** Pages that wait behind the shown one load no media and take no focus. */
  isShown: boolean;
  locale?: string;
}

interface PlacedMedium extends LoadedMedium {
  place: HTMLElement;
}

/** Draws the players of one page of a book, and makes all its media take turns. */
export function PageMedia({ page, isShown, locale }: PageMediaProps) {
  const [media, setMedia] = useState<PlacedMedium[]>([]);

  useEffect(() => {
    const life = new AbortController();
    const { signal } = life;
    shareStage(page, signal);
    for (const place of page.querySelectorAll<HTMLElement>(PLACES)) {
      Promise.all([fetchMedium(place.dataset.media!, place.baseURI), import('./libraryStyles.ts')]).then(
        ([medium, { dressForMedia }]) => {
          if (signal.aborted) return;
          dressForMedia(page, signal);
          setMedia((known) => [...known, { ...medium, place }]);
        },
        (error: unknown) => console.warn('A medium of the page can’t be shown:', error),
      );
    }
    return () => {
      life.abort();
      setMedia([]);
    };
  }, [page]);

  const surroundings = useMemo(() => ({ page, isShown }), [page, isShown]);
  if (media.length === 0) return null;
  return (
    // One root for the page: each medium goes from there to its own place.
    <FrameRoot place={page.body}>
      <MediaPlaceProvider value={surroundings}>
        {media.map(({ place, Component: Medium, properties, kind }, index) => (
          // A player that fails goes, and leaves the page as it was written.
          <ErrorBoundary key={index} fallback={null} onFailure={reportFailure}>
            <BookMedium place={place} kind={kind}>
              <Medium {...properties} locale={locale} />
            </BookMedium>
          </ErrorBoundary>
        ))}
      </MediaPlaceProvider>
    </FrameRoot>
  );
}

function reportFailure(error: unknown): void {
  console.error('A player of the page failed:', error);
}
