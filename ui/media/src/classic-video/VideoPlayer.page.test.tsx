import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { page } from 'vitest/browser';

import type { CastSdkWindow } from '../core/cast/castSdk.ts';
import { installCastStandIn } from '../core/cast/castStandIn.ts';
import { InteractiveMarkupParser } from '../core/markup/interactiveMarkupParser.ts';
import { sampleFilms } from '../samples/films.ts';
import type { ClassicPlayback } from './classicPlayback.ts';
import type { ClassicPlayerProps } from './classicPlayerProps.ts';
import { VideoPlayer } from './VideoPlayer.tsx';

const { src, title, transcript, resolutions } = sampleFilms.lesson;

async function open(props: Partial<ClassicPlayerProps> = {}) {
  const events: string[] = [];
  const times: number[] = [];
  let player: ClassicPlayback | undefined;
  const screen = await render(
    <div style={{ width: 640, height: 360 }}>
      <VideoPlayer
        url={src}
        title={title}
        transcript={[...transcript!]}
        resolutions={[...resolutions!]}
        embeddedMode
        fullScreenMode={false}
        getRef={(given) => (player = given)}
        playCbk={(event, _video, { currentTime }) => {
          events.push(event);
          times.push(currentTime);
        }}
        {...props}
      />
    </div>,
  );
  await expect.poll(() => screen.container.querySelector('video')?.readyState).toBeGreaterThan(0);
  await expect.poll(() => player).toBeDefined();
  const video = screen.container.querySelector('video')!;
  video.muted = true;
  return { events, times, video, getPlayer: () => player, screen };
}

test('goes on as it was left: at its place, with its speed and its captions', async () => {
  const { video, getPlayer, events, screen } = await open({
    currentTime: 40,
    playbackRate: 1.5,
    closedCaption: 'transcript-0',
  });
  expect([Math.round(video.currentTime), video.playbackRate]).toEqual([40, 1.5]);
  await page.getByRole('button', { name: `Play ${title}` }).click();
  await expect.poll(() => getPlayer()!.isPlaying()).toBe(true);
  await expect.element(page.getByText(/^What happens when two notes/)).toBeVisible();
  expect(getPlayer()!.getClosedCaption()).toBe('transcript-0');
  getPlayer()!.pause();
  await expect.poll(() => events).toEqual(['canplay', 'playClicked', 'play', 'pause']);
  await screen.unmount();
  expect(getPlayer()).toBeUndefined();
});

test('counts a clip’s times from its start, for its host too', async () => {
  const { video, getPlayer, times } = await open({ startTime: 60, endTime: 90 });
  const player = getPlayer()!;
  player.seekTo(10);
  expect([video.currentTime, player.getCurrentTime(), player.getRawCurrentTime()]).toEqual([70, 10, 70]);
  player.jumpTo(80);
  player.invokeEventCallback('seek');
  expect(times.at(-1)).toBe(20);
  player.stop();
  expect(video.currentTime).toBe(60);
});

test('asks a question once, also at double speed, and reports what was set under the track’s key', async () => {
  const reports: [action: string, language: unknown][] = [];
  const { video, getPlayer } = await open({
    chapteringMarkup: InteractiveMarkupParser.parse(sampleFilms.lessonWithQuestions.chapteringMarkup),
    currentTime: 55,
    playbackRate: 2,
    standAloneMode: true,
    onAnalyticsDispatchCall: (action, { cc_language }) => reports.push([action, cc_language]),
  });
  getPlayer()!.play();
  await page.getByRole('radio', { name: 'Two' }).click();
  expect([video.paused, video.currentTime]).toEqual([true, 58]);
  await page.getByRole('button', { name: 'Submit' }).click();
  await expect.poll(() => video.currentTime).toBeGreaterThan(59.5);
  expect(page.getByRole('radio').query()).toBeNull();

  getPlayer()!.pause();
  await page.getByRole('button', { name: 'Settings' }).click();
  await page.getByRole('menuitem', { name: 'Subtitles & CC' }).click();
  await page.getByRole('menuitemradio', { name: 'Deutsch' }).click();
  const told = reports.filter(([action]) => !['Play', 'Pause'].includes(action));
  expect(told).toEqual([
    ['Open Video Player', undefined],
    ['Toggle CC', getPlayer()!.getClosedCaption()],
  ]);
});

test('a receiver is led by the film’s controls, and the film goes on where it was there', async () => {
  vi.spyOn(console, 'log').mockReturnValue();
  const receiver = installCastStandIn();
  (globalThis as CastSdkWindow).MEDIA_CAST_AVAILABLE = true;
  const { video, getPlayer } = await open({ enableChromeCast: true, enableControlsOnPause: true });
  await page.getByRole('button', { name: 'Cast' }).click();
  await expect.element(page.getByText('Connected to Lecture hall')).toBeVisible();

  receiver.change('currentTimeChanged', { currentTime: 60 });
  await page.getByRole('button', { name: 'Forward 10 seconds' }).click();
  expect(receiver.soughtTo).toEqual([0, 70]);
  receiver.change('volumeLevelChanged', { volumeLevel: 0.3 });
  await expect.poll(() => getPlayer()!.getVolume()).toBe(0.3);
  receiver.change('isConnectedChanged', { isConnected: false, currentTime: 0 });
  await expect.poll(() => video.currentTime).toBe(70);
  Reflect.deleteProperty(globalThis, 'cast');
  Reflect.deleteProperty(globalThis, 'MEDIA_CAST_AVAILABLE');
});

test('a question that must be answered lets go on whose answer ends in the second that asks it', async () => {
  const { video, getPlayer } = await open({
    chapteringMarkup: InteractiveMarkupParser.parse(sampleFilms.lessonWithQuestions.chapteringMarkup),
    currentTime: 33.5,
  });
  getPlayer()!.play();
  await page.getByRole('button', { name: 'Answer 3' }).click();
  await expect.poll(() => video.currentTime).toBeGreaterThan(38.2);
  expect(page.getByRole('button', { name: /^Answer/ }).elements()).toHaveLength(0);
});
