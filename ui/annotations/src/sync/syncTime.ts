import { type DocumentDatabase, readDocument, type StoredDocument } from '@velmora/framework/documents';

import type { NoteTime } from './annotationRecord.ts';
import { changeDocument, type WriteAnswer } from './documents.ts';

interface SyncTime extends StoredDocument {
  /** The time of the newest change that was taken over from the service, as the service gave it. */
  lastUpdatedTime: NoteTime | null;
  /** When everything was read, and not only the changes. */
  listedTime?: number;
}

const SYNC_TIME = 'ombrinHighlightUpdateTime';

/** How far the notes of a type are known. */
export async function readSyncTime(
  database: DocumentDatabase,
  annotationType = '',
): Promise<{ lastSyncTime?: NoteTime; listedTime?: number }> {
  const stored = await readDocument<SyncTime>(database, SYNC_TIME + annotationType);
  return { lastSyncTime: stored?.lastUpdatedTime ?? undefined, listedTime: stored?.listedTime };
}

export function writeSyncTime(
  database: DocumentDatabase,
  annotationType = '',
  lastUpdatedTime: NoteTime | null,
  listedTime?: number,
): Promise<WriteAnswer | undefined> {
  const id = SYNC_TIME + annotationType;
  return changeDocument<SyncTime>(database, id, () => ({ lastUpdatedTime, listedTime }));
}
