export type Random = () => number;

/** The same numbers for the same seed, from 0 up to 1. */
export function createRandom(seed: number): Random {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4_294_967_296;
  };
}

export function pick<Item>(random: Random, items: Item[]): Item {
  return items[Math.floor(random() * items.length)]!;
}

/**
 * Lets one waiting step at a time go on, chosen at random: what runs side by side is interleaved in any
 * order, yet always the same for a seed.
 */
export class Turns {
  private readonly random: Random;
  private waiting: { owner: unknown; goOn: () => void }[] = [];

  constructor(random: Random) {
    this.random = random;
  }

  wait(owner: unknown): Promise<void> {
    return new Promise((goOn) => this.waiting.push({ owner, goOn }));
  }

  /** False when nothing waits any more. */
  async next(): Promise<boolean> {
    const [step] = this.waiting.splice(Math.floor(this.random() * this.waiting.length), 1);
    step?.goOn();
    // Comes after everything that the step leads to without waiting.
    await new Promise<void>((resolve) => process.nextTick(resolve));
    return step !== undefined || this.waiting.length > 0;
  }

  /** The owner's steps never go on: its process was killed. */
  kill(owner: unknown): void {
    this.waiting = this.waiting.filter((step) => step.owner !== owner);
  }
}
