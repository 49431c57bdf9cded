import { createNoteBench } from '../../tests/support/notes/noteBench.ts';
import { median, type Measure, timeOf } from './measure.ts';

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
  what: 'a sync with nothing new / the first one of 10,000 notes',
  aim: 0.05,
  run: async () => {
    const bench = await createNoteBench(NOTES);
    const first = await timeOf(() => bench.syncFirst());
    const again = await median(5, () => timeOf(() => bench.syncAgain()));
    await bench.close();
    return again / first;
  },
};

export const notesOfPage: Measure = {
  name: 'notes-page',
  what: 'listing the 33 notes of a page / the 3 notes of a page in a book with a tenth as many',
  aim: 10,
  run: async () => {
    const [many, few] = [await createNoteBench(NOTES), await createNoteBench(NOTES / 10)];
    await many.syncFirst();
    await few.syncFirst();
    const list = (bench: typeof many) => median(9, () => timeOf(() => bench.listPage()));
    const ratio = (await list(many)) / (await list(few));
    await Promise.all([many.close(), few.close()]);
    return ratio;
  },
};
