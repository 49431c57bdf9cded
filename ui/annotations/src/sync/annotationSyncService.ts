import { isNotFound } from '@velmora/framework/documents';

import type { AnnotationTypeSync } from './annotationTypeSync.ts';
import type { Callback } from './callback.ts';
import type { WriteAnswer } from './documents.ts';
import type { RunLock } from './runLock.ts';
import type { SyncStatusStore } from './syncStatusStore.ts';

export interface SyncSurroundings {
  status: SyncStatusStore;
  lock: RunLock;
  getTypes: () => string[];
  /** Undefined as long as they are not known. */
  getCourseIds: () => string[] | undefined;
  createTypeSync: (userId: string) => Pick<AnnotationTypeSync, 'sync' | 'keepCourses' | 'unread'>;
}

/** Brings all notes of a user into agreement with the service, one type after another. */
export class AnnotationSyncService {
  /** Whether the last run could read all that other devices have written; the answer of a run doesn't tell. */
  isUpToDate = false;
  private readonly around: SyncSurroundings;
  /** Users for whom another run follows the one that is under way. */
  private readonly waiting = new Set<string>();

  constructor(around: SyncSurroundings) {
    this.around = around;
  }

  /**
   * A user's second run is refused while the first is under way, and what it was asked for is done after that.
   * The callback of a forced one waits for it.
   */
  async syncAnnotations(userId: string, callback: Callback<WriteAnswer>, force = false): Promise<void> {
    const name = `annotation sync ${userId}`;
    const run = (tell: Callback<WriteAnswer>) => () =>
      this.syncInitator(async (error) => {
        if (error) tell(error, null);
        else await this.syncProcessor(userId, tell);
      }, force);
    if (await this.around.lock(name, force, run(callback))) return;
    callback('sync processing', null);
    if (this.waiting.has(userId)) return;
    this.waiting.add(userId);
    await this.around.lock(name, true, async () => {
      this.waiting.delete(userId);
      await run(() => undefined)();
    });
  }

  /** Spelt so by callers. Runs under the lock: "processing" in the status record is what a run cut short has left. */
  async syncInitator(
    callback: (error: unknown, status?: string | null) => Promise<void>,
    force: boolean,
  ): Promise<void> {
    let answer: [unknown, string | null | undefined] = [null, null];
    await this.around.status.findSyncStatus((error, status) => {
      answer = [error, status];
    });
    const [error, status] = answer;
    if (isNotFound(error) || (error as Error | null)?.name === 'bad_request') return callback(null);
    if (error) return callback(error);
    try {
      if (!status || status === 'start' || force) {
        await this.around.status.updateLastSyncStatus({ lastTarvikModified: 0 });
      }
    } catch (failure) {
      return callback(failure);
    }
    return callback(null, status);
  }

  async syncProcessor(userId: string, callback: Callback<WriteAnswer>): Promise<void> {
    const { status } = this.around;
    let answer: [unknown, WriteAnswer | null];
    this.isUpToDate = false;
    try {
      const types = this.around.getTypes();
      await status.updateLastSyncStatus({ status: 'processing' });
      const typeSync = this.around.createTypeSync(userId);
      for (const type of types) await typeSync.sync(type, () => undefined);
      this.isUpToDate = typeSync.unread.size === 0;
      const courseIds = this.around.getCourseIds();
      if (courseIds) await typeSync.keepCourses(courseIds);
      answer = [null, await status.updateLastSyncStatus({ status: 'completed' })];
    } catch (error) {
      answer = [error, null];
    }
    callback(...answer);
  }
}
