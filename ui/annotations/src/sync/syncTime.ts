import type { DocumentDatabase, StoredDocument } from '@velmora/framework/documents';

import type { NoteTime } from './annotationRecord.ts';
import { changeDocument, readDocument, type WriteAnswer } from './documents.ts';

interface SyncTime extends StoredDocument {
  lastUpdatedTime: NoteTime | null;
}

const SYNC_TIME = 'ombrinHighlightUpdateTime';

/** The time of the newest change of the type that was taken over from the service, as the service gave it. */
export async function readSyncTime(
  database: DocumentDatabase,
  annotationType = '',
): Promise<NoteTime | undefined> {
  const stored = await readDocument<SyncTime>(database, SYNC_TIME + annotationType);
  return stored?.lastUpdatedTime ?? undefined;
}

export function writeSyncTime(
  database: DocumentDatabase,
  annotationType = '',
  time: NoteTime | null,
): Promise<WriteAnswer | undefined> {
  return changeDocument<SyncTime>(database, SYNC_TIME + annotationType, () => ({ lastUpdatedTime: time }));
}
