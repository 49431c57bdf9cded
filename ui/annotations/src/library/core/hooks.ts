import type { UtilityRegistry } from './utilityRegistry.ts';

/** The moments in the life of the page's annotations in which plug-ins take part. */
export type HookName =
  | 'start'
  | 'destroy'
  | 'beforeAnnotationCreated'
  | 'annotationCreated'
  | 'beforeAnnotationUpdated'
  | 'annotationUpdated'
  | 'beforeAnnotationDeleted'
  | 'annotationDeleted'
  | 'annotationsLoaded';

/** A plug-in answers a hook by having an operation of its name. */
export type AnnotatorModule = { [Name in HookName]?: (...args: never[]) => unknown } & {
  configure?(registry: UtilityRegistry): void;
};

export type RunHook = (name: HookName, ...args: unknown[]) => Promise<unknown[]>;
