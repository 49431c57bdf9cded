import type { DocumentDatabase } from '@velmora/framework/documents';
import { getLogger } from '@velmora/framework/logging';

import {
  annotationId,
  type AnnotationRecord,
  isTarvikDeleted,
  type NoteRecord,
  type SavedAnnotation,
  toRestoredReference,
} from './annotationRecord.ts';
import { toDeleted } from './deletion.ts';
import { changeDocument, tryPut, withRevision, type WriteAnswer } from './documents.ts';
import { LocalNumbers } from './localNumbers.ts';
import { applyEdit } from './mergeRules.ts';
import { type NoteChanges, toChanges } from './noteChanges.ts';
import { type NoteFacts, NoteIndex, toFacts } from './noteIndex.ts';
import { finishMove } from './noteMove.ts';
import { type NoteQuery, toPage, toTest } from './noteQueries.ts';
import { changeTags, type TagChange } from './noteTags.ts';

export interface UserNotesSurroundings {
  userId: string;
  /** Holds the notes of this user alone, and those that others share with them. */
  database: DocumentDatabase;
  now: () => number;
  /** A text that no other note has. */
  newReference: () => string;
  announce: (changes: NoteChanges) => void;
}

/** `noteId` is the one that the caller knows the note by. */
type NoteChange = (stored: SavedAnnotation, now: number, noteId: string) => AnnotationRecord | undefined;

interface ChangedNote {
  /** By which the caller knows the note. */
  noteId: string;
  before: AnnotationRecord;
  after: AnnotationRecord;
  answer: WriteAnswer;
}

/** What says something about one stored note, and nothing about a copy of it. */
const STORED_ONLY = [
  'markDeleted',
  'movedTo',
  'isSent',
  'isDeletionSent',
  'localNoteId',
  'copyIds',
  'replacedTimes',
] as const;

const log = getLogger('Notes');

/**
 * A user's notes on this machine. Everything works without a network; a sync brings the changes to the
 * user's other devices. A note is known by each id that it ever had.
 */
export class UserNotes {
  readonly around: UserNotesSurroundings;
  readonly database: DocumentDatabase;
  readonly index: NoteIndex;

  constructor(around: UserNotesSurroundings) {
    this.around = around;
    this.database = around.database;
    this.index = NoteIndex.of(around.database);
  }

  /** Others' notes are there because a course shares them; only their owners change them. */
  isOwn(note: { userId?: string }): boolean {
    return String(note.userId) === this.around.userId;
  }

  async find(noteId: string): Promise<NoteRecord | undefined> {
    const facts = await this.index.resolve(noteId);
    if (!facts || facts.isDeleted) return undefined;
    const [document] = await this.index.load([facts]);
    if (!document && (await this.index.isOutdated([facts]))) return this.find(noteId);
    return structuredClone(document?.highlight);
  }

  async list(query: NoteQuery, isAlso: (facts: NoteFacts) => boolean = () => true): Promise<NoteRecord[]> {
    const isWanted = toTest(query);
    const isListed = (facts: NoteFacts) => isWanted(facts) && isAlso(facts);
    const found = await this.index.find(isListed, toPage(query));
    const documents = await this.index.load(found);
    // A sync moves notes to the ids that the service gives them: the next reading finds them there.
    const missing = found.filter((_facts, index) => !documents[index]);
    if (missing.length > 0 && (await this.index.isOutdated(missing))) return this.list(query, isAlso);
    // A note may have changed between the two steps.
    const isStill = (document: SavedAnnotation, revision?: string) =>
      document._rev === revision || isListed(toFacts(document));
    const read = documents.flatMap((document, index) =>
      document && isStill(document, found[index]?.revision) ? [document.highlight] : [],
    );
    return structuredClone(read);
  }

  /** Stores a note that the user made here. */
  async add(note: NoteRecord): Promise<NoteRecord> {
    const highlight = { ...note, userId: this.around.userId };
    return (await this.addRecord({ highlight })).highlight;
  }

  /** Members that are not handed over stay. Undefined when the user has no such note, or has deleted it. */
  async edit(noteId: string, change: Partial<NoteRecord>): Promise<NoteRecord | undefined> {
    const changed = await this.change(noteId, (stored, now) => {
      if (stored.markDeleted) return undefined;
      const content = change.highlight && { ...stored.highlight.highlight, ...change.highlight };
      const whole = {
        ...stored.highlight,
        updatedTime: now,
        ...change,
        ...(content && { highlight: content }),
      };
      return applyEdit(stored, { highlight: whole }, now);
    });
    return changed?.after.highlight;
  }

  /** Answers the notes that were changed. */
  async changeTags(noteIds: string[], change: TagChange): Promise<NoteRecord[]> {
    const changes = await this.changeEach(noteIds, (stored, now) => {
      const highlight = { ...changeTags(stored.highlight, change), updatedTime: now };
      return applyEdit(stored, { highlight }, now);
    });
    return changes.map(({ after }) => after.highlight);
  }

  /** Answers the notes as they were, for `restore`. */
  async delete(noteIds: string[]): Promise<NoteRecord[]> {
    const deletions = await this.changeEach(noteIds, toDeleted);
    return deletions.flatMap(({ before }) => (before.markDeleted ? [] : [structuredClone(before.highlight)]));
  }

