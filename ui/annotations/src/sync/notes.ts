import type { DocumentDatabase } from '@velmora/framework/documents';

import { AnnotationClient } from './annotationClient.ts';
import { AnnotationRepository } from './annotationRepository.ts';
import { AnnotationSyncService } from './annotationSyncService.ts';
import { AnnotationTypeSync } from './annotationTypeSync.ts';
import type { NoteChanges } from './noteChanges.ts';
import type { OmbrinApi } from './ombrinApi.ts';
import type { RunLock } from './runLock.ts';
import { SyncStatusStore } from './syncStatusStore.ts';
import type { StartTimer } from './timer.ts';
import { UserNotes } from './userNotes.ts';

export interface NoteSurroundings {
  /** The database of one user, or without an id that of the page. */
  database: (userId?: string) => DocumentDatabase;
  userId: () => string | undefined;
  now: () => number;
  startTimer: StartTimer;
  /** A text that no other note has. */
  newReference: () => string;
  api: OmbrinApi;
  lock: RunLock;
  /** The types of notes that a run brings into agreement. */
  getTypes: () => string[];
  /** The courses whose shared notes the user may read; undefined as long as they are not known. */
  getCourseIds: () => string[] | undefined;
  /** Hears what becomes of the signed-in user's notes. */
  announce: (changes: NoteChanges) => void;
}

export interface Notes {
  /** Answers the notes of the signed-in user; fails when nobody is signed in. */
  getUserNotes: () => UserNotes;
  /** The same notes, for callers that want to be called back. */
  repository: AnnotationRepository;
  syncService: AnnotationSyncService;
}

export function createNotes(around: NoteSurroundings): Notes {
  const isSignedIn = (userId: string) => String(around.userId() ?? '') === userId;

  const open = (userId: string) =>
    new UserNotes({
      userId,
      database: around.database(userId),
      now: around.now,
      newReference: around.newReference,
      announce: (changes) => {
        if (isSignedIn(userId)) around.announce(changes);
      },
    });
  const getUserNotes = () => {
    const userId = around.userId();
    if (!userId) throw new Error('Nobody is signed in.');
    return open(String(userId));
  };

  /** Once another user has signed in, requests would carry the first one's notes to the second one's account. */
  const apiOf = (userId: string) => () => {
    if (!isSignedIn(userId)) throw new Error('Another user has signed in.');
    return around.api();
  };

  return {
    getUserNotes,
    repository: new AnnotationRepository(getUserNotes, new AnnotationClient(around.api, around.startTimer)),
    syncService: new AnnotationSyncService({
      status: new SyncStatusStore(() => around.database()),
      lock: around.lock,
      getTypes: around.getTypes,
      getCourseIds: around.getCourseIds,
      createTypeSync: (userId) =>
        new AnnotationTypeSync(
          open(String(userId)),
          new AnnotationClient(apiOf(String(userId)), around.startTimer),
        ),
    }),
  };
}
