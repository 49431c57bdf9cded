import { getObjectInStorage, keepObject } from '@velmora/framework/storage';
import { getStore } from '@velmora/framework/stores';

import type { ReadingPlace } from './readingPlace.ts';

export interface StoredPosition {
  pageId: string;
  place?: ReadingPlace;
}

const NAME = 'hrefLocation';

/** Where the user left the open book. Several users of one machine each have a place of their own. */
export function readStoredPosition(): StoredPosition | undefined {
  return readPositions()[userId()];
}

export function storePosition(position: StoredPosition, pageIndex: number): void {
  keepObject(NAME, { ...readPositions(), [userId()]: position });
  keepObject('curbookpageno', pageIndex);
}

function readPositions(): Record<string, StoredPosition | undefined> {
  return getObjectInStorage(NAME) ?? {};
}

function userId(): string {
  return getStore('user')?.id ?? '';
}
