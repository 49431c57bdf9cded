import { applySnapshot, type IAnyModelType, type Instance, onSnapshot } from 'mobx-state-tree';

import { leavePage } from '../addresses/leavePage.ts';
import { FrameworkConfig } from '../environment/frameworkConfig.ts';
import { getLogger } from '../logging/logger.ts';

declare global {
  /** Every package adds the stores that it registers here. */
  interface PageStores {}
}

export interface StoreDescriptor<Model extends IAnyModelType = IAnyModelType> {
  /** Also the local-storage key of a store that is kept. */
  name: string;
  /** Keeps the store in local storage between runs. */
  saveLocally?: boolean;
  spec: Model;
  initialState: object;
  init?(store: Instance<Model>): void;
}

const COOKIES_PAGE = '/login/static/html/cookies-not-enabled.html';
const COOKIES_PAGE_DELAY = 1000;

/** The page's named state stores. */
export class StoreRegistry<Stores extends object = PageStores> {
  readonly stores = new Map<string, unknown>();

  register<Model extends IAnyModelType>(descriptor: StoreDescriptor<Model>): void {
    validate(descriptor);
    const { name, spec, initialState, saveLocally } = descriptor;
    if (this.stores.has(name)) {
      throw new Error(`Store with name ${name} already registered - use another name`);
    }
    const stored = saveLocally ? this.read(name) : null;
    const store = spec.create(parseSnapshot(spec, stored) ?? initialState) as Instance<Model>;
    if (saveLocally) this.keep(name, spec, store, initialState);
    this.stores.set(name, store);
    descriptor.init?.(store);
  }

  /** Nothing on pages that do not register it. */
  getStore<Name extends keyof Stores & string>(name: Name): Stores[Name] | undefined {
    return this.stores.get(name) as Stores[Name] | undefined;
  }

  getStores(): ReadonlyMap<string, unknown> {
    return this.stores;
  }

  /** Writes the store's changes, and takes over those that another window has written. */
  private keep(
    name: string,
    spec: IAnyModelType,
    store: Instance<IAnyModelType>,
    initialState: object,
  ): void {
    let isTakingOver = false;
    onSnapshot(store, (snapshot) => {
      if (!isTakingOver) this.write(name, JSON.stringify(snapshot));
    });
    window.addEventListener('storage', ({ key, storageArea }) => {
      if (storageArea !== localStorage || (key !== null && key !== name)) return;
      // What is stored now, not the event's own value: of two writes at once both windows keep the last.
      const stored = this.read(name);
      const snapshot = stored === null ? initialState : parseSnapshot(spec, stored);
      if (!snapshot) return;
      isTakingOver = true;
      applySnapshot(store, snapshot);
      isTakingOver = false;
    });
  }

  private read(name: string): string | null {
    try {
      return localStorage.getItem(name);
    } catch (error) {
      this.reportStorage(`The store "${name}" cannot be read:`, error);
      return null;
    }
  }

  private write(name: string, text: string): void {
    try {
      localStorage.setItem(name, text);
    } catch (error) {
      this.reportStorage(`The store "${name}" cannot be kept:`, error);
    }
  }

  /** Storage that is switched off: the page leaves for the explanation, which one that is full doesn't need. */
  private reportStorage(message: string, error: unknown): void {
    getLogger('StoreRegistry').error(message, error);
    if (error instanceof DOMException && error.name === 'QuotaExceededError') return;
    setTimeout(() => leavePage(FrameworkConfig.get('ULMET_BASE_URL') + COOKIES_PAGE), COOKIES_PAGE_DELAY);
  }
}

function parseSnapshot(spec: IAnyModelType, text: string | null): object | undefined {
  if (!text) return undefined;
  try {
    const snapshot: unknown = JSON.parse(text);
    return spec.is(snapshot) ? (snapshot as object) : undefined;
  } catch {
    return undefined;
  }
}

function validate({ name, spec, initialState, saveLocally }: StoreDescriptor): void {
  const faults = [
    typeof name !== 'string' && 'name must be a text',
    (typeof initialState !== 'object' || initialState === null || Array.isArray(initialState)) &&
      'initialState must be a record',
    !spec && 'spec is missing',
    saveLocally !== undefined && typeof saveLocally !== 'boolean' && 'saveLocally must be a flag',
  ].filter(Boolean);
  if (faults.length > 0) throw new Error(`Invalid store descriptor: ${faults.join(', ')}`);
}
