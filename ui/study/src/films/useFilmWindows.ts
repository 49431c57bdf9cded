import { useState } from 'react';

import type { StudyAsset } from '../assets/studyAsset.ts';

/**
 * The assets to show, and before them those whose films play in windows: a window ends with its card, and whoever
 * watches it may read on.
 */
export function useFilmWindows(assets: readonly StudyAsset[]) {
  const [films, setFilms] = useState<readonly StudyAsset[]>([]);
  const listed = new Set(assets.map(({ id }) => id));
  return {
    shown: [...films.filter(({ id }) => !listed.has(id)), ...assets],
    noteWindow: (film: StudyAsset, isOpen: boolean) =>
      setFilms((all) => [...all.filter(({ id }) => id !== film.id), ...(isOpen ? [film] : [])]),
  };
}
