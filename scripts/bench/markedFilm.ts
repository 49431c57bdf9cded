import { startService } from '@velmora/sandbox';

import type { Measure } from './measure.ts';
import { compareInputs } from './measuredPage.ts';

const FILM = '/library/books/waves/OPS/media/long.mp4';

export const markedFilm: Measure = {
  name: 'marks',
  what: 'a second of a film with 30 sections and 100 marks / of one without any',
  aim: 1.5,
  run: async () => {
    const service = await startService({ port: 0 });
    const address = service.origin + FILM;
    try {
      const films = [
        [true, address],
        [false, address],
      ] as const;
      return await compareInputs('markedFilmPage.tsx', 'timeToFollow', 9, films);
    } finally {
      await service.close();
    }
  },
};
