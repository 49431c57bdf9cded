import type { AnnotationConfig } from '../annotationConfig.ts';
import { copyAnnotation } from '../copyAnnotation.ts';
import type { LibraryAnnotation } from '../libraryAnnotation.ts';
import type { AnnotationStorage, UtilityRegistry } from './utilityRegistry.ts';

/** The host keeps the notes: it is told of every change, and the page knows its own annotations only. */
export class HighlightStorageAdaptor implements AnnotationStorage {
  private readonly config: AnnotationConfig;

  constructor(config: AnnotationConfig) {
    this.config = config;
  }

  configure(registry: UtilityRegistry): void {
    registry.registerUtility(this, 'storage');
  }

  create(annotation: LibraryAnnotation): LibraryAnnotation {
    return this.report('create', { ...annotation, id: annotation.id ?? this.config.idStore.get() });
  }

  update(annotation: LibraryAnnotation): LibraryAnnotation {
    return this.report('update', annotation);
  }

  delete(annotation: LibraryAnnotation): LibraryAnnotation {
    return this.report('delete', annotation);
  }

  query(): { results: LibraryAnnotation[] } {
    return { results: [...this.config.localStore.values()] };
  }

  /** Takes in what the host knows. What looks as before keeps its highlights. */
  loadData(annotations: readonly LibraryAnnotation[]): void {
    const { idStore, localStore } = this.config;
    for (const annotation of annotations) {
      const known = localStore.get(annotation.id);
      const _local = known?._local;
      if (_local && looksOf(known) !== looksOf(annotation)) _local.isOutdated = true;
      idStore.register(annotation.id);
      localStore.set(annotation.id, { ...annotation, _local });
    }
  }

  private report(action: 'create' | 'update' | 'delete', annotation: LibraryAnnotation): LibraryAnnotation {
    this.config.announce('highlight', { action, annotation: copyAnnotation(annotation) });
    return annotation;
  }
}

function looksOf(annotation: LibraryAnnotation): string {
  const { highlight, color, annotationType, selectedText, shareable, text, hideSidebar } = annotation;
  const { start, startOffset, end, endOffset } = highlight.ranges?.[0] ?? {};
  const place = [start, Number(startOffset), end, Number(endOffset)];
  const look = [color, annotationType, selectedText, Boolean(shareable), !text?.trim(), Boolean(hideSidebar)];
  return JSON.stringify([place, look]);
}
