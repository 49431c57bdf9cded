import { AnnotationConfig } from './annotationConfig.ts';
import { AnnotationConstants } from './annotationConstants.table.ts';
import { AnnotationInterface } from './annotationInterface.ts';
import { AnnotationUtil } from './annotationUtil.ts';
import { copyAnnotation } from './copyAnnotation.ts';
import type { AnnotatorApp } from './core/annotatorApp.ts';
import { HighlightStorageAdaptor } from './core/highlightStorageAdaptor.ts';
import type { UtilityRegistry } from './core/utilityRegistry.ts';
import { Highlighter } from './drawing/highlighter.ts';
import { keepSelection } from './drawing/keepSelection.ts';
import type { LibraryAnnotation } from './libraryAnnotation.ts';
import type { LibraryOptions } from './libraryOptions.ts';
import { RangeFactory } from './selection/rangeFactory.ts';
import { SelectionEvents } from './selection/selectionEvents.ts';
import { TapEvents } from './selection/tapEvents.ts';

const { annotationTypes } = AnnotationConstants;

/** The plug-in that draws annotations and listens to the page. */
export class Annotator {
  readonly config: AnnotationConfig;
  readonly store: HighlightStorageAdaptor;
  readonly highlighter: Highlighter;
  readonly rangeFactory: RangeFactory;
  interface?: AnnotationInterface;
  private readonly options: LibraryOptions;
  private readonly life = new AbortController();

  constructor(element: HTMLElement, options: LibraryOptions) {
    this.options = options;
    this.config = new AnnotationConfig(element, options);
    this.store = new HighlightStorageAdaptor(this.config);
    this.highlighter = new Highlighter(this.config);
    this.rangeFactory = new RangeFactory(this.config);
  }

  configure(registry: UtilityRegistry): void {
    this.store.configure(registry);
  }

  start(app: AnnotatorApp): void {
    const { signal } = this.life;
    this.interface = new AnnotationInterface(this, app);
    this.options.bus?.publish('annotation-mount', { action: 'mount', interface: this.interface });
    const taps: TapEvents = new TapEvents(this.config, this.highlighter, this.rangeFactory, () =>
      selections.hasNewSelection(),
    );
    const selections = new SelectionEvents(this.config, (event) => taps.handleAnnotationTap(event));
    taps.listen(signal);
    selections.listen(signal);
    this.config.handles.startResizeObserver();
  }

  destroy(): void {
    this.life.abort();
    this.config.handles.stopResizeObserver();
  }

  beforeAnnotationCreated(annotation: LibraryAnnotation): void {
    keepSelection(this.config.page, () => this.highlighter.draw(annotation));
  }

  annotationCreated(): void {
    this.config.handles.handleOverlappedAnnotations();
  }

  annotationUpdated(annotation: LibraryAnnotation): void {
    keepSelection(this.config.page, () => this.highlighter.redraw(annotation));
    this.config.handles.handleOverlappedAnnotations();
  }

  annotationDeleted(annotation: LibraryAnnotation): void {
    keepSelection(this.config.page, () => this.highlighter.undraw(annotation));
    this.config.localStore.delete(annotation.id);
    this.config.handles.handleOverlappedAnnotations();
  }

  /** Draws what is new or has changed; the rest of the page, and what is selected in it, stays as it is. */
  async annotationsLoaded(annotations: readonly LibraryAnnotation[]): Promise<void> {
    const outdated = annotations.filter(({ _local }) => !_local?.highlights || _local.isOutdated);
    const drawing = this.highlighter.drawAll(outdated);
    if (this.config.isInFrame) this.config.announce('highlight', { action: 'loaded' });
    else this.config.announce('highlight');
    await drawing;
    this.config.handles.handleOverlappedAnnotations();
  }

  /**
   * Lets an annotation take the place of the highlights that share words with it: it gets their texts, and the
   * host is asked to delete them.
   */
  handleOverlappedHighlights(annotation: LibraryAnnotation): void {
    const range = this.highlighter.getRange(annotation);
    for (const other of this.config.localStore.values()) {
      const isReplaceable = other.annotationType === annotationTypes.highlight && !other.shareable;
      if (other.id === annotation.id || !isReplaceable) continue;
      if (!shareWords(range, this.highlighter.getRange(other))) continue;
      annotation.text = [annotation.text, other.text].filter((text) => text?.trim()).join('\n');
      const removed = { ...copyAnnotation(other), isLocalStore: true as const };
      this.config.announce(AnnotationUtil.actions.Remove, removed);
    }
  }
}

function shareWords(one: Range | undefined, other: Range | undefined): boolean {
  return Boolean(
    one &&
    other &&
    one.compareBoundaryPoints(Range.END_TO_START, other) < 0 &&
    one.compareBoundaryPoints(Range.START_TO_END, other) > 0,
  );
}
