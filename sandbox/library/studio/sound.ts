import { execFileSync } from 'node:child_process';
import { writeFileSync } from 'node:fs';

export function ffmpeg(...args: string[]): void {
  execFileSync('ffmpeg', ['-y', '-nostdin', '-loglevel', 'error', ...args]);
}

/** In seconds. */
export function measureSound(file: string): number {
  const facts = ['-v', 'error', '-show_entries', 'format=duration', '-of', 'csv=p=0'];
  return Number(execFileSync('ffprobe', [...facts, file]));
}

/** Speaks the words into a file, with a pause behind them. */
export function speak(words: string, file: string, pause: number, ...coding: string[]): void {
  const script = `${file}.txt`;
  writeFileSync(script, words.replaceAll(/\s+/g, ' ').replaceAll('’', "'"));
  ffmpeg(
    '-f',
    'lavfi',
    '-i',
    `flite=textfile=${script}:voice=slt`,
    '-af',
    `apad=pad_dur=${pause}`,
    ...coding,
    file,
  );
}

/** Plays a sound that a formula over the time `t` describes, with soft ends. */
export function playFormula(formula: string, seconds: number, file: string, ...coding: string[]): void {
  const source = `aevalsrc='${formula}':s=24000:d=${seconds}`;
  const fades = `afade=t=in:d=0.08,afade=t=out:st=${round(seconds - 0.6)}:d=0.6`;
  ffmpeg('-f', 'lavfi', '-i', source, '-af', fades, ...coding, file);
}

export function joinSounds(files: string[], target: string, rate: number): void {
  const list = `${files[0]}.list`;
  writeFileSync(list, files.map((file) => `file '${file}'`).join('\n'));
  const coding = ['-ar', String(rate), '-ac', '1', '-c:a', 'aac', '-b:a', '32k'];
  ffmpeg('-f', 'concat', '-safe', '0', '-i', list, ...coding, target);
}

export function round(seconds: number): number {
  return Math.round(seconds * 1000) / 1000;
}
