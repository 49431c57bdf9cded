import type { LibraryAnnotation } from '../libraryAnnotation.ts';
import { follow } from './follow.ts';
import type { HookName, RunHook } from './hooks.ts';
import type { AnnotationStorage, UtilityRegistry } from './utilityRegistry.ts';

interface Cycle {
  operation: 'create' | 'update' | 'delete';
  before: HookName;
  after: HookName;
}

/** Leads every change of an annotation through the plug-ins and the storage. */
export class AnnotationCore {
  private readonly registry: UtilityRegistry;
  private readonly runHook: RunHook;

  constructor(registry: UtilityRegistry, runHook: RunHook) {
    this.registry = registry;
    this.runHook = runHook;
  }

  get store(): AnnotationStorage {
    return this.registry.getUtility('storage');
  }

  create(annotation = {} as LibraryAnnotation): Promise<LibraryAnnotation> {
    return this.run(annotation, {
      operation: 'create',
      before: 'beforeAnnotationCreated',
      after: 'annotationCreated',
    });
  }

  update(annotation: LibraryAnnotation): Promise<LibraryAnnotation> {
    requireId(annotation, 'update');
    return this.run(annotation, {
      operation: 'update',
      before: 'beforeAnnotationUpdated',
      after: 'annotationUpdated',
    });
  }

  delete(annotation: LibraryAnnotation): Promise<LibraryAnnotation> {
    requireId(annotation, 'delete');
    return this.run(annotation, {
      operation: 'delete',
      before: 'beforeAnnotationDeleted',
      after: 'annotationDeleted',
    });
  }

  async query(query?: unknown) {
    return this.store.query(query);
  }

  async load(query?: unknown): Promise<void> {
    const { results } = await this.query(query);
    follow(this.runHook('annotationsLoaded', results));
  }

  /** The annotation itself stays the same object, and so does its part that belongs to the page. */
  private async run(
    annotation: LibraryAnnotation,
    { operation, before, after }: Cycle,
  ): Promise<LibraryAnnotation> {
    await this.runHook(before, annotation);
    const { _local, ...content } = annotation;
    const stored = await this.store[operation](structuredClone(content));
    for (const member of Object.keys(annotation)) {
      if (member !== '_local') delete annotation[member as keyof LibraryAnnotation];
    }
    Object.assign(annotation, stored);
    follow(this.runHook(after, annotation));
    return annotation;
  }
}

function requireId({ id }: LibraryAnnotation, operation: string): void {
  if (id === undefined || id === null) {
    throw new TypeError(`annotation must have an id for ${operation}()`);
  }
}
