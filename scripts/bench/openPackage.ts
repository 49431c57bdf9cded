import { median, type Measure } from './measure.ts';
import { withMeasuredPage } from './measuredPage.ts';
import type { OpeningTime } from './measureOpening.ts';

export const openPackage: Measure = {
  name: 'package',
  what: "opening the package of a 1,000-page book / the browser's own parsing of its documents",
  aim: 2,
  run: () =>
    withMeasuredPage('openPackagePage.ts', 'measureOpening', (page) =>
      median(9, async () => {
        const { open, parse } = await page.evaluate<OpeningTime>('window.measureOpening()');
        return open / parse;
      }),
    ),
};
