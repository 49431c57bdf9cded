import { observable } from 'mobx';

import type { PageSelection } from './pageSelection.ts';
import type { SeenSize, StoredMark } from './PageSpread.ts';
import type { PageMark } from './spread/pageAnnotations.ts';

/** What the pages of the open page-image book and the tools around them tell each other. */
interface PageImages {
  /** Told by the pages. */
  seen: SeenSize;
  /** Ids of the pages on the screen. */
  shownPages: readonly string[];
  selection: PageSelection | undefined;
  /** In degrees. */
  rotation: number;
  /** What the user has marked in the book; the pages draw it. */
  marks: readonly StoredMark[];
  /** The user marks the selection by its menu, which offers that only while someone takes it. */
  onMark: ((selection: PageSelection, kind: PageMark['kind']) => void) | undefined;
  onMarkChosen: ((markId: string, element: HTMLElement) => void) | undefined;
}

const NOTHING: PageImages = {
  seen: { percent: 100, isWide: false },
  shownPages: [],
  selection: undefined,
  rotation: 0,
  marks: [],
  onMark: undefined,
  onMarkChosen: undefined,
};

export const pageImages = observable<PageImages>({ ...NOTHING }, {}, { deep: false });
