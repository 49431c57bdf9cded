import { getActiveBooks } from '@velmora/framework/books';
import { getDocumentDatabase } from '@velmora/framework/documents';
import { isZintra } from '@velmora/framework/environment';
import { getStore } from '@velmora/framework/stores';

import type { Callback } from './callback.ts';
import type { WriteAnswer } from './documents.ts';
import { createNotes } from './notes.ts';
import { getUserId, ombrinApi } from './ombrinApi.ts';
import { runLocked } from './runLock.ts';
import { getSyncTypes } from './syncTypes.ts';

const { repository, syncService } = createNotes({
  database: getDocumentDatabase,
  userId: getUserId,
  now: Date.now,
  newReference: () => crypto.randomUUID(),
  api: ombrinApi,
  lock: runLocked,
  courseIds: getCourseIds,
  getTypes: () => getSyncTypes(isZintra(), getCourseIds()),
});

/** The page's one way to the notes of the signed-in user. */
export const annotationRepository = repository;

/** "sync processing" when another run is under way; otherwise the database's answer to the last status write. */
export type SyncCallback = Callback<WriteAnswer>;

/** Brings the notes of the signed-in user and of the annotation service into agreement, in the background. */
export function syncAnnotations(userId: string, callback: SyncCallback, force = false): void {
  syncService.syncAnnotations(userId, callback, force).catch((error: unknown) => callback(error, null));
}

export const SyncManager = { syncAnnotations };

/** The courses of the user's books whose notes are shared; a course with two books comes twice. */
function getCourseIds(): string[] {
  if (!isZintra()) return [];
  return getActiveBooks(getStore('bookshelves')?.getAllBooks()).flatMap(({ course_id }) => course_id || []);
}
