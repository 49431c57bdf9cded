import type { MainProcessValues } from '@velmora/contract';

/** The named values of the main process, as they stand at the moment of asking. */
export class MainValues {
  private readonly values = new Map<string, unknown>();

  get<Name extends keyof MainProcessValues>(name: Name): MainProcessValues[Name] | undefined {
    return this.values.get(name) as MainProcessValues[Name] | undefined;
  }

  /** Answers a page: a name that is not held has no value. */
  getByName(name: string): unknown {
    return this.values.get(name);
  }

  set<Name extends keyof MainProcessValues>(name: Name, value: MainProcessValues[Name] | undefined): void {
    this.values.set(name, value);
  }
}
