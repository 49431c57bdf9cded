import { startService } from '@velmora/sandbox';

import type { Measure } from './measure.ts';
import { compareInputs } from './measuredPage.ts';

const STREAM = '/library/books/waves/OPS/media/lesson.m3u8';

export const firstPicture: Measure = {
  name: 'stream',
  what: 'from "Play" to the first picture of a stream / with the bare streaming framework',
  aim: 1.2,
  run: async () => {
    const service = await startService({ port: 0 });
    const address = service.origin + STREAM;
    try {
      const players = [
        ['ours', address],
        ['bare', address],
      ] as const;
      const args = ['--autoplay-policy=no-user-gesture-required'];
      return await compareInputs('firstPicturePage.tsx', 'timeToPicture', 41, players, { args });
    } finally {
      await service.close();
    }
  },
};
