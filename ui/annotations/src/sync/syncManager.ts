import { getActiveBooks } from '@velmora/framework/books';
import { eventBus } from '@velmora/framework/bus';
import { getDocumentDatabase } from '@velmora/framework/documents';
import { isZintra } from '@velmora/framework/environment';
import { getLogger } from '@velmora/framework/logging';
import { getStore } from '@velmora/framework/stores';
import { reaction } from 'mobx';

import type { Callback } from './callback.ts';
import type { WriteAnswer } from './documents.ts';
import type { NoteChanges } from './noteChanges.ts';
import { createNotes } from './notes.ts';
import { getUserId, ombrinApi } from './ombrinApi.ts';
import { runLocked } from './runLock.ts';
import { getSyncTypes } from './syncTypes.ts';
import { startTimer } from './timer.ts';
import type { UserNotes } from './userNotes.ts';

declare global {
  interface BusTopics {
    NOTES_CHANGED: [changes: NoteChanges];
  }
}

/** Long enough to take back a deletion before the other devices learn of it. */
const SEND_DELAY = 10_000;
/** Until what the service did not take is sent again; each time in vain makes it twice as long. */
const LONGEST_DELAY = 600_000;
/** For how long somebody who is leaving waits for the service. */
const LEAVING_PATIENCE = 2500;

const log = getLogger('AnnotationSync');

const notes = createNotes({
  database: getDocumentDatabase,
  userId: getUserId,
  now: Date.now,
  startTimer,
  newReference: () => crypto.randomUUID(),
  api: ombrinApi,
  lock: runLocked,
  getCourseIds,
  getTypes: () => getSyncTypes(isZintra(), getCourseIds() ?? []),
  announce: (changes) => {
    eventBus.publish('NOTES_CHANGED', changes);
    if (!changes.isFromSync) syncSoon();
  },
});

/** The page's one way to the notes of the signed-in user; fails when nobody is. */
export const getUserNotes: () => UserNotes = notes.getUserNotes;

/** The same notes, for callers that want to be called back. */
export const annotationRepository = notes.repository;

/** Hears of every change of the user's notes, in this window or by a sync, until the answer is called. */
export function onNotesChanged(listener: (changes: NoteChanges) => void): () => void {
  return eventBus.on('NOTES_CHANGED', listener);
}

/** "sync processing" when another run is under way; otherwise the database's answer to the last status write. */
export type SyncCallback = Callback<WriteAnswer>;

/** Brings the notes of the signed-in user and of the annotation service into agreement, in the background. */
export function syncAnnotations(userId: string, callback: SyncCallback, force = false): void {
  followCourses();
  notes.syncService
    .syncAnnotations(userId, callback, force)
    .catch((error: unknown) => callback(error, null))
    .then(hasUnsentNotes)
    .then((isLeft) => {
      retryDelay = isLeft ? Math.min(retryDelay * 2, LONGEST_DELAY) : SEND_DELAY;
      if (isLeft) syncSoon(retryDelay);
    })
    .catch((error: unknown) => log.error('Nobody knows which notes are unsent:', error));
}

/** For who signs out or closes the application: notes that wait to be sent leave now, if the service answers soon. */
export async function sendNotes(): Promise<void> {
  if (await hasUnsentNotes().catch(() => false)) await syncInTime();
}

/** For who can't wait long. False when the service doesn't answer soon, or fails. */
export async function syncInTime(): Promise<boolean> {
  const userId = getUserId();
  if (!userId || !navigator.onLine) return false;
  return new Promise((resolve) => {
    setTimeout(() => resolve(false), LEAVING_PATIENCE);
    syncAnnotations(userId, (error) => resolve(!error && notes.syncService.isUpToDate), true);
  });
}

/** For who opens a book: an instructor may have shared something since the last run. */
export function refreshNotes(): void {
  if (navigator.onLine) syncNow();
}

async function hasUnsentNotes(): Promise<boolean> {
  if (!getUserId()) return false;
  const { unsent } = await getUserNotes().index.read();
  return unsent.size > 0;
}

export const SyncManager = { syncAnnotations };

let stopFollowing: () => void = () => undefined;

/** The first run after a sign-in comes before the shelf, and so before the courses that share notes. */
function followCourses(): void {
  stopFollowing();
  stopFollowing = reaction(
    () => getCourseIds()?.join(),
    (courseIds) => {
      if (courseIds) syncNow();
    },
  );
}

let timer: ReturnType<typeof setTimeout> | undefined;
let retryDelay = SEND_DELAY;

function syncSoon(delay = SEND_DELAY): void {
  timer ??= setTimeout(() => {
    timer = undefined;
    // Another run starts when the network is back.
    if (navigator.onLine) syncNow();
  }, delay);
}

function syncNow(): void {
  const userId = getUserId();
  if (!userId) return;
  syncAnnotations(userId, (error) => {
    if (error && error !== 'sync processing') log.error('The notes were not synced:', error);
  });
}

/** The courses of the user's books whose notes are shared; a course with two books comes twice. */
function getCourseIds(): string[] | undefined {
  const books = getStore('bookshelves')?.getAllBooks() ?? [];
  if (books.length === 0) return undefined;
  return getActiveBooks(books).flatMap(({ course_id }) => course_id || []);
}
