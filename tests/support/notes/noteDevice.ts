import type { NoteChanges } from '@velmora/annotations/sync';
import type { DocumentDatabase } from '@velmora/framework/documents';
import type { AxiosInstance } from 'axios';

import { createNotes, type Notes } from '../../../ui/annotations/src/sync/notes.ts';
import type { RunLock } from '../../../ui/annotations/src/sync/runLock.ts';

export interface NoteDeviceOptions {
  /** That of the user who is signed in; a machine with several users has one for each. */
  database: DocumentDatabase | ((userId?: string) => DocumentDatabase);
  userId(): string | undefined;
  api(): AxiosInstance;
  now?: () => number;
  newReference?: () => string;
  types?: string[];
  courseIds?: string[];
  announce?: (changes: NoteChanges) => void;
}

export interface NoteDevice extends Notes {
  /** Settles when the run has ended, with the error that its caller gets. */
  sync(userId: string, force?: boolean): Promise<unknown>;
}

/** The notes of one running application. */
export function createNoteDevice({ database, ...options }: NoteDeviceOptions): NoteDevice {
  const { types = ['Highlight', 'Bookmark', 'CustomNote', 'Drawing'], courseIds = [] } = options;
  const notes = createNotes({
    now: Date.now,
    newReference: () => crypto.randomUUID(),
    announce: () => undefined,
    ...options,
    database: typeof database === 'function' ? database : () => database,
    getTypes: () => [...types, ...courseIds.map((id) => `SharedNote_${id}`)],
    getCourseIds: () => courseIds,
    lock: createLock(),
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

/** Node.js has no locks that windows share. */
function createLock(): RunLock {
  const running = new Map<string, Promise<void>>();
  return async (name, isWaiting, work) => {
    while (running.has(name)) {
      if (!isWaiting) return false;
      await running.get(name);
    }
    const run = work().finally(() => running.delete(name));
    running.set(name, run);
    await run;
    return true;
  };
}
