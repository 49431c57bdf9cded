import { EventProvider } from '@velmora/framework/analytics';
import { eventBus } from '@velmora/framework/bus';
import { WidgetRegistry } from '@velmora/framework/media';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { userEvent } from 'vitest/browser';

import { DeviceDetection } from '../core/devices/deviceDetection.ts';
import { makeCaptions, makeSound } from '../samples/sound.ts';
import { AudioPlayerComponent } from './AudioPlayerComponent.tsx';
import type { AudioPlayback } from './container/audioPlayback.ts';
import type { AudioPlayerProps } from './container/audioPlayerProps.ts';

beforeEach(() => localStorage.clear());

const captions = [
  { title: 'English', src: makeCaptions([{ start: 0, end: 100, text: 'A string moves' }]) },
  { title: 'Español', src: makeCaptions([{ start: 0, end: 100, text: 'Una cuerda se mueve' }]) },
];

async function play(properties: Partial<AudioPlayerProps> = {}) {
  let playback!: AudioPlayback;
  const onEvent = vi.fn<(event: Record<string, unknown>) => void>();
  const draw = (changes: Partial<AudioPlayerProps> = {}) => (
    <EventProvider onEvent={onEvent} disableAnalytics>
      <AudioPlayerComponent
        url={url}
        title="Sound"
        getRef={(one) => (playback = one)}
        {...properties}
        {...changes}
      />
    </EventProvider>
  );
  const url = makeSound(100);
  const screen = await render(draw());
  playback.audio.muted = true;
  return {
    screen,
    playback,
    audio: playback.audio,
    change: (changes: Partial<AudioPlayerProps>) => screen.rerender(draw(changes)),
    actions: () => onEvent.mock.calls.map(([{ action }]) => action),
  };
}

test('by keyboard alone: plays, shows captions, goes on faster, and keeps its volume', async () => {
  const { screen, audio, actions } = await play({ captions });
  await expect.element(screen.getByRole('heading', { name: 'Sound' })).toBeVisible();
  expect(screen.getByRole('button').elements()).toHaveLength(1);

  await userEvent.tab();
  await userEvent.keyboard(' ');
  await expect.element(screen.getByRole('button', { name: 'Pause' })).toHaveFocus();
  await userEvent.tab();
  await expect.element(screen.getByRole('slider', { name: 'Progress Bar' })).toHaveFocus();
  await userEvent.tab();
  await userEvent.keyboard('{ArrowDown}');
  expect(audio.volume).toBe(0.95);

  screen.getByRole('button', { name: '1x' }).element().focus();
  await userEvent.keyboard('{Enter}');
  expect(audio.playbackRate).toBe(1.25);
  await userEvent.tab();
  await userEvent.keyboard('{Enter}');
  await expect.element(screen.getByRole('menuitemradio', { name: 'None', checked: true })).toHaveFocus();
  await userEvent.keyboard('{ArrowDown}{ArrowDown}{Enter}');
  await expect.element(screen.getByText('Una cuerda se mueve')).toBeVisible();
  await expect.element(screen.getByRole('button', { name: 'Subtitles & CC' })).toHaveFocus();

  await userEvent.keyboard('{Enter}{Escape}');
  expect(screen.getByRole('menu').query()).toBeNull();
  await expect.element(screen.getByRole('button', { name: 'Subtitles & CC' })).toHaveFocus();
  await userEvent.keyboard('m');
  expect(audio.volume).toBe(0);
  expect(actions()).toEqual(['Play']);

  await screen.unmount();
  expect(audio.paused).toBe(true);
  await userEvent.keyboard('m');
  const next = await play();
  expect(next.audio.volume).toBe(0);
});

test('one medium plays at a time, whoever owns it', async () => {
  const plain = document.body.appendChild(new Audio(makeSound(100)));
  plain.muted = true;
  const stopVideo = vi.fn<() => void>();
  const first = await play();
  const second = await play();
  await plain.play();
  WidgetRegistry.registerWidget(stopVideo);

  first.playback.play();
  await expect.poll(() => [plain.paused, first.playback.state.isPlaying]).toEqual([true, true]);
  expect(stopVideo).toHaveBeenCalledOnce();
  second.playback.play();
  await expect.poll(() => first.playback.state.isPlaying).toBe(false);
  await first.screen.unmount();
  expect(WidgetRegistry.activeWidget.cbk).toBeDefined();
  plain.remove();
});

