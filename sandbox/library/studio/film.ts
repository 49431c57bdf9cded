import { join } from 'node:path';

import { chromium } from 'playwright-core';

import { findBrowser } from '../../../app/src/shell/findBrowser.mjs';
import { ffmpeg, speak } from './sound.ts';

const FRAMES = 150;

/** Two thin waves that run against each other, and their sum. */
export async function filmStandingWave(media: string, work: string): Promise<void> {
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
  ffmpeg(...frames, ...coding, '-movflags', '+faststart', join(media, 'standing-wave.mp4'));
}

const DESCRIPTION =
  'Two thin waves, one blue and one red, run against each other. A thick white line shows their sum. It swings up and down on the spot, and four yellow points on it never move.';

/** The film twice over, with a voice that tells what there is to see. */
export function describeFilm(media: string, work: string): void {
  const voice = join(work, 'description.wav');
  speak(DESCRIPTION, voice, 0.5);
  const film = ['-stream_loop', '1', '-i', join(media, 'standing-wave.mp4'), '-i', voice];
  const coding = ['-map', '0:v', '-map', '1:a', '-c:v', 'copy', '-c:a', 'aac', '-b:a', '32k', '-ar', '16000'];
  ffmpeg(...film, ...coding, '-movflags', '+faststart', join(media, 'standing-wave-described.mp4'));
}
