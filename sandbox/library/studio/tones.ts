import { join } from 'node:path';

import { playFormula } from './sound.ts';

const TONES: Record<string, { frequency: number; harmonics: number[] }> = {
  'tone-220': { frequency: 220, harmonics: [1] },
  'tone-440': { frequency: 440, harmonics: [1] },
  'tone-880': { frequency: 880, harmonics: [1] },
  soft: { frequency: 220, harmonics: [1, 0.16, 0.05] },
  bright: { frequency: 220, harmonics: [0.62, 0.5, 0.42, 0.34, 0.27, 0.2, 0.14, 0.1] },
};

/** The single tones that readers compare. */
export function makeTones(media: string): void {
  for (const [name, { frequency, harmonics }] of Object.entries(TONES)) {
    const coding = ['-c:a', 'aac', '-b:a', '32k'];
    playFormula(toFormula(frequency, harmonics), 2.5, join(media, `${name}.m4a`), ...coding);
  }
}

/** Sounds of the listening exercises. */
export function makeExercises(media: string, siren: string): void {
  const coding = ['-c:a', 'aac', '-b:a', '32k'];
  // A clap and its echo from a wall 300 m away.
  const clap = (time: number, strength: number, fading: number) =>
    `${strength}*gte(t,${time})*exp(-${fading}*(t-${time}))*(2*random(0)-1)`;
  playFormula(`${clap(1, 0.8, 60)}+${clap(2.75, 0.2, 25)}`, 5, join(media, 'quarry.m4a'), ...coding);
  playFormula('0.15*(sin(2*PI*330*t)+sin(2*PI*331*t))', 8, join(media, 'slow-beats.m4a'), ...coding);
  playFormula(siren, 8, join(media, 'siren.m4a'), ...coding);
}

/** A tone with harmonics of these strengths, none louder than another. */
export function toFormula(frequency: number, harmonics: number[]): string {
  const waves = harmonics.map((strength, index) => `${strength}*sin(2*PI*${frequency * (index + 1)}*t)`);
  const loudness = 0.3 / harmonics.reduce((total, strength) => total + strength, 0);
  return `${loudness}*(${waves.join('+')})`;
}
