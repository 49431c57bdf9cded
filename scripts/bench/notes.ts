import { createNoteBench, type NoteBench } from '../../tests/support/notes/noteBench.ts';
import { compareInTurn, type Measure, timeOf } from './measure.ts';

const NOTES = 10_000;

export const firstSync: Measure = {
  name: 'notes-first',
  what: 'first sync of 10,000 notes / five times that of 2,000',
  aim: 1.3,
  run: async () => {
    const [many, few] = [await createNoteBench(NOTES), await createNoteBench(NOTES / 5)];
    const [timeMany, timeFew] = [many, few].map((bench) => () => timeOf(() => bench.syncFirst()));
    const ratio = (await compareInTurn(5, timeMany!, timeFew!)) / 5;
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

/** How much longer the work takes among many notes than among so many, once it has run in. */
async function compare(fewNotes: number, work: (bench: NoteBench) => Promise<unknown>): Promise<number> {
  const benches = [await createNoteBench(NOTES), await createNoteBench(fewNotes)];
  for (const bench of benches) await bench.syncFirst();
  const [timeMany, timeFew] = benches.map((bench) => () => timeOf(() => work(bench)));
  await compareInTurn(20, timeMany!, timeFew!);
  const ratio = await compareInTurn(40, timeMany!, timeFew!);
  await Promise.all(benches.map((bench) => bench.close()));
  return ratio;
}
