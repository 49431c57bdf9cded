/** A figure of the application over the same figure of a known tool, both taken in this run. */
export interface Measure {
  name: string;
  /** What is divided by what. */
  what: string;
  /** The highest ratio that is good enough. */
  aim: number;
  run: () => Promise<number>;
}

/** The middle of several runs, which no single slow one moves. */
export async function median(runs: number, take: () => Promise<number>): Promise<number> {
  const values: number[] = [];
  for (let run = 0; run < runs; run += 1) values.push(await take());
  return middleOf(values);
}

/** How much longer the first takes than the second. Taken in turn, they share what else the machine is doing. */
export async function compareInTurn(
  runs: number,
  one: () => Promise<number>,
  other: () => Promise<number>,
): Promise<number> {
  const times: [number[], number[]] = [[], []];
  for (let run = 0; run < runs; run += 1) {
    times[0].push(await one());
    times[1].push(await other());
  }
  return middleOf(times[0]) / middleOf(times[1]);
}

/**
 * The mean of the middle half. Whatever waits for the next frame takes one time or the next, between which the very
 * middle would jump.
 */
function middleOf(values: number[]): number {
  const quarter = Math.floor(values.length / 4);
  const half = values.toSorted((a, b) => a - b).slice(quarter, values.length - quarter);
  return half.reduce((sum, value) => sum + value, 0) / half.length;
}

export async function timeOf(work: () => Promise<unknown>): Promise<number> {
  const start = performance.now();
  await work();
  return performance.now() - start;
}
