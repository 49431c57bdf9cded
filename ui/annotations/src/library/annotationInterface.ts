import type { AnnotationConfig } from './annotationConfig.ts';
import { toTheme } from './annotationConstants.table.ts';
import { SHARED_MEMBERS } from './copyAnnotation.ts';
import type { CopyOptions, CopyResult } from './copying/copyOptions.ts';
import { copyToClipboard } from './copying/copyToClipboard.ts';
import { readText } from './copying/plainText.ts';
import type { AnnotatorApp } from './core/annotatorApp.ts';
import { follow } from './core/follow.ts';
import type { HighlightStorageAdaptor } from './core/highlightStorageAdaptor.ts';
import { shownElement } from './drawing/highlightElements.ts';
import type { Highlighter } from './drawing/highlighter.ts';
import { highlightWords, unhighlightAllWords } from './drawing/searchMarks.ts';
import { loadStyles } from './drawing/themeStyles.ts';
import type { HighlightDescriptor, LibraryAnnotation, SelectionRect } from './libraryAnnotation.ts';
import { readBox, rect } from './page/positions.ts';
import type { RangeFactory, SerializerOptions } from './selection/rangeFactory.ts';
import { selectRange } from './selection/selectionEvents.ts';

/** What a new annotation is made of, besides the selection. */
type CreationData = Pick<
  LibraryAnnotation,
  | 'color'
  | 'text'
  | 'shareable'
  | 'chapter'
  | 'pageNo'
  | 'offlineId'
  | 'createdTime'
  | 'updatedTime'
  | 'flashcard'
  | 'annotationType'
  | 'courseId'
  | 'hideSidebar'
> & { config?: SerializerOptions };

interface SelectionContent {
  rect: SelectionRect;
  selectedText: string;
  highlight: HighlightDescriptor;
}

/** The plug-in behind the interface. */
interface Plugin {
  readonly config: AnnotationConfig;
  readonly store: HighlightStorageAdaptor;
  readonly highlighter: Highlighter;
  readonly rangeFactory: RangeFactory;
  handleOverlappedHighlights(annotation: LibraryAnnotation): void;
}

/** What of an annotation the host may change. */
const CHANGEABLE = [...SHARED_MEMBERS, 'hideSidebar'] as const satisfies (keyof LibraryAnnotation)[];

declare global {
  interface BusTopics {
    /** The library has started in a page. */
    'annotation-mount': [mount: { action: 'mount'; interface: AnnotationInterface }];
  }
}

/** Through this the reader drives the library in one page. */
export class AnnotationInterface {
  readonly config: AnnotationConfig;
  readonly app: AnnotatorApp;
  private readonly annotator: Plugin;

  constructor(annotator: Plugin, app: AnnotatorApp) {
    this.annotator = annotator;
    this.config = annotator.config;
    this.app = app;
    const { vazovidov } = this.view;
    if (vazovidov) vazovidov.annotationInterface = this;
    this.loadStyles();
  }

  /** Adds what the host knows of the page, and draws what is new or has changed. */
  load(annotations: readonly LibraryAnnotation[], isInstructor = false): void {
    this.config.isInstructor = isInstructor;
    this.annotator.store.loadData(annotations);
    follow(this.app.annotations.load());
  }

  /** Takes out an annotation that is gone elsewhere; the host is not told of it again. */
  unload(id: number): void {
    const annotation = this.hasAnnotation(id);
    if (annotation) follow(this.app.runHook('annotationDeleted', annotation));
  }

  /** Makes an annotation of the last finished selection. */
  create({ config, ...data }: CreationData): LibraryAnnotation {
    const content = this.get({ config });
    this.config.page.getSelection()?.removeAllRanges();
    return this.add({ ...pick(data as LibraryAnnotation, CHANGEABLE), ...content });
  }

  /** Nothing for an annotation that the page doesn't have, as below. */
  update(annotation: LibraryAnnotation): LibraryAnnotation | undefined {
    const known = this.hasAnnotation(annotation.id);
    if (!known) return undefined;
    Object.assign(known, joinText(pick(annotation, CHANGEABLE)));
    follow(this.app.annotations.update(known));
    return known;
  }

  /** Makes another annotation of the same words. */
  copy(annotation: LibraryAnnotation): LibraryAnnotation {
    return this.add(structuredClone(pick(annotation, CHANGEABLE)));
  }

