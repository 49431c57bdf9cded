import { toPagePath } from '@velmora/framework/books';
import { decodeEscapes } from '@velmora/framework/connection';
import { useMemo, useState } from 'react';
import { useLocation, useNavigate, useParams } from 'react-router';

import type { PageStart, ReadingPlace } from './readingPlace.ts';
import { readStoredPosition } from './storedPosition.ts';

interface PageVisit {
  /** Names the page on which the reader followed a link, one step back in the page's history. */
  cameFrom?: string;
  /** Where on the page to begin. */
  place?: ReadingPlace;
}

/** The page that the address names, else the one that was read last, and the ways from it to others. */
export function useBookPage(bookId: string) {
  const location = useLocation();
  const navigate = useNavigate();
  const { '*': rest = '' } = useParams();
  // Where the reader was in each visit of a page: going back leads there.
  const [places] = useState(() => new Map<string, ReadingPlace | undefined>());
  const visit = location.state as PageVisit | null;
  const [opening] = useState(() => ({ key: location.key, ...readStoredPosition() }));
  const named = /^pages\/(.+)$/.exec(rest)?.[1];
  const pageId = named ?? opening.pageId;
  const isReopened = location.key === opening.key && !location.hash && pageId === opening.pageId;

  const start = useMemo(
    (): PageStart => ({
      fragment: places.has(location.key) ? undefined : decodeEscapes(location.hash.slice(1)),
      place: places.get(location.key) ?? visit?.place ?? (isReopened ? opening.place : undefined),
    }),
    [places, location.key, location.hash, visit, isReopened, opening],
  );
  const go = (id: string, options: { fragment?: string; replace: boolean; state?: PageVisit }) => {
    const { fragment, ...rules } = options;
    void navigate(toPagePath(bookId, id, fragment), rules);
  };

  return {
    pageId,
    isNamed: named !== undefined,
    start,
    cameFrom: visit?.cameFrom,
    rememberPlace: (place: ReadingPlace | undefined) => void places.set(location.key, place),
    /** Turns to a neighbour; the way back from a followed link stays. */
    turnTo: (id: string, place?: ReadingPlace) =>
      go(id, { replace: true, state: { cameFrom: visit?.cameFrom, place } }),
    /** Goes to a page of the reader's choice. */
    goTo: (id: string, { fragment, place }: PageStart) =>
      go(id, { fragment, replace: true, state: { place } }),
    followLink: (id: string, fragment: string, cameFrom: string) =>
      go(id, { fragment, replace: false, state: { cameFrom } }),
    goBack: () => void navigate(-1),
    forgetWayBack: () => pageId && go(pageId, { replace: true }),
    leave: () => void navigate('/home'),
  };
}
