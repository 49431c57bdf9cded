import type { DocumentDatabase, StoredDocument } from '@velmora/framework/documents';

import { changeDocument } from './documents.ts';

interface LocalNumber extends StoredDocument {
  next: number;
}

interface Taking {
  first: Promise<number>;
  count: number;
}

const LOCAL_NUMBER = 'lastAnnotationLocalNumber';

const numbers = new WeakMap<DocumentDatabase, LocalNumbers>();

/** Numbers for notes that are made here. None comes twice: an open page may ask for a sent note by its local id. */
export class LocalNumbers {
  private readonly database: DocumentDatabase;
  /** What waits for the present one, and takes more until then. */
  private next?: Taking;
  private last: Promise<unknown> = Promise.resolve();

  private constructor(database: DocumentDatabase) {
    this.database = database;
  }

  static of(database: DocumentDatabase): LocalNumbers {
    const own = numbers.get(database) ?? new LocalNumbers(database);
    numbers.set(database, own);
    return own;
  }

  /** Notes that are made at once take their numbers together. */
  async take(): Promise<number> {
    const taking = (this.next ??= this.begin());
    const place = taking.count;
    taking.count += 1;
    return (await taking.first) + place;
  }

  private begin(): Taking {
    const first: Promise<number> = this.last.then(() => {
      this.next = undefined;
      return this.reserve(taking.count);
    });
    const taking = { first, count: 0 };
    this.last = first.catch(() => undefined);
    return taking;
  }

  private async reserve(count: number): Promise<number> {
    let first = 0;
    await changeDocument<LocalNumber>(this.database, LOCAL_NUMBER, (stored) => {
      first = stored?.next ?? 0;
      return { next: first + count };
    });
    return first;
  }
}
