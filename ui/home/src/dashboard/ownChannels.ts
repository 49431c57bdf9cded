import { getObjectInStorage, keepObject } from '@velmora/framework/storage';
import type { ChannelRecord } from '@velmora/study/services';

/** The study-video courses that the user has taken without a book, as far as this device knows. */
export function recallOwnChannels(userId: string): readonly ChannelRecord[] {
  const kept = getObjectInStorage<ChannelRecord[]>(storageKey(userId));
  return Array.isArray(kept) ? kept : [];
}

export function keepOwnChannels(userId: string, channels: readonly ChannelRecord[]): void {
  keepObject(storageKey(userId), channels);
}

function storageKey(userId: string): string {
  return `ownChannels-${userId}`;
}
