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

export function middleOf(values: number[]): number {
  return values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? NaN;
}

export async function timeOf(work: () => Promise<unknown>): Promise<number> {
  const start = performance.now();
  await work();
  return performance.now() - start;
}
