import type { NoteChanges } from '@velmora/annotations/sync';
import type { DocumentDatabase } from '@velmora/framework/documents';
import type { AxiosInstance } from 'axios';

import { createNotes, type Notes } from '../../../ui/annotations/src/sync/notes.ts';
import type { RunLock } from '../../../ui/annotations/src/sync/runLock.ts';
import type { StartTimer } from '../../../ui/annotations/src/sync/timer.ts';
import { WindowLocks } from './windowLocks.ts';

export interface NoteDeviceOptions {
  /** The database of the signed-in user; a machine with several users has one for each. */
  database: DocumentDatabase | ((userId?: string) => DocumentDatabase);
  userId(): string | undefined;
  api(): AxiosInstance;
  now?: () => number;
  /** Otherwise times are told by `now`. */
  startTimer?: StartTimer;
  newReference?: () => string;
  types?: string[];
  courseIds?: string[];
  announce?: (changes: NoteChanges) => void;
  /** The machine's lock, when several windows run on it. */
  lock?: RunLock;
}

export interface NoteDevice extends Notes {
  /** Settles when the run has ended, with the error that its caller gets. */
  sync(userId: string, force?: boolean): Promise<unknown>;
}

/** The notes of one running application. */
export function createNoteDevice({ database, ...options }: NoteDeviceOptions): NoteDevice {
  const { types = ['Highlight', 'Bookmark', 'CustomNote', 'Drawing'], courseIds = [] } = options;
  const { now = Date.now } = options;
  const notes = createNotes({
    now,
    startTimer: () => {
      const start = now();
      return () => now() - start;
    },
    newReference: () => crypto.randomUUID(),
    announce: () => undefined,
    lock: new WindowLocks().for({}),
    ...options,
    database: typeof database === 'function' ? database : () => database,
    getTypes: () => [...types, ...courseIds.map((id) => `SharedNote_${id}`)],
    getCourseIds: () => courseIds,
  });
  return {
    ...notes,
    sync: async (userId, force) => {
      let result: unknown;
      await notes.syncService.syncAnnotations(userId, (error) => (result = error), force);
      return result;
    },
  };
}
