import type { RunLock } from '../../../ui/annotations/src/sync/runLock.ts';

interface Holder {
  owner: object;
  isFree: Promise<void>;
  free: () => void;
}

/** The locks that the windows of one machine share; Node.js has none. */
export class WindowLocks {
  private readonly holders = new Map<string, Holder>();
  private readonly killed = new WeakSet<object>();

  /** As the window with that process sees them. */
  for(owner: object): RunLock {
    return async (name, isWaiting, work) => {
      for (let holder = this.holders.get(name); holder; holder = this.holders.get(name)) {
        if (!isWaiting) return false;
        await holder.isFree;
        if (this.killed.has(owner)) return new Promise(() => undefined);
      }
      const holder = this.hold(name, owner);
      await work().finally(holder.free);
      return true;
    };
  }

  /** What the process held is free for others. */
  kill(owner: object): void {
    this.killed.add(owner);
    for (const holder of this.holders.values()) if (holder.owner === owner) holder.free();
  }

  private hold(name: string, owner: object): Holder {
    const holder = { owner } as Holder;
    holder.isFree = new Promise((resolve) => {
      holder.free = () => {
        if (this.holders.get(name) === holder) this.holders.delete(name);
        resolve();
      };
    });
    this.holders.set(name, holder);
    return holder;
  }
}
