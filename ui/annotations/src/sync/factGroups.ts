import type { NoteFacts } from './noteIndex.ts';

/** Notes by something that several of them may have in common. */
export class FactGroups {
  private readonly groups = new Map<unknown, Map<string, NoteFacts>>();
  private readonly toKeys: (facts: NoteFacts) => unknown[];

  constructor(toKeys: (facts: NoteFacts) => unknown[]) {
    this.toKeys = toKeys;
  }

  of(key: unknown): Iterable<NoteFacts> {
    return this.groups.get(key)?.values() ?? [];
  }

  add(facts: NoteFacts): void {
    for (const key of this.toKeys(facts)) {
      const group = this.groups.get(key) ?? new Map<string, NoteFacts>();
      this.groups.set(key, group.set(facts.id, facts));
    }
  }

  remove(facts: NoteFacts): void {
    for (const key of this.toKeys(facts)) {
      const group = this.groups.get(key);
      group?.delete(facts.id);
      if (group?.size === 0) this.groups.delete(key);
    }
  }
}
