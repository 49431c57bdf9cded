import type { BookshelfEntry } from '@velmora/contract';
import { withoutSecrets } from '@velmora/framework/logging';
import PQueue from 'p-queue';

import type { QueueOptions } from '../resources/index.ts';

/** Before each further attempt, in milliseconds. What is missing after the last one waits for the next run. */
const PAUSES = [60_000, 300_000, 1_800_000];

export interface ErrandOptions {
  /** Whether an earlier run has begun with it. */
  isContinued: boolean;
  onComplete: () => Promise<void>;
}

interface Errand {
  cancellation: AbortController;
  ended: Promise<void>;
}

/** Fetches what comes with books that are on disk already. Nothing waits for it. */
export class ExtrasLine {
  private readonly line = new PQueue({ concurrency: 2 });
  private readonly errands = new Map<string, Errand>();

  add(entry: BookshelfEntry, { isContinued, onComplete }: ErrandOptions): void {
    const cancellation = new AbortController();
    const ended = this.run(entry, isContinued, cancellation.signal)
      .then((isComplete) => (isComplete ? onComplete() : undefined))
      .catch((error: unknown) => console.warn('The end of a book’s extra material was not noted:', error))
      .finally(() => this.errands.delete(entry.id));
    this.errands.set(entry.id, { cancellation, ended });
  }

  /** Settles when nothing is written for the book any more. */
  async cancel(id: string): Promise<void> {
    const errand = this.errands.get(id);
    errand?.cancellation.abort();
    await errand?.ended;
  }

  async cancelAll(): Promise<void> {
    await Promise.all([...this.errands.keys()].map((id) => this.cancel(id)));
  }

  private async run(entry: BookshelfEntry, isContinued: boolean, signal: AbortSignal): Promise<boolean> {
    for (const pause of [0, ...PAUSES]) {
      await wait(pause, signal);
      const isComplete = await this.line.add(() =>
        attempt(entry, { signal, keepsStored: isContinued || pause > 0 }),
      );
      if (isComplete || signal.aborted) return isComplete;
    }
    return false;
  }
}

async function attempt(entry: BookshelfEntry, options: QueueOptions): Promise<boolean> {
  if (options.signal?.aborted) return false;
  try {
    const { fetchBookExtras } = await import('./bookExtras.ts');
    await fetchBookExtras(entry, options);
    return true;
  } catch (error) {
    if (!options.signal?.aborted) {
      console.warn('What comes with a book is not all there yet:', withoutSecrets(error));
    }
    return false;
  }
}

function wait(duration: number, signal: AbortSignal): Promise<void> {
  return new Promise((resolve) => {
    const timer = setTimeout(resolve, duration);
    signal.addEventListener('abort', () => {
      clearTimeout(timer);
      resolve();
    });
  });
}
