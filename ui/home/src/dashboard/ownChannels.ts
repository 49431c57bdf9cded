import { getObjectInStorage } from '@velmora/framework/storage';

export function ownChannelsKey(userId: string): string {
  return `ownChannels-${userId}`;
}

/** How many study-video courses the user has taken without a book, as far as this device knows. */
export function countOwnChannels(userId: string): number {
  return getObjectInStorage<unknown[]>(ownChannelsKey(userId))?.length ?? 0;
}
