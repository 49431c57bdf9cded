import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { expandText } from '../build/expandText.ts';
import type { Narration } from '../build/narration.ts';
import { joinSounds, measureSound, round, speak } from './sound.ts';

const PAUSE = 0.35;

/** Speaks the marked sentences of a page one after the other and writes down when each is heard. */
export async function narrate(book: string, page: string, work: string): Promise<void> {
  const text = await expandText(readFileSync(join(book, 'text', `${page}.html`), 'utf8'));
  const sentences = [...text.matchAll(/<span id="(say-\d+)">(.*?)<\/span>/gs)];
  const narration: Narration = [];
  const parts: string[] = [];
  let time = 0;
  for (const [, id = '', words = ''] of sentences) {
    const sound = join(work, `${page}-${id}.wav`);
    speak(words, sound, PAUSE);
    const length = measureSound(sound);
    narration.push({ id, begin: round(time), end: round(time + length - PAUSE / 2) });
    parts.push(sound);
    time += length;
  }
  joinSounds(parts, join(book, 'media', `${page}.m4a`), 16_000);
  writeFileSync(join(book, 'narration', `${page}.json`), `${JSON.stringify(narration, null, 2)}\n`);
}
