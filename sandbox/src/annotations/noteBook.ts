import { appendFileSync, existsSync, mkdirSync, readFileSync } from 'node:fs';
import { dirname } from 'node:path';

export interface Note {
  noteId: string;
  userId: string;
  /** Grows with every change, so that a device that asks for what is newer misses none. */
  serverUpdatedTime: string;
  bookId?: string;
  pageId?: string | number;
  annotationType?: string;
  color?: string;
  tags?: { tagId: string; tagName: string }[];
  shared?: boolean;
  courseId?: string;
  /** Courses that saw the note once, whose devices must learn that it is gone. */
  formerCourses?: string[];
  status?: string;
  [member: string]: unknown;
}

export type NoteContent = Partial<Note>;

const DELETED = 'Deleted';

/** Everyone's notes, in the order of their creation. Each change adds a line to the file. */
export class NoteBook {
  /** No service has kept notes here before. */
  readonly isNew: boolean;
  private readonly notes = new Map<string, Note>();
  /** The same notes, the one that changed last at the end. */
  private readonly byChange = new Map<string, Note>();
  private readonly file?: string;
  private readonly now: () => number;
  private lastChange = 0;

  constructor(file?: string, now: () => number = Date.now) {
    this.file = file;
    this.now = now;
    this.isNew = !file || !existsSync(file);
    if (!file) return;
    mkdirSync(dirname(file), { recursive: true });
    if (!this.isNew) for (const line of readFileSync(file, 'utf8').split('\n')) this.readLine(line);
  }

  /** What changed after that time, as `serverUpdatedTime` writes it; all notes when there is none. */
  list(since = ''): Note[] {
    if (!since) return [...this.notes.values()];
    const latest = [...this.byChange.values()];
    const known = latest.findLastIndex(({ serverUpdatedTime }) => serverUpdatedTime <= since);
    const toNumber = ({ noteId }: Note) => Number(noteId.slice(1));
    return latest.slice(known + 1).sort((one, other) => toNumber(one) - toNumber(other));
  }

  create(userId: string, contents: NoteContent[]): Note[] {
    const first = this.notes.size + 1;
    return this.store(
      contents.map((content, index) => ({ ...content, userId, noteId: `n${first + index}` })),
    );
  }

  /** False when the user has no such note. A deletion is final. */
  replace(userId: string, content: NoteContent): boolean {
    const stored = this.notes.get(content.noteId ?? '');
    if (stored?.userId !== userId || (isDeleted(stored) && !isDeleted(content))) return false;
    const formerCourses = findFormerCourses(stored, content);
    // A program that knows nothing of another one's reference leaves it out.
    const { local_id = stored.local_id } = content;
    this.store([{ ...content, userId, noteId: stored.noteId, formerCourses, local_id }]);
    return true;
  }

  delete(userId: string, noteId: string): boolean {
    return this.replace(userId, { ...this.notes.get(noteId), noteId, status: DELETED });
  }

  private store(changed: Omit<Note, 'serverUpdatedTime'>[]): Note[] {
    this.lastChange = Math.max(this.now(), this.lastChange + 1);
    const serverUpdatedTime = new Date(this.lastChange).toISOString();
    const notes = changed.map((note) => ({ ...note, serverUpdatedTime }) as Note);
    // Each line starts anew, also after a part of one that an ended service has left.
    if (this.file) appendFileSync(this.file, notes.map((note) => `\n${JSON.stringify(note)}`).join(''));
    for (const note of notes) this.keep(note);
    return notes;
  }

  private keep(note: Note): void {
    this.notes.set(note.noteId, note);
    this.byChange.delete(note.noteId);
    this.byChange.set(note.noteId, note);
  }

  /** The last line is a part of one when the service was ended while it wrote. */
  private readLine(line: string): void {
    try {
      const note = JSON.parse(line) as Note;
      this.keep(note);
      this.lastChange = Math.max(this.lastChange, Date.parse(note.serverUpdatedTime));
    } catch {
      return;
    }
  }
}

/** The course that sees the note now. */
export function sharedWith({ shared, courseId }: NoteContent): string | undefined {
  return shared ? courseId : undefined;
}

function findFormerCourses(stored: Note, changed: NoteContent): string[] | undefined {
  const courses = new Set([...(stored.formerCourses ?? []), sharedWith(stored) ?? []].flat());
  courses.delete(sharedWith(changed) ?? '');
  return courses.size > 0 ? [...courses] : undefined;
}

export function isDeleted({ status }: NoteContent): boolean {
  return status?.toLowerCase() === 'deleted';
}
