/*
 * Serves the study tools for books whose pages are pictures, where no annotation library runs
 * inside the page. Between `start` and the operation it returns, stored notes flow from
 * `bookNotes` to `pageImages` as marks, while selections and taps flow back and are published on
 * the event bus. Both set `item` before they publish, so that listeners find the right page. The
 * converter gives stored notes the numeric ids by which the menu asks about them later.
 */
import { AnnotationConstants, AnnotationUtil, type HighlightDescriptor } from '@velmora/annotations/library';
import { NoteConverter } from '@velmora/annotations/notes';
import type { AnnotationInHand } from '@velmora/annotations/study-options';
import { getUserNotes, type NoteRecord } from '@velmora/annotations/sync';
import { eventBus } from '@velmora/framework/bus';
import type { PageItem } from '@velmora/pipeline/book-details';
import { makeObservable, observableRef, reaction, runInAction } from 'mobx';

import type { OpenBook } from '../book/openBook.ts';
import { bookNotes } from '../notes/bookNotes.ts';
import { doRectsMeet, type PDFRect } from '../pdf/kit/geometry.ts';
import { pageImages } from '../pdf/pageImages.ts';
import { collapsePageSelection, locatePageSelection, type PageSelection } from '../pdf/pageSelection.ts';
import type { StoredMark } from '../pdf/PageSpread.ts';
import type { SelectionSource } from './selectionSource.ts';

/** A highlight of a printed page: its place are rectangles in PDF user space, which no zoom changes. */
interface PrintedHighlight extends HighlightDescriptor {
  rects: readonly PDFRect[];
  noteText?: string;
}

const { annotationTypes, copyLimit } = AnnotationConstants;
/** A flashcard colours no words: a line under them leads to it. */
const CARD_LINE = '#a9b8d6';

/** The pages of a page-image book: pictures, over which the stored notes are drawn. */
export class ImagePages implements SelectionSource {
  private readonly book: OpenBook;
  private readonly converter: NoteConverter;
  /**
   * The last number given to the converter: it gets 1 first, then 2, so none repeats within this
   * object.
   */
  private lastId = 0;
  /**
   * Not observable: `get` and `copy` read it when they are called.
   */
  private selection: PageSelection | undefined;
  item: PageItem | undefined = undefined;

  constructor(book: OpenBook) {
    makeObservable(this, { item: observableRef });
    this.book = book;
    const { bookId } = book.details;
    this.converter = new NoteConverter({ bookId, pageId: '' }, { get: () => (this.lastId += 1) });
  }

  /** Joins the pages and the stored notes; returns the operation that ends it. */
  start(): () => void {
    // The first reaction runs at once, to draw the notes that are there already; the second waits
    // for the next change of the selection.
    const removers = [
      reaction(
        () => bookNotes.all.flatMap(toMark),
        (marks) =>
          runInAction(() => {
            pageImages.marks = marks;
          }),
        { fireImmediately: true },
      ),
      reaction(
        () => pageImages.selection,
        (selection) => this.offer(selection),
      ),
    ];
    runInAction(() => {
      pageImages.onMarkChosen = (noteId, element) => this.tap(noteId, element);
    });
    // The reactions end before the marks are emptied, or a later change of the notes would draw
    // them again. `pageImages` is shared, so the callback must not stay behind either.
    return () => {
      for (const remove of removers) remove();
      runInAction(() => Object.assign(pageImages, { marks: [], onMarkChosen: undefined }));
    };
  }

  get() {
    if (!this.selection) return undefined;
    const { text, rects } = this.selection;
    // `ranges` is empty because the place is in `rects`, which `toMark` reads back from the stored
    // note.
    const highlight: PrintedHighlight = {
      hasMathml: false,
      content: [{ type: 'text', content: { text } }],
      ranges: [],
      rects,
    };
    return { highlight, selectedText: text };
  }

  copy: SelectionSource['copy'] = ({ selectedText }, options) => {
    // The annotation's own words come before the selected ones. With a limit of 10, a passage of
    // 25 letters gives its first 10, both to the clipboard and to the caller.
    const text = (selectedText ?? this.selection?.text ?? '').slice(0, options.copyLimit ?? copyLimit);
    if (!options.disableClipboardCopy) void navigator.clipboard.writeText(text);
    const selectedContentTypes = { text: true, image: false, mathml: false, table: false, code: false };
    return { copyText: text, selectedContentTypes };
  };

