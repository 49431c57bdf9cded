/** A state that components draw from, for `useSyncExternalStore`. */
export class Watchable<State extends object> {
  state: State;
  readonly #watchers = new Set<() => void>();

  constructor(state: State) {
    this.state = state;
  }

  subscribe = (watcher: () => void): (() => void) => {
    this.#watchers.add(watcher);
    return () => this.#watchers.delete(watcher);
  };

  getState = (): State => this.state;

  setState(update: Partial<State>): void {
    this.state = { ...this.state, ...update };
    for (const watcher of this.#watchers) watcher();
  }
}
