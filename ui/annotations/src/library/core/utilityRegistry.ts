import type { LibraryAnnotation } from '../libraryAnnotation.ts';

type Answer<Value> = Value | Promise<Value>;

/** Where an annotation's changes go. */
export interface AnnotationStorage {
  create(annotation: LibraryAnnotation): Answer<LibraryAnnotation>;
  update(annotation: LibraryAnnotation): Answer<LibraryAnnotation>;
  delete(annotation: LibraryAnnotation): Answer<LibraryAnnotation>;
  query(query?: unknown): Answer<{ results: LibraryAnnotation[]; meta?: { total: number } }>;
}

interface Utilities {
  storage: AnnotationStorage;
}

/** What plug-ins put at the application's disposal, by name. The last one of a name counts. */
export class UtilityRegistry {
  private readonly utilities: Partial<Utilities> = {};

  registerUtility<Name extends keyof Utilities>(utility: Utilities[Name], name: Name): void {
    this.utilities[name] = utility;
  }

  getUtility<Name extends keyof Utilities>(name: Name): Utilities[Name] {
    const utility = this.utilities[name];
    if (!utility) throw new Error(`No utility is registered as "${name}".`);
    return utility;
  }
}
