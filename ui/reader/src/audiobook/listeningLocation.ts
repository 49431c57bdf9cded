import { getObjectInStorage, getSignedIn, keepObject } from '@velmora/framework/storage';

/** Where somebody was listening; in this order in the stored record. */
export interface ListeningLocation {
  activity: 'audio';
  type: 'audioUrn';
  /** The entry that was played. */
  id: string;
  /** In whole seconds, as is the length. */
  offset: number;
  duration: number;
  /** Which of the entry's recordings. */
  audioIndex: number;
  displayTitle?: string;
}

/** The place at which each activity goes on. */
export interface LastLocations {
  isFetched: boolean;
  getLocationByActivity: (activity: 'audio') => ListeningLocation | undefined;
  updateUserLastLocation: (location: ListeningLocation) => void;
}

const NAME = 'lastListeningLocations';

/** Kept on this machine, for each user and book. */
export function openLastLocations(bookId: string): LastLocations {
  const key = `${getSignedIn().userId} ${bookId}`;
  const read = () => getObjectInStorage<Record<string, ListeningLocation>>(NAME) ?? {};
  return {
    isFetched: true,
    getLocationByActivity: () => read()[key],
    updateUserLastLocation: (location) => keepObject(NAME, { ...read(), [key]: location }),
  };
}

/** The entry that was played last, as another program has stored it, with the second at which it stopped; else the first. */
export function getLastPlayedAudio<Entry extends { id: string }>(
  audioContents: readonly Entry[],
  locations: readonly { key: string; value: unknown }[] = [],
): (Entry & { startTime?: unknown }) | undefined {
  const { audioUrn, audioOffset } = Object.fromEntries(locations.map(({ key, value }) => [key, value]));
  const entry = audioContents.find(({ id }) => id === audioUrn);
  return entry ? { ...entry, startTime: audioOffset } : audioContents[0];
}
