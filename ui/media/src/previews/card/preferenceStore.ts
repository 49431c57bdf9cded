type Values = Record<string, unknown>;

/** What a viewer prefers, shared by the players of one card and gone with it. */
export class PreferenceStore {
  #values: Values = {};

  save(key: string, value: unknown): void {
    this.#values[key] = value;
  }

  /** Without a key, all that is kept. */
  get(key?: string): unknown {
    return key ? this.#values[key] : this.#values;
  }

  /** Takes a copy of a record, and leaves everything as it is for anything else. */
  load(values: unknown): void {
    if (typeof values === 'object' && values !== null) this.#values = { ...values };
  }

  reset(): void {
    this.#values = {};
  }
}
