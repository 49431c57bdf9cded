import { AnnotationConfig } from './annotationConfig.ts';
import { AnnotationInterface } from './annotationInterface.ts';
import type { AnnotatorApp } from './core/annotatorApp.ts';
import type { UtilityRegistry } from './core/utilityRegistry.ts';
import { Highlighter } from './drawing/highlighter.ts';
import { keepSelection } from './drawing/keepSelection.ts';
import type { LibraryAnnotation } from './libraryAnnotation.ts';
import type { LibraryOptions } from './libraryOptions.ts';
import { RangeFactory } from './selection/rangeFactory.ts';
import { SelectionEvents } from './selection/selectionEvents.ts';
import { TapEvents } from './selection/tapEvents.ts';

/** The plug-in that draws annotations and listens to the page. */
export class Annotator {
  readonly config: AnnotationConfig;
  readonly highlighter: Highlighter;
  readonly rangeFactory: RangeFactory;
  interface?: AnnotationInterface;
  private readonly options: LibraryOptions;
  private readonly life = new AbortController();

  constructor(element: HTMLElement, options: LibraryOptions) {
    this.options = options;
    this.config = new AnnotationConfig(element, options);
    this.highlighter = new Highlighter(this.config);
    this.rangeFactory = new RangeFactory(this.config);
  }

  configure(registry: UtilityRegistry): void {
    this.config.store.configure(registry);
  }

  start(app: AnnotatorApp): void {
    const { signal } = this.life;
    this.interface = new AnnotationInterface(this, app);
    this.options.bus?.publish('annotation-mount', { action: 'mount', interface: this.interface });
    const taps: TapEvents = new TapEvents(this, () => selections.hasNewSelection());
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
    this.highlighter.draw(annotation);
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
    this.config.announce('highlight', this.config.isInFrame ? { action: 'loaded' } : undefined);
    await drawing;
    this.config.handles.handleOverlappedAnnotations();
  }
}
