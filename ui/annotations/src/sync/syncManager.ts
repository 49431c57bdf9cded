/** "sync processing" when another run is under way; otherwise the database's answer to the last status write. */
export type SyncCallback = (error: unknown, result?: { id: string; rev: string }) => void;

/** Brings the notes of the signed-in user and of the annotation service into agreement, in the background. */
export function syncAnnotations(_userId: string, callback: SyncCallback, _force = false): void {
  callback('sync processing');
}

export const SyncManager = { syncAnnotations };
