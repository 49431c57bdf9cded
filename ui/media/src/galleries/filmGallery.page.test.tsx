import '@velmora/framework/styles';
import { WidgetRegistry } from '@velmora/framework/media';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../tests/support/renderPage.tsx';
import { loadSampleEnvironment } from '../../../../tests/support/sampleEnvironment.ts';
import { sampleFilms } from '../samples/films.ts';
import {
  VideoJsCoursePlayerComponent,
  VideoJSPlayerSlideShowComponentNew,
  VideoPlayerSlideShowComponent,
} from './filmGalleries.tsx';

const { pond, rope, lesson } = sampleFilms;
const data = { title: 'Waves', gallery: [lesson, { ...pond, duration: 9 }, rope] };
const button = (name: string | RegExp) => page.getByRole('button', { name });
const video = () => document.querySelector('video');

beforeEach(() => {
  localStorage.clear();
  WidgetRegistry.unRegisterWidget();
});

test.each([
  { player: 'streaming', videojs: true },
  { player: 'classic', videojs: 'true' },
])('each film goes on where it was, in the $player player', async ({ videojs }) => {
  const onClose = vi.fn<() => void>();
  await renderPage(<VideoPlayerSlideShowComponent {...{ data, videojs, onClose }} />);
  expect(video()).toBeNull();
  await button('Play Waves').click();
  await expect.element(page.getByRole('dialog', { name: 'Waves' })).toBeVisible();
  await button('Play').click();
  await expect.poll(() => video()?.currentTime).toBeGreaterThan(0.2);
  video()!.currentTime = 60;
  await expect.poll(() => video()!.currentTime).toBeGreaterThan(60.2);

  await button('Rings that cross').click();
  await expect.poll(() => video()?.src).toMatch('pond');
  await expect.poll(() => video()!.currentTime).toBeGreaterThan(0);
  // Another medium pauses it, and the grid comes back.
  WidgetRegistry.registerWidget(() => undefined);
  await expect.element(page.getByText('Now Playing')).toBeVisible();
  const first = button('Four things to hear');
  // The list of the film before may still be on its way out.
  await expect.poll(() => first.elements()).toHaveLength(1);
  await first.click();
  await expect.poll(() => video()?.src).toMatch('lesson');
  await expect.poll(() => video()!.currentTime).toBeGreaterThan(60.2);

  await userEvent.keyboard('{Escape}');
  await expect.element(button('Play Waves')).toHaveFocus();
  expect(onClose).toHaveBeenCalledOnce();
  expect(video()).toBeNull();
  await button('Play Waves').click();
  await expect.element(page.getByText('Now Playing')).toBeVisible();
  await button('Play').click();
  await expect.poll(() => video()!.currentTime).toBeGreaterThan(60.2);
});

test('the keys that start a film pause it, also in the next one', async () => {
  await renderPage(<VideoPlayerSlideShowComponent data={data} isOpen />);
  button('Play').element().focus();
  await userEvent.keyboard('{Enter}');
  await expect.element(button('Pause')).toHaveFocus();
  button('Rings that cross').element().focus();
  await userEvent.keyboard('{Enter}');
  await expect.poll(() => video()?.src).toMatch('pond');
  await expect.element(button('Pause')).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  await expect.poll(() => video()!.paused).toBe(true);
});

test('a panel plays whatever film is pressed in it, also the one that is shown', async () => {
  await renderPage(<VideoJSPlayerSlideShowComponentNew data={{ ...data, gallery: [pond, rope] }} isOpen />);
  await button('1. Rings that cross').click();
  await expect.poll(() => video()?.currentTime).toBeGreaterThan(0.2);
  await button(/^2\. A pulse/).click();
  await expect.poll(() => video()?.src).toMatch('rope');
  await expect.poll(() => video()!.currentTime).toBeGreaterThan(0.2);
});

test('a course tells how far it was watched, goes on to the next film, and begins a seen one anew', async () => {
  await renderPage(<VideoJsCoursePlayerComponent data={{ ...data, gallery: [pond, rope] }} />);
  const [drops, pulse] = [button(/^Rings that cross/), button(/^A pulse comes back/)];
  await button('Play').first().click();
  await expect.poll(() => video()?.currentTime).toBeGreaterThan(0.2);
  await expect.element(page.getByText('9s', { exact: true })).toBeVisible();
  video()!.currentTime = 6;
  await expect.poll(() => video()!.currentTime).toBeGreaterThan(6.1);
  // Left at once, before it ends, and taken up again.
  (pulse.element() as HTMLElement).click();
  await expect.poll(() => video()?.src).toMatch('rope');
  await drops.click();
  await expect.poll(() => video()?.src).toMatch('pond');
  await expect.poll(() => video()!.currentTime).toBeGreaterThan(6.1);
  video()!.currentTime = 8.8;
  await expect.element(pulse).toHaveAttribute('aria-current', 'true');
  expect(document.querySelector('.item_0 .check-icon-wrapper')).not.toBeNull();
  expect(document.querySelector('.item_1 .check-icon-wrapper')).toBeNull();
  await drops.click();
  await expect.poll(() => video()?.src).toMatch('pond');
  await expect.poll(() => video()!.currentTime).toBeGreaterThan(0.5);
  expect(video()!.currentTime).toBeLessThan(5);
});

test('a film that is repeated stays on', async () => {
  await renderPage(
    <VideoPlayerSlideShowComponent
      data={{ ...data, gallery: [pond, rope] }}
      isOpen
      videojs
      enableAutoReplayFeature
    />,
  );
  await button('Play').click();
  await expect.poll(() => video()?.currentTime).toBeGreaterThan(0.2);
  await button('Settings').click();
  await page.getByText('Auto Replay').click();
  await page.getByText('On', { exact: true }).click();
  video()!.currentTime = 8.8;
  await expect.poll(() => video()!.currentTime).toBeLessThan(5);
  await expect.poll(() => video()!.currentTime).toBeGreaterThan(0.2);
  expect(video()).toMatchObject({ paused: false, src: pond.src });
});

test('a film that can’t be reached leaves the way to the others', async () => {
  const archive = { title: 'From the archive', src: 'https://media.velmora.example/assets/standing-wave' };
  await loadSampleEnvironment();
  vi.spyOn(window, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'));
  vi.spyOn(console, 'error').mockReturnValue();
  await renderPage(
    <VideoPlayerSlideShowComponent data={{ ...data, gallery: [pond, archive] }} isOpen videojs />,
  );
  await button('From the archive').click();
  await expect.element(button('Try again')).toBeVisible();
  await button('Rings that cross').click();
  await expect.poll(() => video()?.src).toMatch('pond');
  vi.restoreAllMocks();
});

test('a gallery without films draws nothing', async () => {
  const { container } = await renderPage(
    <VideoPlayerSlideShowComponent data={{ title: 'Waves', gallery: [] }} isOpen />,
  );
  expect(container).toHaveTextContent('');
});