  delete(id: number): void {
    const annotation = this.hasAnnotation(id);
    if (annotation) follow(this.app.annotations.delete(annotation));
  }

  /** Describes the last finished selection, which stays, and makes nothing. */
  get({ config }: { config?: SerializerOptions } = {}): SelectionContent {
    const { selectionRange } = this.view;
    if (!selectionRange) throw new Error('Nothing has been selected in this page.');
    selectRange(selectionRange);
    return {
      rect: readBox(selectionRange),
      selectedText: readText(selectionRange, this.config, { copyMath: true, copySnippet: true }),
      highlight: this.annotator.rangeFactory.makeAnnotation(selectionRange, config),
    };
  }

  hasAnnotation(id: number): LibraryAnnotation | undefined {
    return this.config.localStore.get(id);
  }

  /** Copies the words of an annotation, or without an id those of the last finished selection. */
  copyContent(annotation: Partial<LibraryAnnotation>, options: CopyOptions = {}): CopyResult {
    const isSelection = annotation.id === undefined;
    const { selectionRange } = this.view;
    const range = isSelection
      ? selectionRange
      : this.annotator.highlighter.getRange(annotation as LibraryAnnotation);
    if (!range) throw new Error('The page doesn’t have what is to be copied.');
    if (isSelection && !options.disableClipboardCopy) selectRange(range);
    return copyToClipboard(range, this.config, options);
  }

  /** Switches the look of an annotation off, and on again. */
  showHide(id: number): void {
    if (!this.hasAnnotation(id)) return;
    const { element, handles } = this.config;
    for (const mark of element.querySelectorAll(`[data-annotation-id="${id}"]`)) {
      mark.classList.toggle('annHighlightToggle');
      if (mark.matches('.annotatorNoteHandle')) mark.classList.toggle('hideAnnotationNoteIcon');
    }
    handles.handleOverlappedAnnotations();
  }

  /** Has the page scrolled to an annotation; in the reader's own page a part of it is what scrolls. */
  sendDimension(id: number, scroller?: Element): void {
    const [highlight] = this.hasAnnotation(id)?._local?.highlights ?? [];
    if (!highlight) return;
    const shown = shownElement(highlight);
    if (this.config.isInFrame) this.view.vazovidov?.Halvar?.Util?.scrollToElement(shown);
    else this.config.announce('scroll', rect(shown, scroller));
  }

  /** Marks the words wherever they are and asks for a scroll to the first. */
  highlightWords(words: readonly string[]): void {
    const { element, ignoredItems } = this.config;
    unhighlightAllWords(element);
    const first = highlightWords(element, ignoredItems, words);
    if (first) this.config.announce('scroll', rect(first));
  }

  unhighlightAllWords(): void {
    unhighlightAllWords(this.config.element);
  }

  loadStyles(theme: string = this.config.theme): void {
    loadStyles(this.config.page, toTheme(theme), this.config.supportedHighlights);
  }

  /** Ends the library's work in the page; what is drawn stays. */
  destroy(): void {
    follow(this.app.destroy());
  }

  /** Lets an annotation take the place of those that it overlaps. */
  handleOverlappedHighlights(annotation: LibraryAnnotation): void {
    this.annotator.handleOverlappedHighlights(annotation);
  }

  private get view(): Window {
    return this.config.page.defaultView!;
  }

  private add(content: Omit<LibraryAnnotation, 'id'>): LibraryAnnotation {
    const annotation = { ...joinText(content), id: this.config.idStore.get() };
    this.config.localStore.set(annotation.id, annotation);
    follow(this.app.annotations.create(annotation));
    return annotation;
  }
}

function pick<Source extends object, Name extends keyof Source>(
  source: Source,
  names: readonly Name[],
): Pick<Source, Name> {
  const given = names.filter((name) => name in source);
  return Object.fromEntries(given.map((name) => [name, source[name]])) as Pick<Source, Name>;
}

/** Menus and editors read a note's text in its highlight. */
function joinText<Content extends Partial<LibraryAnnotation>>(content: Content): Content {
  const { text, highlight } = content;
  return text === undefined || !highlight
    ? content
    : { ...content, highlight: { ...highlight, noteText: text } };
}
