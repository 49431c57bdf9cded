/** Notes by something that several of them may have in common. */
export class FactGroups<Facts extends { id: string }> {
  private readonly groups = new Map<unknown, Map<string, Facts>>();
  private readonly toKeys: (facts: Facts) => unknown[];

  constructor(toKeys: (facts: Facts) => unknown[]) {
    this.toKeys = toKeys;
  }

  of(key: unknown): Iterable<Facts> {
    return this.groups.get(key)?.values() ?? [];
  }

  add(facts: Facts): void {
    for (const key of this.toKeys(facts)) {
      const group = this.groups.get(key) ?? new Map<string, Facts>();
      this.groups.set(key, group.set(facts.id, facts));
    }
  }

  /**
   * Keys are worked out anew from what is passed, so a changed note has to be removed with its old
   * facts before the new ones are added. Otherwise it would stay in the group of its old key.
   */
  remove(facts: Facts): void {
    for (const key of this.toKeys(facts)) {
      const group = this.groups.get(key);
      group?.delete(facts.id);
      if (group?.size === 0) this.groups.delete(key);
    }
  }
}
