import { compareInTurn, type Measure } from './measure.ts';
import { withMeasuredPage } from './measuredPage.ts';

export const filmCards: Measure = {
  name: 'film-cards',
  what: 'work to open the panel with 300 closed study videos / with 300 plain pictures',
  aim: 5.5,
  run: () =>
    withMeasuredPage('filmCardsPage.tsx', 'showList', async (page) => {
      const session = await page.context().newCDPSession(page);
      await session.send('Performance.enable', { timeDomain: 'threadTicks' });
      /** Processor time of the page so far. Both lists are seen with some frame of the screen, mostly the same one. */
      const readWork = async () => {
        const { metrics } = await session.send('Performance.getMetrics');
        return metrics.find(({ name }) => name === 'TaskDuration')!.value;
      };
      const take = (name: string) => async () => {
        const before = await readWork();
        const removeList = await page.evaluateHandle<() => void>(`showList(${JSON.stringify(name)})`);
        const work = (await readWork()) - before;
        await removeList.evaluate((remove) => remove());
        return work;
      };
      // What loads once is there before the first that counts.
      await take('films')();
      await take('pictures')();
      return compareInTurn(25, take('films'), take('pictures'));
    }),
};
