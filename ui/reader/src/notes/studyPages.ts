import { makeAutoObservable, observableRef } from 'mobx';

import type { PageNotes } from './pageNotes.ts';

/** Where study tools find the pages on the screen and their annotations. */
class StudyPages {
  /** In the order of the book. */
  shown: readonly PageNotes[] = [];
  /** The page of the last selection or tap: what the user does next concerns it. */
  active: PageNotes | undefined = undefined;

  constructor() {
    makeAutoObservable(this, { shown: observableRef, active: observableRef }, { autoBind: true });
  }

  /** Returns the operation that takes the page out again. */
  add(notes: PageNotes): () => void {
    this.shown = [...this.shown, notes].toSorted((one, other) => one.page.item.index - other.page.item.index);
    return () => this.remove(notes);
  }

  remove(notes: PageNotes): void {
    this.shown = this.shown.filter((other) => other !== notes);
    if (this.active === notes) this.active = undefined;
  }

  activate(frame: HTMLIFrameElement): void {
    this.active = this.shown.find(({ page }) => page.frame === frame);
  }
}

export const studyPages = new StudyPages();
