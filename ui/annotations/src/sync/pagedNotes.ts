import { type NoteRecord, type NoteTime, toMilliseconds } from './annotationRecord.ts';
import { readServiceNote } from './serviceNote.ts';
import type { StartTimer } from './timer.ts';

export interface NotePage {
  total: number;
  response: NoteRecord[];
  isLast: boolean;
}

export interface NoteList {
  list: NoteRecord[];
  /** The time of the newest one. */
  lastUpdatedTime?: NoteTime;
}

export interface NoteReading {
  list: NoteRecord[];
  /** The next reading asks for what is newer. Absent when changes may be missing from the list. */
  syncTime?: NoteTime;
  /** The failure, or the answer itself when it held no notes; null otherwise. */
  error: unknown;
  /** Whether the list has everything that matched when the reading began. */
  isWhole: boolean;
}

/** Gathers a list that the service gives page by page, and which may change between two of them. */
export class PagedNotes {
  private readonly elapsed: () => number;
  private readonly notes = new Map<unknown, NoteRecord>();
  private newestOfFirstPage: number | undefined;
  private total = 0;
  private hasMoved = false;

  constructor(gathered: NoteRecord[], startTimer: StartTimer) {
    this.elapsed = startTimer();
    for (const note of gathered) this.notes.set(note.noteId, note);
  }

  get isEmpty(): boolean {
    return this.notes.size === 0;
  }

  add({ response, total }: NotePage): void {
    for (const entry of response) {
      const note = readServiceNote(entry);
      if (!note) continue;
      const earlier = this.notes.get(note.noteId);
      // A note that has left its place may have drawn another one onto a page that was read before.
      if (earlier && earlier.serverUpdatedTime !== note.serverUpdatedTime) this.hasMoved = true;
      if (!earlier || timeOf(earlier) < timeOf(note)) this.notes.set(note.noteId, note);
    }
    if (response.length > 0) {
      this.hasMoved ||= total < this.total;
      this.total = total;
    }
    this.newestOfFirstPage ??= Math.max(...[...this.notes.values()].map(timeOf));
  }

  end(error: unknown): NoteReading {
    const list = sortOnUpdatedTime([...this.notes.values()], 'descending');
    const isEmptyAnswer = this.isEmpty && Array.isArray((error as Partial<NotePage> | null)?.response);
    const isWhole = (error === null || isEmptyAnswer) && !this.hasMoved;
    return { error, list, isWhole, syncTime: this.hasMoved ? undefined : this.findSafeTime(list) };
  }

  /**
   * A page that was read early lacks what changed since. Such a change is newer than the first page, and no
   * older than the reading took: up to the later of the two nothing is missing.
   */
  private findSafeTime(list: NoteRecord[]): NoteTime | undefined {
    const newest = list[0] ? timeOf(list[0]) : 0;
    const safe = Math.max(this.newestOfFirstPage ?? 0, newest - this.elapsed());
    return list.find((note) => timeOf(note) <= safe)?.serverUpdatedTime;
  }
}

export function sortOnUpdatedTime(list: NoteRecord[], order: string): NoteRecord[] {
  const direction = order === 'ascending' ? 1 : -1;
  return list?.sort((one, other) => direction * (timeOf(one) - timeOf(other)));
}

function timeOf(note: NoteRecord): number {
  return toMilliseconds(note.serverUpdatedTime) ?? 0;
}
