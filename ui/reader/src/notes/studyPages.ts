import type { LibraryTopics } from '@velmora/annotations/library';
import { makeAutoObservable, observableRef } from 'mobx';

import type { PageNotes } from './pageNotes.ts';

/** Where study tools find the pages on the screen and their annotations. */
class StudyPages {
  /** In the order of the book. */
  shown: readonly PageNotes[] = [];
  /** What was selected last, until the tools and the notes of its page are there to take it. */
  selection: LibraryTopics['user-finished-selection'][0] | undefined = undefined;
  private frame: HTMLIFrameElement | undefined = undefined;

  constructor() {
    makeAutoObservable<this, 'frame'>(
      this,
      { shown: observableRef, frame: observableRef, selection: observableRef },
      { autoBind: true },
    );
  }

  /**
   * The page of the last selection or tap: what the user does next concerns it. Undefined as long as the notes of a
   * page that has just opened are on their way.
   */
  get active(): PageNotes | undefined {
    return this.shown.find(({ page }) => page.frame === this.frame);
  }

  /** Returns the operation that takes the page out again. */
  add(notes: PageNotes): () => void {
    this.shown = [...this.shown, notes].toSorted((one, other) => one.page.item.index - other.page.item.index);
    return () => this.remove(notes);
  }

  remove(notes: PageNotes): void {
    this.shown = this.shown.filter((other) => other !== notes);
  }

  activate(frame: HTMLIFrameElement): void {
    this.frame = frame;
  }

  offer(selection: StudyPages['selection']): void {
    this.selection = selection;
  }

  /** Has the page active only for as long as `tell` takes: the pointer passes it while another one is worked on. */
  pass(frame: HTMLIFrameElement, tell: () => void): void {
    const { frame: active } = this;
    this.frame = frame;
    tell();
    this.frame = active;
  }
}

export const studyPages = new StudyPages();
