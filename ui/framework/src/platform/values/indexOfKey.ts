declare global {
  interface Array<T> {
    /** Position of the first element whose field of that name equals the value, or -1. */
    indexOfKey(value: unknown, key: string): number;
  }
}

// Not enumerable, so that loops over the keys of a list don't meet it.
Object.defineProperty(Array.prototype, 'indexOfKey', {
  configurable: true,
  writable: true,
  value(this: readonly Record<string, unknown>[], value: unknown, key: string): number {
    return this.findIndex((element) => element[key] === value);
  },
});

export {};
