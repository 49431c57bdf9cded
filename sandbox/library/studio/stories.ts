import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import { joinSounds, speak } from './sound.ts';

/** Pages that go on in the recording of the one before them stand behind it. */
const CHAPTERS = { lighthouse: ['lighthouse'], bridge: ['bridge', 'bridge-answer'], snow: ['snow'] };

/** Reads the audio book aloud, one recording a chapter. */
export function readStories(book: string, work: string): void {
  for (const [chapter, pages] of Object.entries(CHAPTERS)) {
    const parts = pages.flatMap((page) => {
      const text = readFileSync(join(book, 'text', `${page}.html`), 'utf8');
      return [...text.matchAll(/<(?:h1|p)>(.*?)<\/(?:h1|p)>/gs)].map(([, words = '']) => words);
    });
    const files = parts.map((words, index) => {
      const file = join(work, `${chapter}-${index}.wav`);
      speak(words, file, 0.8);
      return file;
    });
    joinSounds(files, join(book, 'media', `${chapter}.m4a`), 16_000);
  }
}
