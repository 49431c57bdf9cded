import type {
  AnnotationChange,
  AnnotationInterface,
  TransferredAnnotation,
} from '@velmora/annotations/library';
import { NoteConverter, type NotePage } from '@velmora/annotations/notes';
import { getUserNotes, type NoteChanges, type NoteRecord } from '@velmora/annotations/sync';

import type { OpenPage } from '../book/bookSession.ts';

/** What is drawn in pages: places in the text, but no bookmarks. */
const DRAWN_TYPES = ['Highlight', 'flashcard'];

interface PageNotesOptions {
  page: OpenPage;
  annotations: AnnotationInterface;
  place: NotePage;
  isInstructor: boolean;
}

/**
 * Joins the annotations of one page and the user's stored notes: what is made in the page is stored, and what comes
 * from elsewhere is drawn there.
 */
export class PageNotes {
  readonly page: OpenPage;
  /** Through this the study tools make, change and find annotations of the page. */
  readonly annotations: AnnotationInterface;
  private readonly place: NotePage;
  private readonly isInstructor: boolean;
  private readonly converter: NoteConverter;
  /** One after another: an annotation may be changed before its note has an id. */
  private work: Promise<void> = Promise.resolve();
  /** Who waits for the notes of new annotations. */
  private readonly waiting = new Map<number, ((noteId: string | undefined) => void)[]>();

  constructor({ page, annotations, place, isInstructor }: PageNotesOptions) {
    this.page = page;
    this.annotations = annotations;
    this.place = place;
    this.isInstructor = isInstructor;
    this.converter = new NoteConverter(place, annotations.config.idStore);
  }

  /** The id of an annotation's note, as soon as it is stored; undefined when it can't be. */
  whenStored(id: number): Promise<string | undefined> {
    const noteId = this.getServerId(id);
    return new Promise((resolve) => {
      if (noteId) resolve(noteId);
      else this.waiting.set(id, [...(this.waiting.get(id) ?? []), resolve]);
    });
  }

  /** The id of a note that is stored already, and below the way back. */
  getServerId(id: number): string | undefined {
    return this.converter.getServerId(id);
  }

  getInternalId(noteId: string): number | undefined {
    return this.converter.getInternalId(noteId);
  }

  /** Whether somebody else wrote the note, who shares it with a course. */
  isForeign(id: number): boolean {
    const userId = this.converter.getOwner(id);
    return userId !== undefined && !getUserNotes().isOwn({ userId });
  }

  load(): Promise<void> {
    const { bookId, pageId } = this.place;
    return this.follow(async () =>
      this.draw(await getUserNotes().list({ bookId, pageId, annotationType: DRAWN_TYPES })),
    );
  }

  /** Takes a change that was made in the page. An annotation that can't be stored doesn't stay there either. */
  store(change: AnnotationChange): Promise<void> {
    if (change.action === 'loaded') return this.work;
    const { action, annotation } = change;
    return this.follow(async () => {
      const notes = getUserNotes();
      const noteId = this.getServerId(annotation.id);
      if (action === 'create') {
        await this.add(annotation);
      } else if (noteId && action === 'update') {
        await notes.edit(noteId, this.converter.toNote(annotation));
      } else if (noteId) {
        await notes.delete([noteId]);
      }
    });
  }

  /** Takes what became of the user's notes, here or on another device. */
  take({ changed, removed, renamed }: NoteChanges): Promise<void> {
    return this.follow(async () => {
      for (const { from, to } of renamed) {
        const id = this.getInternalId(from);
        if (id !== undefined) this.converter.storeServerId(id, to);
      }
      for (const noteId of removed) {
        const id = this.getInternalId(noteId);
        if (id !== undefined) this.annotations.unload(id);
      }
      const { bookId, pageId } = this.place;
      const isHere = (note: NoteRecord) =>
        note.bookId === bookId && note.pageId === pageId && DRAWN_TYPES.includes(note.annotationType ?? '');
      if (changed.some(isHere)) this.draw(changed.filter(isHere));
    });
  }

  private async add(annotation: TransferredAnnotation): Promise<void> {
    const { id } = annotation;
    try {
      const { noteId } = await getUserNotes().add(this.converter.toNote(annotation));
      this.converter.storeServerId(id, noteId!);
    } catch (error) {
      this.annotations.unload(id);
      throw error;
    } finally {
      for (const tell of this.waiting.get(id) ?? []) tell(this.getServerId(id));
      this.waiting.delete(id);
    }
  }

  private draw(notes: readonly NoteRecord[]): void {
    const placed = notes.filter(({ highlight }) => Array.isArray(highlight?.ranges));
    this.annotations.load(
      placed.map((note) => this.converter.toAnnotation(note)),
      this.isInstructor,
    );
  }

  private follow(step: () => Promise<void>): Promise<void> {
    const result = this.work.then(step);
    this.work = result.catch(() => undefined);
    return result;
  }
}
