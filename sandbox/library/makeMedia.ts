import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { describeFilm, filmStandingWave, filmWithVoice } from './studio/film.ts';
import { describeSiren, recordLesson } from './studio/lesson.ts';
import { filmLesson } from './studio/lessonFilm.ts';
import { filmMeasures } from './studio/measuredFilms.ts';
import { narrate } from './studio/narration.ts';
import { readStories } from './studio/stories.ts';
import { makeExercises, makeTones } from './studio/tones.ts';

/**
 * Makes the library's recordings and films anew, all of them or those that are named. Needs ffmpeg with its
 * speech synthesis; the results are kept with the sources, since few machines have it.
 */
const WAVES = join(import.meta.dirname, 'books/waves');
const MEDIA = join(WAVES, 'media');
const NIGHT_WALKS = join(import.meta.dirname, 'books/night-walks');

const TASKS: Record<string, (work: string) => void | Promise<void>> = {
  tones: () => makeTones(MEDIA),
  narration: async (work) => {
    for (const page of ['ch1', 'ch2', 'ch3']) await narrate(WAVES, page, work);
  },
  film: (work) => filmStandingWave(MEDIA, work),
  description: (work) => describeFilm(MEDIA, work),
  exercises: () => makeExercises(MEDIA, describeSiren(8)),
  stories: (work) => readStories(NIGHT_WALKS, work),
  lesson: (work) => recordLesson(WAVES, work),
  'lesson-film': (work) => filmLesson(WAVES, work),
  'short-films': (work) => filmWithVoice(MEDIA, work),
  measures: () => filmMeasures(MEDIA),
};

const named = process.argv.slice(2);
const work = mkdtempSync(join(tmpdir(), 'library-media-'));
try {
  for (const [name, task] of Object.entries(TASKS)) {
    if (named.length === 0 || named.includes(name)) await task(work);
  }
} finally {
  rmSync(work, { recursive: true });
}
