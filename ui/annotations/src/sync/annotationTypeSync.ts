import { getLogger } from '@velmora/framework/logging';

import type { AnnotationClient } from './annotationClient.ts';
import { findShared, keepShared, mergeServiceNotes, mergeSharedNotes, removeShared } from './downMerge.ts';
import { SEND_TIME } from './mergeRules.ts';
import { readSyncTime, writeSyncTime } from './syncTime.ts';
import { toCourseId, toSharedType } from './syncTypes.ts';
import { sendLocalChanges } from './upPush.ts';
import type { UserNotes } from './userNotes.ts';

/** What is still to be sent after so many readings waits for the next run. */
const READINGS = 10;
const DAY = 86_400_000;

const log = getLogger('AnnotationSync');

/** Brings one type of a user's notes into agreement with the service. */
export class AnnotationTypeSync {
  readonly AnnotationClient: AnnotationClient;
  /** Types of the user's own notes of which other devices may have written more than could be read. */
  readonly unread = new Set<string>();
  private readonly notes: UserNotes;

  constructor(notes: UserNotes, client: AnnotationClient) {
    this.notes = notes;
    this.AnnotationClient = client;
  }

  sync(annotationType: string, callback: () => void): Promise<void> {
    return this.syncInitator(() => this.syncProcessor(annotationType, callback));
  }

  /** Nothing stands against a run of one type. */
  async syncInitator(callback: (error: null) => void | Promise<void>): Promise<void> {
    await callback(null);
  }

  async syncProcessor(annotationType: string, callback: () => void): Promise<void> {
    try {
      const courseId = toCourseId(annotationType);
      if (courseId) await this.readCourse(annotationType, courseId);
      else {
        // What was sent is read again at once: only then is the time known that the service gave to it.
        this.unread.add(annotationType);
        let readings = 0;
        while ((await this.exchange(annotationType)) && readings < READINGS) readings += 1;
      }
    } catch (error) {
      log.error('failed to process', error);
    }
    callback();
  }

  /** Others' notes stay only as long as the user has the course that shares them. */
  async keepCourses(courseIds: string[]): Promise<void> {
    const { notes } = this;
    const leaving = await findShared(notes, ({ courseId = '' }) => !courseIds.includes(courseId));
    // When the user joins the course again, all of its notes have to come.
    for (const courseId of new Set(leaving.map((facts) => facts.courseId ?? '')))
      await writeSyncTime(notes.database, toSharedType(courseId), null);
    await removeShared(notes, leaving);
  }

  /** Reads and sends once. True when there is a reason to do so again. */
  private async exchange(annotationType: string): Promise<boolean> {
    const { notes, AnnotationClient: client } = this;
    const { database } = notes;
    const elapsed = client.startTimer();
    const { lastSyncTime } = await readSyncTime(database, annotationType);
    const filter = { ...(lastSyncTime && { lastSyncTime }), ...(annotationType && { annotationType }) };
    const { error, list, isWhole, syncTime } = await client.read(filter);

    const isMerged = await mergeServiceNotes(notes, error ? [] : list);
    const isUpToDate = isWhole && isMerged;
    if (isUpToDate) this.unread.delete(annotationType);
    const isChanged = await sendLocalChanges(
      { notes, client, isUpToDate, isLate: () => elapsed() > SEND_TIME },
      annotationType,
    );
    // What could not be fetched or stored has to come again, so the old time stays.
    if (isUpToDate && syncTime) await writeSyncTime(database, annotationType, syncTime);
    // A list that changed while it was read is read again, so that the edits can leave.
    return isWhole ? isMerged && isChanged : error === null;
  }

  /** Once a day the whole list is read: a service may not tell that a note is no longer shared. */
  private async readCourse(annotationType: string, courseId: string): Promise<void> {
    const { database, around } = this.notes;
    const { lastSyncTime, listedTime = -Infinity } = await readSyncTime(database, annotationType);
    const now = around.now();
    const isListing = Math.abs(now - listedTime) > DAY;
    const filter = { ...(!isListing && lastSyncTime && { lastSyncTime }), annotationType };
    const { error, list, isWhole, syncTime = lastSyncTime } = await this.AnnotationClient.read(filter);

    await mergeSharedNotes(this.notes, courseId, error ? [] : list);
    if (!isWhole || (!isListing && syncTime === lastSyncTime)) return;
    if (isListing) await keepShared(this.notes, courseId, list);
    await writeSyncTime(database, annotationType, syncTime ?? null, isListing ? now : listedTime);
  }
}