  /** Takes back a deletion. A note that the service may have deleted already comes back as a new one. */
  async restore(notes: NoteRecord[]): Promise<NoteRecord[]> {
    const deleted = new Map(notes.map((note) => [note.noteId ?? '', note]));
    const changes = await this.changeEach([...deleted.keys()], ({ markDeleted, ...stored }, _now, noteId) => {
      const { status } = deleted.get(noteId) ?? {};
      return markDeleted && !stored.isDeletionSent
        ? { ...stored, synced: 'NO', highlight: { ...stored.highlight, status } }
        : undefined;
    });
    const back = new Map(changes.map(({ noteId, after }) => [noteId, after.highlight]));
    const restored: NoteRecord[] = [];
    for (const [noteId, note] of deleted)
      restored.push(back.get(noteId) ?? (await this.find(noteId)) ?? (await this.addAgain(note)));
    return restored;
  }

  /**
   * The given record gets its local id, and loses what belongs to the note that it may be a copy of. It can take the
   * place of a note that is deleted.
   */
  async addRecord(record: Omit<AnnotationRecord, '_id'>, deletedIds?: string[]): Promise<AnnotationRecord> {
    const { userId } = this.around;
    const added = record as AnnotationRecord;
    const { highlight } = added;
    for (const name of STORED_ONLY) delete added[name];
    for (const name of ['local_id', 'serverUpdatedTime'] as const) delete highlight[name];
    if (isTarvikDeleted(highlight)) delete highlight.status;
    highlight.userId ||= userId;
    highlight.creationTime ??= this.around.now();
    highlight.updatedTime ??= highlight.creationTime;
    if (!this.isOwn(highlight)) throw new Error('The note belongs to another user.');
    if (deletedIds) {
      added.copyIds = deletedIds;
      highlight.local_id = toRestoredReference(deletedIds[0] ?? '');
    }
    added.synced = 'NO';
    do {
      highlight.noteId = `local${await LocalNumbers.of(this.database).take()}`;
      added._id = annotationId(highlight.noteId);
    } while (!(await tryPut(this.database, withRevision(added))));
    this.announce(toChanges(structuredClone(added)));
    return added;
  }

  /** Changes a note of the user. Undefined when there is none, or when `change` leaves it as it is. */
  async change(noteId: string, change: NoteChange): Promise<ChangedNote | undefined> {
    const changed = await this.write(noteId, change);
    if (changed) this.announce(toChanges(structuredClone(changed.after)));
    return changed;
  }

  /** Told at once, so that whoever follows all changes has the notes as they are. */
  announce(changes: Partial<NoteChanges>): void {
    const whole = { isFromSync: false, changed: [], removed: [], renamed: [], ...changes };
    const { changed, removed, renamed } = whole;
    if (changed.length + removed.length + renamed.length > 0) this.around.announce(whole);
  }

  private async write(noteId: string, change: NoteChange): Promise<ChangedNote | undefined> {
    for (;;) {
      const facts = await this.index.resolve(noteId);
      if (!facts || !this.isOwn(facts)) return undefined;
      let before: SavedAnnotation | undefined;
      let after: AnnotationRecord | undefined;
      const answer = await changeDocument<AnnotationRecord>(this.database, facts.id, (stored) => {
        before = stored;
        const changed = stored?.movedTo ? undefined : stored && change(stored, this.around.now(), noteId);
        after = changed && { ...changed, isSent: undefined };
        return after;
      });
      // Otherwise it has just moved to the id that the service gave it, or is gone.
      if (!before) continue;
      if (before.movedTo) {
        await finishMove(this, before, before.movedTo);
        continue;
      }
      if (!after || !answer) return undefined;
      return { noteId, before, after, answer };
    }
  }

  /** Changes them in one step. One that can't be written is reported and keeps no other from being changed. */
  async changeEach(noteIds: string[], change: NoteChange): Promise<ChangedNote[]> {
    const left = new Set(noteIds);
    const steps: Omit<ChangedNote, 'answer'>[] = [];
    const read = async (noteId: string) => {
      const facts = await this.index.resolve(noteId);
      const [before] = facts && this.isOwn(facts) ? await this.index.load([facts]) : [];
      if (!before || before.movedTo) return;
      const after = change(before, this.around.now(), noteId);
      if (after) steps.push({ noteId, before, after: { ...after, isSent: undefined } });
      else left.delete(noteId);
    };
    await Promise.allSettled([...left].map(read));
    const documents = steps.map(({ after }) => after);
    const answers = documents.length > 0 ? await this.database.bulkDocs(documents).catch(() => []) : [];
    const changed = steps.flatMap((step, index) => {
      const answer = answers[index];
      return answer && !('error' in answer) ? { ...step, answer } : [];
    });
    this.announce(toChanges(...changed.map(({ after }) => structuredClone(after))));
    for (const { noteId } of changed) left.delete(noteId);

    // Another write came first, the note is about to move, or the database has failed.
    const others = await Promise.allSettled([...left].map((noteId) => this.change(noteId, change)));
    for (const result of others) {
      if (result.status === 'rejected') log.error('A note stays as it was:', result.reason);
      else if (result.value) changed.push(result.value);
    }
    return changed;
  }

  private async addAgain(note: NoteRecord): Promise<NoteRecord> {
    const ids = await this.index.findIds(note.noteId ?? '');
    return (await this.addRecord({ highlight: { ...note } }, ids)).highlight;
  }
}
