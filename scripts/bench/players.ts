import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { Page } from 'playwright-core';

import { writeArchive } from '../../sandbox/library/build/archive.ts';
import { median, type Measure } from './measure.ts';
import { control, withBook } from './openedBook.ts';

const MEDIA = join(import.meta.dirname, '../../sandbox/library/books/waves/media');
const SECONDS = 139;
const PLAYERS = 10;

export const tenPlayers: Measure = {
  name: 'players',
  what: 'opening a page until its ten players are there / with ten plain audio elements',
  aim: 1.5,
  run: async () => {
    const player = '<div data-media="player.json">A lesson</div>';
    const plain = '<audio controls="controls" src="lesson.m4a"></audio>';
    return (await timeToOpen(player)) / (await timeToOpen(plain));
  },
};

const timeFilms = async (kind: { videojs: boolean; embeddedMode?: boolean }) => {
  const record = {
    component: 'VideoPlayerPreviewComponent',
    ...kind,
    data: { src: 'lesson.mp4', srcType: 'video/mp4', title: 'A lesson' },
  };
  const player = '<div data-media="player.json">A lesson</div>';
  const plain = '<video controls="controls" src="lesson.mp4"></video>';
  return (await timeToOpen(player, record)) / (await timeToOpen(plain));
};

export const tenFilms: Measure = {
  name: 'films',
  what: 'opening a page until its ten films are there / with ten plain video elements',
  aim: 1.5,
  run: () => timeFilms({ videojs: true }),
};

export const tenClassicFilms: Measure = {
  name: 'classicFilms',
  what: 'the same with ten films in the classic player',
  aim: 1.5,
  run: () => timeFilms({ videojs: false }),
};

export const tenClosedFilms: Measure = {
  name: 'closedFilms',
  what: 'the same with ten films behind their pictures',
  aim: 1.5,
  run: () => timeFilms({ videojs: true, embeddedMode: false }),
};

export const transcriptTime: Measure = {
  name: 'transcript',
  what: 'going on to the next cue in an open transcript of 5,000 / of 50',
  aim: 1.5,
  run: async () => (await timeToFollow(5000)) / (await timeToFollow(50)),
};

function timeToOpen(player: string, record: object = { type: 'default' }): Promise<number> {
  return withPage(player.repeat(PLAYERS), record, 50, (page) =>
    median(9, async () => {
      await control(page, /^Read Waves/).waitFor();
      const watch = page.evaluate(async (count) => {
        const start = await new Promise<number>((resolve) => {
          addEventListener('click', () => resolve(performance.now()), { capture: true, once: true });
        });
        const players = '.velmora-component button, :is(audio, video)[controls]';
        let found = 0;
        while (found < count) {
          await new Promise(requestAnimationFrame);
          const frame = document.getElementById('contentIframe') as HTMLIFrameElement | null;
          found = frame?.contentDocument?.querySelectorAll(players).length ?? 0;
        }
        return performance.now() - start;
      }, PLAYERS);
      await control(page, /^Read Waves/).click();
      const time = await watch;
      await control(page, /^Back/).click();
      return time;
    }),
  );
}

function timeToFollow(cues: number): Promise<number> {
  const player = '<div data-media="player.json">A lesson</div>';
  return withPage(player, { type: 'newAudioPlayer' }, cues, async (page) => {
    await control(page, /^Read Waves/).click();
    const book = page.frameLocator('#contentIframe');
    await book.getByRole('button', { name: /^Play/ }).click();
    await book.getByRole('button', { name: 'More options' }).click();
    await book.getByRole('menuitem', { name: 'Transcript' }).click();
    await book.getByText('Cue 1', { exact: true }).first().waitFor();
    return book.locator('audio').evaluate(async (audio: HTMLAudioElement, cueLength) => {
      audio.pause();
      const steps: number[] = [];
      for (let cue = 1; cue < 50; cue += 1) {
        audio.currentTime = (cue + 0.5) * cueLength;
        await new Promise((resolve) => audio.addEventListener('seeked', resolve, { once: true }));
        await new Promise(requestAnimationFrame);
        const start = performance.now();
        audio.dispatchEvent(new Event('timeupdate'));
        await Promise.resolve();
        audio.ownerDocument.body.getBoundingClientRect();
        steps.push(performance.now() - start);
      }
      return steps.toSorted((a, b) => a - b)[25]!;
    }, SECONDS / cues);
  });
}

/** Runs on the shelf of a student with a book of one page, whose players all play the same lesson. */
function withPage(
  players: string,
  record: object,
  cues: number,
  measure: (page: Page) => Promise<number>,
): Promise<number> {
  const clock = (cue: number) => new Date((cue / cues) * SECONDS * 1000).toISOString().slice(11, 23);
  const captions = Array.from(
    { length: cues },
    (_, cue) => `${clock(cue)} --> ${clock(cue + 1)}\nCue ${cue + 1}`,
  );
  const files = {
    'META-INF/container.xml':
      '<container><rootfiles><rootfile full-path="OPS/package.opf"/></rootfiles></container>',
    'OPS/package.opf': `<package version="3.0"><metadata/><manifest>
      <item id="one" href="one.xhtml" media-type="application/xhtml+xml"/></manifest>
      <spine><itemref idref="one"/></spine></package>`,
    'OPS/one.xhtml': `<html xmlns="http://www.w3.org/1999/xhtml"><head><title>One</title></head>
      <body><h1>One</h1>${players}</body></html>`,
    'OPS/player.json': JSON.stringify({
      component: 'AudioPlayerComponent',
      url: 'lesson.m4a',
      title: 'A lesson',
      captions: [{ title: 'English', src: 'lesson.vtt' }],
      ...record,
    }),
    'OPS/lesson.vtt': ['WEBVTT', ...captions].join('\n\n'),
    'OPS/lesson.m4a': readFileSync(join(MEDIA, 'lesson.m4a')),
    'OPS/lesson.mp4': readFileSync(join(MEDIA, 'lesson-144.mp4')),
  };
  return withBook('Waves', (path) => writeArchive(path, new Map(Object.entries(files))), measure);
}
