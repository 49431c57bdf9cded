import { writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { LESSON, type LessonPart, type LessonSound } from '../books/waves/lesson/lesson.table.ts';
import { type Cue, writeCaptions } from '../build/captions.ts';
import { joinSounds, measureSound, playFormula, round, speak } from './sound.ts';
import { toFormula } from './tones.ts';

const PAUSE = 0.5;
const PITCH = 220;
/** Parts that differ in rate can't be joined. */
const ONE_RATE = ['-ar', '22050', '-ac', '1'];

/** Records the lesson, with its captions and the beginnings of its sections. */
export function recordLesson(book: string, work: string): void {
  const files: string[] = [];
  const captions: Record<'en' | 'es' | 'de' | 'ar', Cue[]> = { en: [], es: [], de: [], ar: [] };
  let time = 0;
  const sections = LESSON.map(({ name, parts }) => {
    const begin = round(time);
    for (const part of parts) {
      const file = join(work, `lesson-${files.length}.wav`);
      record(part, file);
      files.push(file);
      const length = measureSound(file);
      const times = { begin: time, end: time + length - 0.1 };
      const texts = { en: 'say' in part ? part.say : part.en, ...part.captions };
      for (const language of ['en', 'es', 'de', 'ar'] as const) {
        captions[language].push({ ...times, text: texts[language] });
      }
      time += length;
    }
    return { name, begin };
  });
  const media = join(book, 'media');
  joinSounds(files, join(media, 'lesson.m4a'), 22_050);
  for (const [language, cues] of Object.entries(captions)) {
    writeFileSync(join(media, `lesson-${language}.vtt`), writeCaptions(cues));
  }
  writeFileSync(join(book, 'lesson/sections.json'), `${JSON.stringify(sections, null, 2)}\n`);
}

function record(part: LessonPart, file: string): void {
  if ('say' in part) speak(part.say, file, PAUSE, ...ONE_RATE);
  else playFormula(describe(part.sound), lengthOf(part.sound), file, ...ONE_RATE);
}

function lengthOf(sound: LessonSound): number {
  return sound.kind === 'tones' ? sound.seconds * sound.frequencies.length : sound.seconds;
}

function describe(sound: LessonSound): string {
  switch (sound.kind) {
    case 'tones': {
      const { frequencies, seconds } = sound;
      const parts = frequencies.map(
        (frequency, index) =>
          `between(t,${index * seconds},${(index + 1) * seconds})*min(1,12*mod(t,${seconds}))*sin(2*PI*${frequency}*t)`,
      );
      return `0.3*(${parts.join('+')})`;
    }
    case 'together':
      return `0.15*(${sound.frequencies.map((frequency) => `sin(2*PI*${frequency}*t)`).join('+')})`;
    case 'harmonics':
      return toFormula(PITCH, sound.strengths);
    case 'siren':
      return describeSiren(sound.seconds);
  }
}

/** A source of 700 Hz that passes 9 m away at 25 m/s, heard with the delay of its sound. */
export function describeSiren(seconds: number): string {
  const speed = 343;
  const source = 25;
  const distance = 9;
  const time = `(t-${seconds / 2})`;
  const difference = speed ** 2 - source ** 2;
  const root = `sqrt(${speed ** 4}*${time}*${time}-${difference}*(${speed ** 2}*${time}*${time}-${distance ** 2}))`;
  const sent = `((${speed ** 2}*${time}-${root})/${difference})`;
  const nearness = `${distance}/sqrt(${distance ** 2}+${source ** 2}*${time}*${time})`;
  return `0.4*${nearness}*(sin(2*PI*700*${sent})+0.3*sin(2*PI*1400*${sent}))`;
}
