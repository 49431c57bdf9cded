import { writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { chromium } from 'playwright-core';

import { findBrowser } from '../../../app/src/shell/findBrowser.mjs';
import { type Cue, writeCaptions } from '../build/captions.ts';
import { ffmpeg, joinSounds, measureSound, speak } from './sound.ts';

const FRAMES = 150;
const CODING = ['-c:v', 'libx264', '-crf', '33', '-preset', 'veryslow', '-pix_fmt', 'yuv420p'];

/** Two thin waves that run against each other, and their sum. */
export async function filmStandingWave(media: string, work: string): Promise<void> {
  const frames = await drawFrames(FRAMES, join(work, 'standing'), (seconds) => {
    const angle = seconds * Math.PI;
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
    return `<g fill="none">
      ${wave((place) => 55 * Math.sin(place - angle), '#5fb7c0', 2)}${wave((place) => 55 * Math.sin(place + angle), '#e58f7b', 2)}
      ${wave((place) => 110 * Math.sin(place) * Math.cos(angle), '#ffffff', 5)}</g>${nodes.join('')}`;
  });
  ffmpeg(...frames, ...CODING, '-movflags', '+faststart', join(media, 'standing-wave.mp4'));
}

/** Draws pictures of 640 by 360 points, 25 a second, under a name of their own, and tells ffmpeg of them. */
async function drawFrames(count: number, name: string, draw: (seconds: number) => string): Promise<string[]> {
  const browser = await chromium.launch({ executablePath: findBrowser() });
  const page = await browser.newPage({ viewport: { width: 640, height: 360 } });
  for (let frame = 0; frame < count; frame += 1) {
    await page.setContent(
      `<body style="margin:0"><svg width="640" height="360" style="background:#0d2f52">${draw(frame / 25)}</svg>`,
    );
    await page.screenshot({ path: `${name}-${String(frame).padStart(3, '0')}.png` });
  }
  await browser.close();
  return ['-framerate', '25', '-i', `${name}-%03d.png`];
}

const SPOKEN_FILMS: Record<string, { lines: string[]; draw: (seconds: number) => string }> = {
  pond: {
    lines: [
      'Two drops fall into a pond, and each draws its rings.',
      'Where the rings meet, they run through each other as if nothing had happened.',
    ],
    draw: (seconds) =>
      [200, 440]
        .flatMap((x, drop) =>
          [0, 1, 2, 3, 4, 5, 6].map((ring) => {
            const radius = (seconds - drop * 0.8 - ring * 0.9) * 60;
            const fading = Math.max(0, 1 - radius / 420).toFixed(2);
            return radius > 0
              ? `<ellipse cx="${x}" cy="190" rx="${radius}" ry="${radius * 0.55}" fill="none" stroke="${drop ? '#ffd166' : '#8fd6dc'}" stroke-width="4" opacity="${fading}"/>`
              : '';
          }),
        )
        .join(''),
  },
  rope: {
    lines: [
      'A pulse runs along a rope that is tied to a wall.',
      'The wall holds the end, and so the pulse comes back upside down.',
    ],
    draw: (seconds) => {
      // The pulse that comes back is one that has come from behind the wall.
      const way = (seconds * 150) % 1160;
      const pulse = (x: number, middle: number) => 80 * Math.exp(-(((x - middle) / 32) ** 2));
      const points = Array.from({ length: 141 }, (_, index) => {
        const x = index * 4;
        return `${40 + x} ${(190 - pulse(x, way - 20) + pulse(x, 1140 - way)).toFixed(2)}`;
      });
      return `<path d="M${points.join('L')}" fill="none" stroke="#ffffff" stroke-width="6"/><rect x="600" y="60" width="16" height="260" fill="#e58f7b"/>`;
    },
  },
};

/** Short films with a voice, its captions and a picture for their cards. */
export async function filmWithVoice(media: string, work: string): Promise<void> {
  for (const [name, { lines, draw }] of Object.entries(SPOKEN_FILMS)) {
    let time = 0;
    const captions: Cue[] = [];
    const voices = lines.map((text, index) => {
      const file = join(work, `${name}-${index}.wav`);
      speak(text, file, 0.8);
      const begin = time;
      time += measureSound(file);
      captions.push({ begin, end: time - 0.2, text });
      return file;
    });
    const voice = join(work, `${name}.m4a`);
    joinSounds(voices, voice, 16_000);
    const frames = await drawFrames(Math.round(time * 25), join(work, name), draw);
    const film = join(media, `${name}.mp4`);
    ffmpeg(...frames, '-i', voice, ...CODING, '-c:a', 'copy', '-movflags', '+faststart', film);
    ffmpeg('-ss', '4', '-i', film, '-frames:v', '1', '-q:v', '4', join(media, `${name}.jpg`));
    writeFileSync(join(media, `${name}.vtt`), writeCaptions(captions));
  }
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
