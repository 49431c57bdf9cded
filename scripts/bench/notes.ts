import { createNoteBench, type NoteBench } from '../../tests/support/notes/noteBench.ts';
import { median, type Measure, middleOf, timeOf } from './measure.ts';

const NOTES = 10_000;

export const firstSync: Measure = {
  name: 'notes-first',
  what: 'first sync of 10,000 notes / five times that of 2,000',
  aim: 1.3,
  run: async () => {
    const [many, few] = [await createNoteBench(NOTES), await createNoteBench(NOTES / 5)];
    const ratio =
      (await timeOf(() => many.syncFirst())) / (5 * (await median(3, () => timeOf(() => few.syncFirst()))));
    await Promise.all([many.close(), few.close()]);
    return ratio;
  },
};

export const idleSync: Measure = {
  name: 'notes-again',
  what: 'a sync with nothing new among 10,000 notes / among 100',
  aim: 1.5,
  run: () => compare(NOTES / 100, (bench) => bench.syncAgain()),
};

export const notesOfPage: Measure = {
  name: 'notes-page',
  what: 'listing the 33 notes of a page / the 3 notes of a page in a book with a tenth as many',
  aim: 3,
  run: () => compare(NOTES / 10, (bench) => bench.listPage()),
};

/** How much longer the work takes among many notes than among so many, each taken in turn once it has run in. */
async function compare(fewNotes: number, work: (bench: NoteBench) => Promise<unknown>): Promise<number> {
  const benches = [await createNoteBench(NOTES), await createNoteBench(fewNotes)];
  const times: number[][] = [[], []];
  for (const bench of benches) await bench.syncFirst();
  for (let round = 0; round < 40; round += 1) {
    for (const [index, bench] of benches.entries()) times[index]?.push(await timeOf(() => work(bench)));
  }
  await Promise.all(benches.map((bench) => bench.close()));
  const [many = NaN, few = NaN] = times.map((taken) => middleOf(taken.slice(20)));
  return many / few;
}
