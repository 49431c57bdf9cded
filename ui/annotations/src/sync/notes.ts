import { AnnotationClient } from './annotationClient.ts';
import { AnnotationRepository } from './annotationRepository.ts';
import { AnnotationStore, type StoreSurroundings } from './annotationStore.ts';
import { AnnotationSyncService } from './annotationSyncService.ts';
import { AnnotationTypeSync } from './annotationTypeSync.ts';
import type { OmbrinApi } from './ombrinApi.ts';
import type { RunLock } from './runLock.ts';
import { SyncStatusStore } from './syncStatusStore.ts';

export interface NoteSurroundings extends StoreSurroundings {
  api: OmbrinApi;
  lock: RunLock;
  /** The types of notes that a run brings into agreement. */
  getTypes: () => string[];
}

export interface Notes {
  /** The notes of the signed-in user. */
  repository: AnnotationRepository;
  syncService: AnnotationSyncService;
}

export function createNotes(around: NoteSurroundings): Notes {
  const createRepository = (userId: () => string | undefined, api: OmbrinApi) =>
    new AnnotationRepository(new AnnotationStore({ ...around, userId }), new AnnotationClient(api));

  /** Once another user has signed in, requests would carry the first one's notes to the second one's account. */
  const apiOf = (userId: string) => () => {
    if (String(around.userId()) !== String(userId)) throw new Error('Another user has signed in.');
    return around.api();
  };

  return {
    repository: createRepository(around.userId, around.api),
    syncService: new AnnotationSyncService({
      status: new SyncStatusStore(around.database),
      lock: around.lock,
      getTypes: around.getTypes,
      createTypeSync: (userId) => new AnnotationTypeSync(createRepository(() => userId, apiOf(userId))),
    }),
  };
}
