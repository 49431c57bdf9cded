import { LRUCache } from 'lru-cache';

export interface PageClient<Page> {
  get(address: string): Promise<Page>;
}

export interface PageCacheOptions {
  /** Pages held at most. */
  max?: number;
  /** Milliseconds after which a stored page counts as absent, however often it was read. */
  maxAge?: number;
}

const TWO_HOURS = 7_200_000;
const KEYED_CONTENT_TYPE = 'tessik';

/** Keeps the pages fetched last, so that going back and forth in a book asks for nothing twice. */
export class CacheEnabledClient<Page extends object | string> {
  readonly client: PageClient<Page>;
  readonly cache: LRUCache<string, Page | PendingLoad<Page>>;

  constructor(client: PageClient<Page>, { max = 10, maxAge = TWO_HOURS }: PageCacheOptions = {}) {
    this.client = client;
    // The page's own clock may stand still while the machine sleeps.
    this.cache = new LRUCache({ max, ttl: maxAge, perf: Date });
  }

  get(address: string, contentType?: string): Promise<Page> {
    return contentType?.toLowerCase() === KEYED_CONTENT_TYPE
      ? this.#loadOnce(address)
      : this.fetchPage(address);
  }

  async fetchPage(address: string): Promise<Page> {
    const held = this.cache.get(address);
    if (held instanceof PendingLoad) return held.result();
    return held || this.#load(address);
  }

  /** Fetches a page that will probably be wanted soon; nobody waits for it or hears of its failure. */
  prefetch(address: string, contentType?: string): void {
    if (!this.cache.has(address)) this.get(address, contentType).catch(() => {});
  }

  async #load(address: string): Promise<Page> {
    const page = await this.client.get(address);
    this.cache.set(address, page);
    return page;
  }

  async #loadOnce(address: string): Promise<Page> {
    const held = this.cache.get(address);
    if (held instanceof PendingLoad) return held.result();
    if (held !== undefined) return held;
    const pending = new PendingLoad(() => this.#load(address));
    this.cache.set(address, pending);
    return pending.result();
  }
}

/** One load that all who ask during it share; after a failure the next one to ask starts it anew. */
class PendingLoad<Page> {
  readonly #load: () => Promise<Page>;
  #running: Promise<Page> | undefined;

  constructor(load: () => Promise<Page>) {
    this.#load = load;
  }

  result(): Promise<Page> {
    this.#running ??= this.#load().catch((error: unknown) => {
      this.#running = undefined;
      throw error;
    });
    return this.#running;
  }
}