test('a clip plays from its start to its end, and starts anew when its host moves it', async () => {
  const onEndEvent = vi.fn<() => void>();
  const { playback, audio, change, actions } = await play({ startTime: 20, endTime: 20.3, onEndEvent });
  playback.togglePlay();
  await expect.poll(() => onEndEvent.mock.calls.length).toBe(1);
  expect(audio.paused).toBe(true);
  expect(actions()).toEqual(['Play', 'End']);

  await change({ startTime: 50, endTime: 60, onEndEvent });
  expect(audio.currentTime).toBe(50);
  expect(playback.state).toMatchObject({ hasPlayed: false, startTime: 50, endTime: 60 });
});

test('a clip that lies behind the end is none, also when it comes later', async () => {
  const clip = { startTime: 500, endTime: 600 };
  const { playback, audio, change } = await play(clip);
  const whole = { startTime: false, endTime: false, currentTime: 0 };
  await expect.poll(() => playback.state).toMatchObject({ ...whole, duration: 100_000 });
  expect(audio.currentTime).toBe(0);
  await change({ startTime: 10, endTime: 20 });
  await change(clip);
  await expect.poll(() => playback.state).toMatchObject(whole);
});

test('a clip that ends before it starts has no end', async () => {
  const { playback, audio } = await play({ startTime: 50, endTime: 20 });
  playback.play();
  await expect.poll(() => audio.currentTime).toBeGreaterThan(50.3);
});

test('a player without a volume control is heard, although another one was muted', async () => {
  localStorage.setItem('FerrowVolumeControl.volume', '0');
  const { playback, audio } = await play({ type: 'assessment' });
  playback.play();
  await expect.poll(() => audio.currentTime).toBeGreaterThan(0);
  expect(audio.volume).toBe(0.5);
});

test('a message on the bus toggles every player, whatever it names', async () => {
  const { playback } = await play({ id: 'one' });
  eventBus.publish('audio_player_play', { id: 'another' });
  await expect.poll(() => playback.state.isPlaying).toBe(true);
});

test('an audio that can’t be loaded goes back to its play button', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const { screen, playback } = await play({ url: '/missing.m4a' });
  await screen.getByRole('button', { name: 'Play Sound' }).click();
  await expect.poll(() => warn.mock.calls.length).toBe(1);
  await expect.poll(() => playback.state.isPlaying).toBe(false);
});

describe('seeks before the audio can take a position', () => {
  const report = vi.fn<(isFailure: boolean, report: object) => void>();
  const loaded = async (audio: HTMLAudioElement) =>
    expect.poll(() => audio.readyState).toBeGreaterThanOrEqual(HTMLMediaElement.HAVE_METADATA);

  test('wait as per cents of a length that isn’t known yet', async () => {
    const { playback, audio } = await play({ startTime: 10 });
    playback.setState({ showProgress: true });
    vi.spyOn(playback, 'getDuration').mockReturnValueOnce(NaN);
    playback.seek('50', report);
    expect(report).toHaveBeenLastCalledWith(false, {
      isMediaElementUpdated: false,
      currentTimeToBeUpdated: 50,
    });
    await loaded(audio);
    audio.dispatchEvent(new Event('timeupdate'));
    expect(audio.currentTime).toBe(60);
    playback.seek('later', report);
    expect(report).toHaveBeenCalledOnce();
  });

  test('wait on Apple’s browsers, in silence', async () => {
    const { playback, audio } = await play();
    await loaded(audio);
    vi.spyOn(DeviceDetection, 'isSafari').mockReturnValue(true);
    playback.setState({ showProgress: true });
    playback.seek(30);
    expect([audio.currentTime, audio.volume]).toEqual([0, 0]);
    audio.dispatchEvent(new Event('timeupdate'));
    expect([audio.currentTime, audio.volume]).toEqual([30, 0]);
    audio.dispatchEvent(new Event('timeupdate'));
    expect(audio.volume).toBe(1);
  });
});

test('tells of a file that can’t be played, and tries it again', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const onFailure = vi.fn<() => void>();
  const stopListening = eventBus.on('MEDIA-FAILED', onFailure);
  const { screen, audio } = await play({ url: URL.createObjectURL(new Blob(['no sound'])) });
  await expect.poll(() => audio.error).not.toBeNull();
  expect(onFailure).not.toHaveBeenCalled();
  for (const count of [1, 2]) {
    await screen.getByRole('button', { name: 'Play Sound' }).click();
    await expect.poll(() => onFailure.mock.calls.length).toBe(count);
    await expect.poll(() => audio.paused).toBe(true);
  }
  stopListening();
});
