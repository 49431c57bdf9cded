/*
 * Judges the notes that are left at the end by what was done to them. During play, writes,
 * deletions and edits are recorded by label, because ids may change. Afterwards `read` must take
 * in the stored documents of each machine before `findFaults` compares the live notes with them.
 */
import type { NoteRecord } from '@velmora/annotations/sync';

import type { AnnotationRecord } from '../../../ui/annotations/src/sync/annotationRecord.ts';

interface Deletion {
  label: string;
  /** Otherwise the application was closed, or the database refused. */
  isDone: boolean;
  isTakenBack: boolean;
}

/** What users did to each note, by its label, and what must have become of it. */
export class NoteHistory {
  private readonly written = new Set<string>();
  private readonly deletions: Deletion[] = [];
  private readonly missed = new Set<string>();
  /** The content that each content took the place of. */
  private readonly parents = new Map<string, string | undefined>();
  private readonly newest = new Map<string, { time: number; contents: Set<string> }>();
  private readonly editedElsewhere = new Set<string>();

  /**
   * The text by which two contents count as the same, such as "mira 7 | text 9 undefined tag 8
   * false". Tags are sorted, so their order makes no difference.
   */
  describe({ label, tags, title, shared, highlight }: NoteRecord): string {
    const names = tags?.map((tag) => tag.tagName).toSorted() ?? [];
    return `${String(label)} | ${highlight?.noteText} ${String(title)} ${names.join('+')} ${shared ?? false}`;
  }

  write(label: string): void {
    this.written.add(label);
  }

  /**
   * The caller keeps the returned object and sets `isDone` once the deletion is confirmed.
   */
  delete(note: NoteRecord): Deletion {
    const deletion = { label: String(note.label), isDone: false, isTakenBack: false };
    this.deletions.push(deletion);
    return deletion;
  }

  restore({ label }: NoteRecord): void {
    for (const deletion of this.deletions) if (deletion.label === label) deletion.isTakenBack = true;
  }

  miss({ label }: NoteRecord): void {
    this.missed.add(String(label));
  }

  editElsewhere(note: NoteRecord, edited: NoteRecord): void {
    this.editedElsewhere.add(String(note.label));
    this.parents.set(this.describe(edited), this.describe(note));
  }

  /** Takes in what one user's notes went through on one machine. */
  read(documents: AnnotationRecord[]): void {
    const contents = new Map<string, string>();
    for (const { _id, highlight } of documents) {
      const label = highlight?.label as string | undefined;
      if (!label) continue;
      const content = this.describe(highlight);
      // The first parent stays. A document saved again with the same content would otherwise
      // become its own parent and pass for replaced.
      if (!this.parents.has(content)) this.parents.set(content, contents.get(_id));
      contents.set(_id, content);
      const time = Number(highlight.updatedTime ?? 0);
      const newest = this.newest.get(label);
      // Contents with the same time are equally new: two at 500 are both accepted, until one at
      // 600 takes their place.
      if (newest?.time === time) newest.contents.add(content);
      else if (!newest || newest.time < time) this.newest.set(label, { time, contents: new Set([content]) });
    }
  }

  findFaults(live: NoteRecord[]): string[] {
    const labels = live.map(({ label }) => String(label));
    // Deletions without confirmation count here too: such a note may be gone or still there, and
    // neither is a fault.
    const known = this.deletions.map(({ label }) => label);
    const isTakenBack = (label: string) =>
      this.deletions.some((one) => one.label === label && one.isTakenBack);
    const gone = this.deletions.filter(({ label, isDone }) => isDone && !isTakenBack(label));
    // A live note whose content is among these has fallen back behind an edit that was built on
    // it.
    const replaced = new Set(this.parents.values());
    return [
      ...labels
        .filter((label, index) => labels.indexOf(label) < index)
        .map((label) => `${label} is there twice`),
      ...[...this.written]
        .filter((label) => !labels.includes(label) && !known.includes(label))
        .map((label) => `${label} is lost`),
      ...[...this.missed].filter((label) => !known.includes(label)).map((label) => `${label} was not found`),
      ...gone.filter(({ label }) => labels.includes(label)).map(({ label }) => `${label} came back`),
      ...live.flatMap((note) => {
        const [label, content] = [String(note.label), this.describe(note)];
        if (!label.startsWith(note.userId!)) return `${label} went to ${note.userId}`;
        if (isTakenBack(label)) return [];
        if (replaced.has(content)) return `${content} replaced a later edit`;
        // Edits from elsewhere carry a slow clock's time, so the newest time proves nothing for
        // them.
        const isNewest = this.editedElsewhere.has(label) || this.newest.get(label)?.contents.has(content);
        return isNewest ? [] : `${content} is not the newest edit`;
      }),
    ];
  }
}
