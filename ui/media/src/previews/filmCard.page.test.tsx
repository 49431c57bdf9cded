import { WidgetRegistry } from '@velmora/framework/media';
import { beforeEach, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { page, userEvent } from 'vitest/browser';

import { loadSampleEnvironment } from '../../../../tests/support/sampleEnvironment.ts';
import { MediaPlaceProvider } from '../controls/place/mediaPlace.ts';
import { sampleFilms } from '../samples/films.ts';
import type { FilmCard } from './card/cardProps.ts';
import { VideoPlayerPreviewComponent, type VideoPlayerPreviewProps } from './VideoPlayerPreviewComponent.tsx';

beforeEach(() => {
  localStorage.clear();
  WidgetRegistry.unRegisterWidget();
});

async function openCard(properties: Partial<VideoPlayerPreviewProps> = {}) {
  const held: { card?: FilmCard } = {};
  const draw = (changes: Partial<VideoPlayerPreviewProps> = {}) => (
    <div style={{ width: 640 }}>
      <VideoPlayerPreviewComponent
        data={sampleFilms.lesson}
        videojs
        enableNativeFullScreen={false}
        getRef={(card) => void (held.card = card)}
        {...properties}
        {...changes}
      />
    </div>
  );
  const screen = await render(draw());
  return {
    held,
    change: (changes: Partial<VideoPlayerPreviewProps>) => screen.rerender(draw(changes)),
    video: (place?: '.mini-popover') =>
      document.querySelector<HTMLVideoElement>(place ? `${place} video` : 'video:not(.mini-popover *)'),
  };
}

const button = (name: string | RegExp) => page.getByRole('button', { name });

test('a closed card loads nothing, opens once by a key, and gives the keys back', async () => {
  const onClose = vi.fn<() => void>();
  const stop = vi.fn<() => void>();
  const { video } = await openCard({ embeddedMode: false, enableMiniPlayer: true, onClose });
  const start = button('Play Four things to hear');
  await expect.element(start).toBeVisible();
  expect(video()).toBeNull();

  WidgetRegistry.registerWidget(stop);
  start.element().focus();
  await userEvent.keyboard('{Enter}');
  expect(stop).toHaveBeenCalledOnce();
  await expect.poll(() => video()?.currentTime).toBeGreaterThan(0.2);
  expect(document.body).toHaveClass('content-body-overflow');
  // It has no place in the page to come back to.
  expect(button('Launch MiniPlayer').elements()).toHaveLength(0);

  await userEvent.keyboard('{Escape}');
  await expect.element(start).toHaveFocus();
  expect(onClose).toHaveBeenCalledOnce();
  expect(video()!.paused).toBe(true);
  expect(document.body).not.toHaveClass('content-body-overflow');
  expect(document.querySelector('.progress-duration-timestamp')).toHaveTextContent('02:19');
});

test.each([
  { player: 'streaming', videojs: true },
  { player: 'classic', videojs: false },
])('a closed card of a $player clip shows how much of that was watched', async ({ videojs }) => {
  const { held, video } = await openCard({ videojs, embeddedMode: false, clipID: 'siren' });
  await button('Play Four things to hear').click();
  await expect.poll(() => video()?.currentTime).toBeGreaterThan(109);
  held.card!.pause();
  video()!.currentTime = 120;
  await expect.poll(() => video()!.seeking).toBe(false);
  held.card!.handleFullScreen();
  const times = () => document.querySelector('.video-card-holder .progress-duration-timestamp');
  await expect.poll(times).toHaveTextContent(/00:11.*00:23/);
});

test('a closed card of the classic player reports each time that its film is opened and closed', async () => {
  const reports: string[] = [];
  await openCard({
    videojs: false,
    embeddedMode: false,
    onAnalyticsDispatchCall: (action) => void reports.push(action),
  });
  const told = () => reports.filter((action) => action.endsWith('Video Player'));
  for (const times of [1, 2]) {
    await button('Play Four things to hear').last().click();
    await expect.poll(told).toHaveLength(times * 2 - 1);
    await userEvent.keyboard('{Escape}');
    await expect.poll(told).toHaveLength(times * 2);
  }
  const once = ['Open Video Player', 'Close Video Player'];
  expect(told()).toEqual([...once, ...once]);
});

test('a full view whose film can’t be loaded is closed by its own button, which the keys find first', async () => {
  await openCard({ embeddedMode: false, data: { title: 'Lost', alt: '', src: '/missing.mp4' } });
  const start = button('Play Lost');
  await start.click();
  await expect.element(button('Try again')).toBeVisible();
  await userEvent.tab();
  await expect.element(button('Close')).toHaveFocus();
  await userEvent.tab();
  await expect.element(button('Try again')).toHaveFocus();
  await button('Close').click();
  await expect.element(start).toHaveFocus();
});

test('a film of the video site is loaded once, whatever its host says later, and gives way to another', async () => {
  await loadSampleEnvironment();
  const film = (id: string) => ({ title: 'Waves', alt: '', src: `https://youtu.be/${id}` });
  const { change } = await openCard({ data: film('first-film'), autoPlay: true });
  const frame = () => document.querySelector('iframe')!;
  const { src } = frame();
  await change({ autoPlay: false });
  expect(frame().src).toBe(src);
  await change({ data: film('other-film') });
  expect(frame().src).toMatch('other-film');
});

test('a film of the video site that never comes leaves the keys where it can be tried again', async () => {
  await loadSampleEnvironment();
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  await openCard({ data: { title: 'Waves', alt: '', src: 'https://youtu.be/first-film' } });
  (button('Play').element() as HTMLElement).focus();
  await userEvent.keyboard('{Enter}');
  await expect.element(button('Try again')).toHaveFocus();
});

test('a film of the video site that began by itself waits when its page comes back', async () => {
  await loadSampleEnvironment();
  const data = { title: 'Waves', alt: '', src: 'https://youtu.be/first-film' };
  const draw = (isShown: boolean) => (
    <MediaPlaceProvider value={{ page: document, isShown }}>
      <VideoPlayerPreviewComponent data={data} autoPlay />
    </MediaPlaceProvider>
  );
  const frame = () => document.querySelector('iframe')!;
  const screen = await render(draw(true));
  expect(frame().src).toMatch('autoplay=1');
  const { origin } = new URL(frame().src);
  const answer = { source: frame().contentWindow, origin, data: '{"event":"onReady"}' };
  dispatchEvent(new MessageEvent('message', answer));
  await screen.rerender(draw(false));
  await screen.rerender(draw(true));
  expect(frame().src).toMatch('autoplay=0');
});

test('moves to the mini player and back with its time, speed and captions', async () => {
  const { held, change, video } = await openCard({ enableMiniPlayer: true, enableClosedCaptionToggle: true });
  await button('Play Four things to hear').click();
  await expect.poll(() => video()?.paused).toBe(false);
  // Its bar stays then.
  held.card!.pause();
  held.card!.seekTo(60);
  await button('Captions').click();
  await button('Settings').click();
  await page.getByText('Speed', { exact: true }).click();
  await page.getByText('1.5x').click();
  await userEvent.keyboard('{Escape}{Escape}');
  await button('Launch MiniPlayer').click();

  const mini = () => video('.mini-popover');
  await expect.poll(() => mini()?.currentTime).toBeGreaterThan(60);
  expect(mini()!.playbackRate).toBe(1.5);
  expect(document.querySelector('.mini-popover .closed-caption-shown')).not.toBeNull();
  const caption = () => document.querySelector('.mini-popover .mini-player-caption-style');
  await expect.poll(caption).not.toBeNull();
  expect(Number.parseFloat(getComputedStyle(caption()!).fontSize)).toBeGreaterThanOrEqual(13);
  expect(video()!.paused).toBe(true);

  // Another medium pauses it, though it plays along by itself.
  WidgetRegistry.registerWidget(() => undefined);
  await expect.poll(() => mini()!.paused).toBe(true);
  mini()!.currentTime = 90;
  await change({ enableMiniPlayer: false });
  await expect.poll(() => video()!.currentTime).toBe(90);
  expect(video()!.paused).toBe(true);
  expect(mini()).toBeNull();
});

test('leaves the full view for the mini player, and stays where it is there when that is asked for again', async () => {
  const { held, video } = await openCard({ enableMiniPlayer: true });
  await button('Play Four things to hear').click();
  await expect.poll(() => video()?.currentTime).toBeGreaterThan(0.2);
  held.card!.handleFullScreen();
  await expect.poll(() => document.body.className).toBe('content-body-overflow');
  const launch = button('Launch MiniPlayer');
  await launch.click();
  const mini = () => video('.mini-popover');
  await expect.poll(() => mini()?.currentTime).toBeGreaterThan(0.5);
  expect(document.body.className).toBe('');

  mini()!.currentTime = 60;
  await launch.click();
  await expect.poll(() => mini()!.currentTime).toBeGreaterThan(60);
  expect(mini()!.paused).toBe(false);
});

test.each([
  { player: 'streaming', videojs: true },
  { player: 'classic', videojs: false },
])('the question of a $player film in the mini player is asked in the page', async ({ videojs }) => {
  const data = sampleFilms.lessonWithQuestions;
  const { held, video } = await openCard({ data, videojs, enableMiniPlayer: true });
  await expect.poll(() => video()?.readyState).toBeGreaterThan(0);
  held.card!.seekTo(40);
  held.card!.play();
  await expect.poll(() => video()!.paused).toBe(false);
  // The way to the mini player takes as long as it may.
  held.card!.pause();
  held.card!.seekTo(55);
  await button('Launch MiniPlayer').click();
  await expect.element(page.getByText(/^How many beats/)).toBeVisible();
  await expect.poll(() => video()!.currentTime).toBe(58);
  expect(video('.mini-popover')).toBeNull();
  // It has no room outside of the full view.
  held.card!.handleFullScreen();
  await expect.poll(() => video()!.paused).toBe(false);
  expect(page.getByText(/^How many beats/).query()).toBeNull();
});

test('offers its languages, and speaks the one that is chosen', async () => {
  await openCard({
    locale: 'EN',
    multiLangOptions: [
      { langCode: 'en', label: 'English' },
      { langCode: 'de-AT', label: 'Österreichisch' },
    ],
  });
  await button('Play Four things to hear').click();
  await button('Settings').click();
  await page.getByText('Display Language').click();
  expect(page.getByText('English', { exact: true }).elements()).toHaveLength(1);
  await page.getByText('Österreichisch').click();
  await expect.element(button('Einstellungen')).toBeInTheDocument();
});
