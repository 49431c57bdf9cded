import { execFileSync } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { chromium } from 'playwright-core';

import { findBrowser } from '../../app/src/shell/findBrowser.mjs';
import { expandText } from './build/expandText.ts';
import type { Narration } from './build/narration.ts';

/**
 * Makes the textbook's recordings and film anew. Needs ffmpeg with its speech synthesis; the results are
 * kept with the sources, since few machines have it.
 */
const BOOK = join(import.meta.dirname, 'books/waves');
const MEDIA = join(BOOK, 'media');
const NARRATED_PAGES = ['ch1', 'ch2', 'ch3'];
const PAUSE = 0.35;

const TONES: Record<string, { frequency: number; harmonics: number[] }> = {
  'tone-220': { frequency: 220, harmonics: [1] },
  'tone-440': { frequency: 440, harmonics: [1] },
  'tone-880': { frequency: 880, harmonics: [1] },
  soft: { frequency: 220, harmonics: [1, 0.16, 0.05] },
  bright: { frequency: 220, harmonics: [0.62, 0.5, 0.42, 0.34, 0.27, 0.2, 0.14, 0.1] },
};

const FRAMES = 150;

const work = mkdtempSync(join(tmpdir(), 'library-media-'));
try {
  for (const [name, tone] of Object.entries(TONES)) makeTone(name, tone);
  for (const page of NARRATED_PAGES) await narrate(page);
  await filmStandingWave();
} finally {
  rmSync(work, { recursive: true });
}

function ffmpeg(...args: string[]): void {
  execFileSync('ffmpeg', ['-y', '-loglevel', 'error', ...args]);
}

function makeTone(name: string, { frequency, harmonics }: { frequency: number; harmonics: number[] }): void {
  const sum = harmonics
    .map((strength, index) => `${strength}*sin(2*PI*${frequency * (index + 1)}*t)`)
    .join('+');
  const loudness = 0.3 / harmonics.reduce((total, strength) => total + strength, 0);
  const source = `aevalsrc=${loudness}*(${sum}):s=24000:d=2.5`;
  const fades = 'afade=t=in:d=0.08,afade=t=out:st=1.9:d=0.6';
  ffmpeg('-f', 'lavfi', '-i', source, '-af', fades, '-c:a', 'aac', '-b:a', '32k', join(MEDIA, `${name}.m4a`));
}

/** Speaks the marked sentences of a page one after the other and writes down when each is heard. */
async function narrate(page: string): Promise<void> {
  const text = await expandText(readFileSync(join(BOOK, 'text', `${page}.html`), 'utf8'));
  const sentences = [...text.matchAll(/<span id="(say-\d+)">(.*?)<\/span>/gs)];
  const narration: Narration = [];
  const parts: string[] = [];
  let time = 0;
  for (const [, id = '', words = ''] of sentences) {
    const script = join(work, `${id}.txt`);
    const sound = join(work, `${page}-${id}.wav`);
    writeFileSync(script, words.replaceAll(/\s+/g, ' ').replaceAll('’', "'"));
    ffmpeg('-f', 'lavfi', '-i', `flite=textfile=${script}:voice=slt`, '-af', `apad=pad_dur=${PAUSE}`, sound);
    const length = Number(
      execFileSync('ffprobe', ['-v', 'error', '-show_entries', 'format=duration', '-of', 'csv=p=0', sound]),
    );
    narration.push({ id, begin: round(time), end: round(time + length - PAUSE / 2) });
    parts.push(`file '${sound}'`);
    time += length;
  }
  const list = join(work, `${page}.list`);
  writeFileSync(list, parts.join('\n'));
  const target = join(MEDIA, `${page}.m4a`);
  ffmpeg('-f', 'concat', '-safe', '0', '-i', list, '-c:a', 'aac', '-b:a', '32k', '-ar', '16000', target);
  writeFileSync(join(BOOK, 'narration', `${page}.json`), `${JSON.stringify(narration, null, 2)}\n`);
}

/** Two thin waves that run against each other, and their sum. */
async function filmStandingWave(): Promise<void> {
  const browser = await chromium.launch({ executablePath: findBrowser() });
  const page = await browser.newPage({ viewport: { width: 640, height: 360 } });
  const draw = (angle: number) => {
    const wave = (shift: (place: number) => number, colour: string, width: number) => {
      const points = Array.from({ length: 141 }, (_, index) => {
        const place = (index / 140) * Math.PI * 3;
        return `${40 + index * 4} ${(180 - shift(place)).toFixed(2)}`;
      });
      return `<path d="M${points.join('L')}" stroke="${colour}" stroke-width="${width}"/>`;
    };
    const nodes = [0, 1, 2, 3].map(
      (index) => `<circle cx="${40 + index * (560 / 3)}" cy="180" r="7" fill="#ffd166"/>`,
    );
    return `<body style="margin:0"><svg width="640" height="360" style="background:#0d2f52"><g fill="none">
      ${wave((place) => 55 * Math.sin(place - angle), '#5fb7c0', 2)}${wave((place) => 55 * Math.sin(place + angle), '#e58f7b', 2)}
      ${wave((place) => 110 * Math.sin(place) * Math.cos(angle), '#ffffff', 5)}</g>${nodes.join('')}</svg>`;
  };
  for (let frame = 0; frame < FRAMES; frame += 1) {
    await page.setContent(draw((frame / 50) * 2 * Math.PI));
    await page.screenshot({ path: join(work, `${String(frame).padStart(3, '0')}.png`) });
  }
  await browser.close();
  const frames = ['-framerate', '25', '-i', join(work, '%03d.png')];
  const coding = ['-c:v', 'libx264', '-crf', '33', '-preset', 'veryslow', '-pix_fmt', 'yuv420p'];
  ffmpeg(...frames, ...coding, '-movflags', '+faststart', join(MEDIA, 'standing-wave.mp4'));
}

function round(seconds: number): number {
  return Math.round(seconds * 1000) / 1000;
}
