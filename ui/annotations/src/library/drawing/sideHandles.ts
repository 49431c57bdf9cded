import { AnnotationConstants } from '../annotationConstants.table.ts';
import type { LibraryAnnotation } from '../libraryAnnotation.ts';
import { XHTML } from '../page/contentElements.ts';
import { type HandleEntry, type HandleGroups, groupHandles } from './handleGroups.ts';
import { shownElement } from './highlightElements.ts';
import { measureMargin, readFlow } from './pageFlow.ts';

/** Classes of the two kinds of handles. */
const NOTE = { handle: 'annotatorNoteHandle', icon: 'annotatorNoteIcon', group: 'multiNotes' };
const FLASHCARD = { handle: 'annotatorStudyHandle', icon: 'annotatorStudyIcon', group: 'multiFlashcards' };
const HIDDEN = 'hideAnnotationIcon';
/** The handle of a note whose icon the reader has switched off. */
const OFF = 'hideAnnotationNoteIcon';
/** Makes room for a flashcard's handle at the same height. */
const MOVED = 'moveLeft';

/** In pixels: a handle with its gap to the text, and how far it may reach out of a narrow margin. */
const HANDLE_ROOM = 40;
const LEAST_INSET = -6;
/** A margin with less than this holds one handle, not two. */
const WIDE_INSET = 24;

interface Measures {
  /** From the page's edge to the handles. */
  inset?: number;
  handles: (HandleEntry & { handle: HTMLElement; top: number })[];
}

/**
 * The icons beside the text, one for each note and each flashcard. Where they would cover each other, one of
 * them stands for all.
 */
export class SideHandles {
  /** Lies at the start of the page: places in it count from there. */
  readonly container: HTMLElement;
  overlappedNotes: HandleGroups = new Map();
  overlappedFlashcards: HandleGroups = new Map();
  private readonly root: HTMLElement;
  private readonly annotations: ReadonlyMap<number, LibraryAnnotation>;
  private readonly annotationsElemTop = new Map<string, number>();
  private inset?: number;
  private observer?: ResizeObserver;

  constructor(root: HTMLElement, annotations: ReadonlyMap<number, LibraryAnnotation>) {
    this.root = root;
    this.annotations = annotations;
    this.container = this.createElement('div', 'annotatorHandleContainer');
  }

  startResizeObserver(): void {
    this.root.append(this.container);
    // An observer of another window is never done with this one.
    const { ResizeObserver: Observer } = this.root.ownerDocument.defaultView as Window & typeof globalThis;
    this.observer = new Observer(() => this.handleResize());
    this.observer.observe(this.root);
    // A page with a width of its own stays as large, but its text moves with the window.
    this.observer.observe(this.root.ownerDocument.documentElement);
  }

  stopResizeObserver(): void {
    this.observer?.disconnect();
    this.container.remove();
  }

  /** Gives an annotation its handle; the next layout puts it beside the text. */
  handleSidebar({ id, annotationType, shareable, _local }: LibraryAnnotation): void {
    const isFlashcard = annotationType === AnnotationConstants.annotationTypes.flashcard;
    const kind = isFlashcard ? FLASHCARD : NOTE;
    const handle = this.createElement('span', `${kind.handle}${shareable ? ' shared' : ''} annotatorHandle`);
    handle.dataset.annotationId = String(id);
    handle.append(this.createElement('span', `${kind.icon} annotatorIcon`));
    this.container.append(handle);
    _local!.highlightsIcon = handle;
  }

  remove({ id, _local }: LibraryAnnotation): void {
    _local?.highlightsIcon?.remove();
    delete _local?.highlightsIcon;
    this.annotationsElemTop.delete(String(id));
  }

  /** The page has another size: only if text has moved, the handles do. */
  handleResize(): void {
    const measured = this.measure();
    const hasMoved = measured.handles.some(
      ({ annotationId, top }) => this.annotationsElemTop.get(annotationId) !== top,
    );
    if (hasMoved || measured.inset !== this.inset) this.layOut(measured);
  }

  handleOverlappedAnnotations(): void {
    this.layOut(this.measure());
  }

  /** What stands behind the icon of a handle. */
  findGroup(handle: Element): HandleEntry[] {
    const groups = handle.matches(`.${FLASHCARD.handle}`) ? this.overlappedFlashcards : this.overlappedNotes;
    const isHere = ({ annotationId }: HandleEntry) => annotationId === idOf(handle);
    return [...groups.values()].find((entries) => entries.some(isHere)) ?? [];
  }

  /** Everything is measured before anything is written, so that the page is laid out once. */
  private measure(): Measures {
    const children = [...this.container.children] as HTMLElement[];
    if (children.length === 0) return { inset: this.inset, handles: [] };
    const flow = readFlow(this.container);
    const handles = children.flatMap((handle) => {
      const annotationId = idOf(handle);
      const [first] = this.annotations.get(Number(annotationId))?._local?.highlights ?? [];
      if (!first) return [];
      const top = Math.round(flow.block(shownElement(first).getBoundingClientRect()));
      return { handle, annotationId, top, height: (handle.firstChild as HTMLElement).offsetHeight };
    });
    return { inset: Math.max(measureMargin(this.root, flow) - HANDLE_ROOM, LEAST_INSET), handles };
  }

  private layOut({ inset, handles }: Measures): void {
    if (inset !== undefined && inset !== this.inset) {
      this.inset = inset;
      this.container.style.setProperty('--handle-inset', `${inset}px`);
      this.container.classList.toggle('narrowMargin', inset < WIDE_INSET);
    }
    for (const { handle, annotationId, top } of handles) {
      handle.style.insetBlockStart = `${top}px`;
      this.annotationsElemTop.set(annotationId, top);
    }

    const shown = handles.filter(({ handle }) => !handle.matches(`.${OFF}`));
    const flashcards = shown.filter(({ handle }) => handle.matches(`.${FLASHCARD.handle}`));
    this.overlappedFlashcards = groupHandles(flashcards);
    this.overlappedNotes = groupHandles(shown.filter((handle) => !flashcards.includes(handle)));

    const classes = new Map<string, string[]>();
    const mark = (entries: HandleEntry[], group: string, isMoved: boolean) => {
      for (const [index, { annotationId }] of entries.entries()) {
        const names = entries.length > 1 ? [group, ...(index > 0 ? [HIDDEN] : [])] : [];
        classes.set(annotationId, isMoved ? [...names, MOVED] : names);
      }
    };
    for (const entries of this.overlappedFlashcards.values()) mark(entries, FLASHCARD.group, false);
    for (const [top, entries] of this.overlappedNotes) {
      mark(entries, NOTE.group, this.overlappedFlashcards.has(top));
    }
    for (const { handle, annotationId } of handles) {
      handle.classList.remove(NOTE.group, FLASHCARD.group, HIDDEN, MOVED);
      handle.classList.add(...(classes.get(annotationId) ?? []));
    }
  }

  private createElement(name: 'div' | 'span', className: string): HTMLElement {
    const element = this.root.ownerDocument.createElementNS(XHTML, name) as HTMLElement;
    element.className = className;
    return element;
  }
}

function idOf(handle: Element): string {
  return handle.getAttribute('data-annotation-id') ?? '';
}