  focus(): void {
    window.frame1?.focus();
  }

  clear(): void {
    collapsePageSelection();
  }

  getServerId(id: number): string | undefined {
    return this.converter.getServerId(id);
  }

  /**
   * A string id, or a note whose owner isn't known, counts as the user's own.
   */
  isForeign({ id }: AnnotationInHand): boolean {
    const userId = typeof id === 'number' ? this.converter.getOwner(id) : undefined;
    return userId !== undefined && !getUserNotes().isOwn({ userId });
  }

  /**
   * Waits for nothing: it gives the id that the converter knows by now. This source has no
   * `create`, so `Add` stores what `get` returns.
   */
  async whenStored(id: number): Promise<string | undefined> {
    return this.getServerId(id);
  }

  countAnnotations() {
    return { notesCount: 0, flashcardsCount: 0 };
  }

  /**
   * Points published here are already measured in the window, so they need no conversion.
   */
  toWindowPoint: SelectionSource['toWindowPoint'] = (point) => point;

  private offer(selection: PageSelection | undefined): void {
    // Set even when undefined, so that `get` gives nothing once the selection is gone, and before
    // the event, whose listeners may ask for it.
    this.selection = selection;
    const place = selection && locatePageSelection();
    if (!place) return;
    this.use(selection.pageId);
    eventBus.publish('user-finished-selection', {
      hasOverlapp: pageImages.marks.some((mark) => doMeet(mark, selection)),
      interactionPoint: { top: place.bottom, left: place.right },
    });
  }

  private tap(noteId: string, element: HTMLElement): void {
    // The note may have been deleted since its mark was drawn.
    const note = bookNotes.notes.get(noteId);
    if (!note) return;
    this.use(note.pageId);
    const annotation = this.converter.toAnnotation(note);
    // Copied one by one, because the fields of a DOMRect are inherited getters, which a spread
    // would leave out.
    const { left, top, right, bottom, width, height } = element.getBoundingClientRect();
    eventBus.publish('user-tapped-highlight', {
      action: 'tap',
      annotation: { ...annotation, rect: { left, top, right, bottom, width, height } },
      location: { pageX: right, pageY: bottom },
      audioSelectionData: { highlight: annotation.highlight },
    });
  }

  private use(pageId: unknown): void {
    runInAction(() => {
      // An unknown page leaves `item` undefined, and the study tools fall back to the first page
      // in view.
      this.item = this.book.details.pagePlaylist.find(({ id }) => id === pageId);
    });
  }
}

/**
 * Gives a list so that `flatMap` drops notes without rectangles, which have no place on a picture.
 */
function toMark({ noteId = '', pageId, color, annotationType, highlight }: NoteRecord): StoredMark[] {
  const { rects, selectedText, noteText } = (highlight ?? {}) as Partial<PrintedHighlight>;
  if (!rects) return [];
  // A colour name that no type has gives undefined, and the mark then takes the colour of a
  // flashcard's line.
  const type = AnnotationUtil.getTypes().find(({ colorName }) => colorName === color);
  const isCard = annotationType === annotationTypes.flashcard;
  return [
    {
      id: noteId,
      pageId: String(pageId),
      kind: isCard ? 'Underline' : 'Highlight',
      rects,
      color: isCard || !type ? CARD_LINE : `color-mix(in srgb, ${type.color} 35%, white)`,
      hasNote: Boolean(noteText?.trim()),
      text: String(selectedText),
    },
  ];
}

/**
 * Flashcard lines never count as an overlap. Two rectangles of a mark against three selected ones
 * take at most six comparisons, ending at the first that meet.
 */
function doMeet(mark: StoredMark, { pageId, rects }: PageSelection): boolean {
  return (
    mark.kind === 'Highlight' &&
    mark.pageId === pageId &&
    mark.rects.some((one) => rects.some((other) => doRectsMeet(one, other)))
  );
}
