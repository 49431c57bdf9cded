import { DataFormatter, Framework, type UserStore } from '@velmora/framework';

import type { ReadingPlace } from './readingPlace.ts';
import { storeBookValue } from './viewSettings.ts';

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
  storeBookValue(NAME, { ...readPositions(), [userId()]: position });
  storeBookValue('curbookpageno', pageIndex);
}

function readPositions(): Record<string, StoredPosition | undefined> {
  return DataFormatter.getObjectInStorage(NAME) ?? {};
}

function userId(): string {
  return Framework.getStoreRegistry().getStore<UserStore>('user')?.id ?? '';
}
