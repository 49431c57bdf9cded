import {
  type AnnotationRecord,
  isTarvikDeleted,
  type NoteRecord,
  type NoteTime,
  toMilliseconds,
} from './annotationRecord.ts';

type NewRecord = Omit<AnnotationRecord, '_id'>;

/** A device sends no edit later than this after it began to read what the service has. */
export const SEND_TIME = 30_000;
/** That, the time after which a request is given up, and more than a minute in which it may still arrive. */
const RACE_TIME = 120_000;

/** How many replaced versions of a note are known: requests are late by minutes at most. */
const REPLACED_TIMES = 10;

/** Members that the service keeps for itself, or that say nothing about what the user wrote. */
const BOOKKEEPING = ['noteId', 'local_id', 'status', 'updatedTime', 'serverUpdatedTime'];

/** What an edit made here leaves of the stored note; it is newer than what it was made on, whatever the clocks say. */
export function applyEdit(stored: AnnotationRecord, edit: NewRecord, now: number): AnnotationRecord {
  const { noteId, local_id, userId, bookId, serverUpdatedTime } = stored.highlight;
  const storedTime = toMilliseconds(stored.highlight.updatedTime) ?? 0;
  const givenTime = toMilliseconds(edit.highlight.updatedTime) ?? storedTime;
  // An edit that has no time, or still that of the stored note, is made now.
  const updatedTime = Math.max(givenTime === storedTime ? now : givenTime, storedTime + 1);
  const edited = { ...edit.highlight, updatedTime };
  const { annotationType = stored.highlight.annotationType } = edited;
  if (annotationType === 'Highlight') {
    const content = { ...stored.highlight.highlight, ...edited.highlight };
    const whole = { ...stored.highlight, ...edited, serverUpdatedTime, highlight: content };
    const highlight = absorb(stored.highlight, whole);
    return { ...stored, synced: 'NO', highlight, replacedTimes: replace(stored) };
  }
  // Without its owner, book or type the note would never be found again.
  const highlight = { ...edited, noteId, local_id, userId, bookId, annotationType, serverUpdatedTime };
  return { ...edit, ...stored, synced: 'NO', highlight, replacedTimes: replace(stored) };
}

/** What the store is to hold once it learns of the service's note; undefined when it stays as it is. */
export function mergeServiceNote(
  stored: AnnotationRecord | undefined,
  note: NoteRecord,
): NewRecord | 'removed' | undefined {
  if (isTarvikDeleted(note)) return stored && 'removed';
  if (!stored) return { synced: 'YES', highlight: note };
  if (stored.markDeleted) return undefined;
  if (stored.isSent) return takeOver(stored, note);

  const storedTime = toMilliseconds(stored.highlight.updatedTime) ?? 0;
  const serviceTime = toMilliseconds(note.updatedTime) ?? 0;
  const isSame = isSameContent(stored.highlight, note);
  if (stored.synced === 'NO') {
    // The same edit has arrived before, though its answer got lost.
    const isArrived = isSame && storedTime === serviceTime;
    return storedTime && (isArrived || storedTime < serviceTime) ? takeOver(stored, note) : undefined;
  }
  const isOlder = serviceTime && serviceTime < storedTime && !isSame;
  const hasReturned = stored.replacedTimes?.includes(serviceTime);
  if (isOlder && (hasReturned || isRace(stored.highlight.serverUpdatedTime, note.serverUpdatedTime))) {
    return { ...stored, synced: 'NO' };
  }
  return takeOver(stored, note);
}

/** Whether two versions of a note hold the same of what the user wrote. */
export function isSameContent(one: NoteRecord, other: NoteRecord): boolean {
  return contentOf(one) === contentOf(other);
}

function takeOver(stored: AnnotationRecord, note: NoteRecord): AnnotationRecord {
  const isHighlight = note.annotationType === 'Highlight';
  // Other programs may not know of the reference, by which a copy of the note is found.
  const { local_id } = stored.highlight;
  const highlight = isHighlight ? absorb(stored.highlight, note) : { ...(local_id && { local_id }), ...note };
  return { ...stored, synced: 'YES', isSent: undefined, highlight, replacedTimes: replace(stored) };
}

function replace({ replacedTimes = [], highlight }: AnnotationRecord): number[] {
  const time = toMilliseconds(highlight.updatedTime);
  return time === undefined ? replacedTimes : [...new Set([...replacedTimes, time])].slice(-REPLACED_TIMES);
}

/**
 * A highlight keeps its place and the highlighted content; only these members ever change. The private colour is the
 * one that it gets back when it is no longer shared.
 */
function absorb(stored: NoteRecord, edited: NoteRecord): NoteRecord {
  const { color, noteType, updatedTime, tags, serverUpdatedTime } = edited;
  const { shared = stored.shared, courseId = stored.courseId } = edited;
  const { noteText, privateColor = stored.highlight?.privateColor } = edited.highlight ?? {};
  const changed = { color, noteType, updatedTime, tags, shared, courseId, serverUpdatedTime };
  const highlight = { ...stored.highlight, noteText, ...(privateColor !== undefined && { privateColor }) };
  return { ...stored, ...changed, highlight };
}

/**
 * Whether a device may have sent its older edit without having seen the newer one. Later than that it knew
 * what it replaced, and only its clock is slow.
 */
function isRace(storedChange: NoteTime | undefined, change: NoteTime | undefined): boolean {
  const [known, latest] = [toMilliseconds(storedChange), toMilliseconds(change)];
  return known === undefined || latest === undefined || latest - known < RACE_TIME;
}

function contentOf(note: NoteRecord): string {
  const { annotationType, color, noteType, tags = [], shared = false, courseId, highlight } = note;
  if (annotationType === 'Highlight') {
    const course = shared && courseId;
    return JSON.stringify([color, noteType, tags, shared, course, highlight?.noteText], sortMembers);
  }
  const content = Object.entries({ ...note, tags, shared }).filter(([name]) => !BOOKKEEPING.includes(name));
  return JSON.stringify(Object.fromEntries(content), sortMembers);
}

function sortMembers(_name: string, value: unknown): unknown {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) return value;
  return Object.fromEntries(Object.entries(value).sort(([one], [other]) => (one < other ? -1 : 1)));
}
