import type { AnnotationClient, NoteList } from './annotationClient.ts';
import type { NoteTime } from './annotationRecord.ts';
import type { AnnotationRepository } from './annotationRepository.ts';
import { ask } from './callback.ts';

/** Brings one type of notes into agreement with the service. */
export class AnnotationTypeSync {
  readonly AnnotationClient: AnnotationClient;
  private readonly repository: AnnotationRepository;

  constructor(repository: AnnotationRepository) {
    this.repository = repository;
    this.AnnotationClient = repository.annotationClient;
  }

  sync(annotationType: string, callback: () => void): Promise<void> {
    return this.syncInitator(() => this.syncProcessor(annotationType, callback));
  }

  /** Nothing stands against a run of one type. */
  async syncInitator(callback: (error: null) => void | Promise<void>): Promise<void> {
    await callback(null);
  }

  async syncProcessor(annotationType: string, callback: () => void): Promise<void> {
    const { repository } = this;
    const [, syncTime] = await ask<NoteTime>((done) => repository.getSyncTime(annotationType, done));
    const filter = { ...(syncTime && { lastSyncTime: syncTime }), ...(annotationType && { annotationType }) };
    const [fetchError, changes] = await ask<NoteList>((done) => this.AnnotationClient.get(filter, done));

    const list = fetchError ? [] : (changes?.list ?? []);
    const [mergeError, isMerged] = await ask<boolean>((done) =>
      repository.checktarvikhighlight(list, null, done),
    );
    const lastUpdatedTime = fetchError ? undefined : changes?.lastUpdatedTime;
    const isUpToDate = Boolean(isMerged && (lastUpdatedTime || isNothingNew(fetchError)));
    const [pushError] = mergeError
      ? [mergeError]
      : await ask<'done'>((done) => repository.checklocalhighlight(annotationType, done, isUpToDate));

    // What could not be fetched or stored has to come again, so the old time stays.
    if (!pushError && isMerged && lastUpdatedTime) {
      await repository.setSyncTime(annotationType, lastUpdatedTime, () => undefined);
    }
    callback();
  }
}

/** The client reports an empty first page as an error: the answer itself. */
function isNothingNew(error: unknown): boolean {
  const { response } = (error ?? {}) as { response?: unknown };
  return Array.isArray(response) && response.length === 0;
}
