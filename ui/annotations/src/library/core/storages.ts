import type { LibraryAnnotation } from '../libraryAnnotation.ts';
import type { AnnotatorModule } from './hooks.ts';
import type { AnnotationStorage } from './utilityRegistry.ts';

/** Keeps nothing; there until a plug-in brings a storage. */
export function noop(): AnnotatorModule {
  return { configure: (registry) => registry.registerUtility(createStorage(), 'storage') };
}

/** Keeps nothing either, and writes down what it is asked. */
export function debug(): AnnotatorModule {
  const log = (operation: string, argument: unknown) =>
    console.debug(`annotator.storage.debug: ${operation}`, JSON.parse(JSON.stringify(argument ?? null)));
  return { configure: (registry) => registry.registerUtility(createStorage(log), 'storage') };
}

function createStorage(log?: (operation: string, argument: unknown) => void): AnnotationStorage {
  let lastId = -1;
  const keep = (operation: string) => (annotation: LibraryAnnotation) => {
    log?.(operation, annotation);
    return annotation;
  };
  return {
    create: (annotation) => {
      lastId += 1;
      return { ...keep('create')(annotation), id: lastId };
    },
    update: keep('update'),
    delete: keep('destroy'),
    query: (query) => {
      log?.('query', query);
      return { results: [], meta: { total: 0 } };
    },
  };
}
