import { eventBus } from '@velmora/framework/bus';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { page, userEvent } from 'vitest/browser';

import { makeSound } from '../../samples/sound.ts';
import { AudioHotspot } from '../hotspot/AudioHotspot.tsx';
import { AudioButton } from './AudioButton.tsx';
import {
  PlaylistAudioPlayerComponent,
  type PlaylistAudioPlayerProps,
} from './PlaylistAudioPlayerComponent.tsx';
import type { PlaylistStatusPayload } from './playlistTopics.ts';

const [pluck, fret] = [makeSound(100), makeSound(101)];

beforeEach(() => page.viewport(1000, 700));

async function show(properties: PlaylistAudioPlayerProps = {}) {
  const draw = (changes: PlaylistAudioPlayerProps = {}) => (
    <>
      <PlaylistAudioPlayerComponent showPlayer {...properties} {...changes} />
      <AudioButton id="pluck" title="<i>Plucked</i>" src={pluck} duration={100_000} />
      <AudioButton id="fret" title="Shorter" src={fret} />
    </>
  );
  const screen = await render(draw());
  const audio = document.querySelector<HTMLAudioElement>('audio[data-velmora-player]')!;
  audio.muted = true;
  return { screen, audio, change: (changes: PlaylistAudioPlayerProps) => screen.rerender(draw(changes)) };
}

function hear<Topic extends keyof BusTopics>(topic: Topic) {
  const listener = vi.fn<(...message: BusTopics[Topic]) => void>();
  eventBus.on(topic, listener);
  return listener;
}

/** A file is told by its length. Before it plays, its own start would undo a seek. */
async function hearFile(audio: HTMLAudioElement, length: number) {
  await expect.poll(() => [audio.duration, !audio.paused && audio.currentTime > 0.1]).toEqual([length, true]);
}

describe('the playlist player', () => {
  test('plays what rows ask for, and goes on where each of them was', async () => {
    const { screen, audio } = await show();
    const [first, second] = [/^Plucked/, /^Shorter/].map((name) => screen.getByRole('button', { name }));
    await first!.click();
    await expect.poll(() => audio.paused).toBe(false);
    await expect.element(screen.getByRole('heading', { name: 'Plucked' })).toBeVisible();
    await screen.getByRole('button', { name: 'Forward Audio to 10 seconds' }).click();
    expect(audio.currentTime).toBeGreaterThanOrEqual(10);

    await second!.click();
    await expect.element(first!).toHaveAttribute('aria-pressed', 'false');
    await expect.element(second!).toHaveAttribute('aria-pressed', 'true');
    expect(audio.currentTime).toBeLessThan(5);
    await first!.click();
    await expect.poll(() => audio.currentTime).toBeGreaterThanOrEqual(10);
    expect(audio.src).toBe(pluck);
    await screen.getByRole('button', { name: 'Pause Plucked' }).click();
    await expect.element(first!).toHaveAttribute('aria-pressed', 'false');

    // Heard to its end, it begins anew.
    await first!.click();
    await hearFile(audio, 100);
    audio.currentTime = 99.9;
    await expect.poll(() => audio.ended).toBe(true);
    await second!.click();
    await hearFile(audio, 101);
    await first!.click();
    await hearFile(audio, 100);
    expect(audio.currentTime).toBeLessThan(5);
  });

  test('plays the files of an item one after another', async () => {
    const { audio } = await show();
    const ended = hear('PLAYLIST-PLAYPEND');
    const src = [makeSound(1), makeSound(2), makeSound(3)];
    eventBus.publish('PLAYLIST-PLAYPAUSE', { id: 'book', src, currentSrcIndex: 1, isPlaying: true });
    await hearFile(audio, 2);
    audio.currentTime = 1.9;
    await hearFile(audio, 3);
    expect(ended).not.toHaveBeenCalled();
    audio.currentTime = 2.9;
    await expect.poll(() => ended.mock.calls).toEqual([[{ id: 'book' }]]);
  });

  test('stays with the file of an item that its row pauses, until the item is over', async () => {
    const [screen, src] = [await render(<PlaylistAudioPlayerComponent showPlayer />), [fret, makeSound(3)]];
    const audio = document.querySelector<HTMLAudioElement>('audio[data-velmora-player]')!;
    audio.muted = true;
    await screen.rerender(
      <>
        <PlaylistAudioPlayerComponent showPlayer />
        <AudioButton id="book" title="Book" src={src} />
        <AudioButton id="pluck" title="Plucked" src={pluck} />
      </>,
    );
    const [row, other] = [/^Book/, /^Plucked/].map((name) => screen.getByRole('button', { name }));
    await row!.click();
    await hearFile(audio, 101);
    audio.currentTime = 100.9;
    await hearFile(audio, 3);
    await row!.click();
    expect([audio.duration, audio.paused]).toEqual([3, true]);
    await other!.click();
    await hearFile(audio, 100);
    await row!.click();
    await hearFile(audio, 3);
    audio.currentTime = 2.9;
    await expect.poll(() => audio.ended).toBe(true);
    await row!.click();
    await hearFile(audio, 101);
  });

  test('shows the item that was played last, and plays on when it is closed', async () => {
    const status = hear('PLAYLIST-PLAYEROPEN');
    const onClose = vi.fn<() => void>();
    const closed = hear('PLAYLIST-PLAYERCLOSE');
    const lastPlayed = { id: 'pluck', title: 'Plucked', src: pluck, startTime: 42 };
    const { screen, audio, change } = await show({ lastPlayed, onClose });
    expect(status.mock.lastCall?.[0]).toMatchObject<Partial<PlaylistStatusPayload>>({
      id: 'pluck',
      isPlaying: false,
    });
    await expect.poll(() => audio.currentTime).toBe(42);

    await screen.getByRole('button', { name: 'Play Plucked' }).click();
    await expect.poll(() => audio.paused).toBe(false);
    await screen.getByRole('button', { name: 'Close' }).click();
    expect(screen.getByRole('dialog').query()).toBeNull();
    expect(onClose).toHaveBeenCalledOnce();
    expect(closed.mock.calls).toEqual([[{ id: 'pluck', isPlaying: true }]]);
    expect(audio.paused).toBe(false);

    await change({ showPlayer: false });
    await change({ showPlayer: true });
    await expect.element(screen.getByRole('dialog')).toBeVisible();
    await screen.unmount();
    expect(onClose).toHaveBeenCalledOnce();
  });

  test('opens its list, and keeps the focus among its parts', async () => {
    const handleExpand = vi.fn<(isExpanded: boolean) => void>();
    const { screen } = await show({ playlistContent: <p>All recordings</p>, handleExpand });
    const dialog = screen.getByRole('dialog');
    const expand = dialog.getByRole('button').first();
    expand.element().focus();
    await userEvent.keyboard('{Enter}');
    await expect.element(screen.getByText('All recordings')).toBeVisible();
    expect(handleExpand).toHaveBeenCalledWith(true);
    screen.getByText('Dialog Content Ends').last().element().focus();
    await userEvent.keyboard('{Tab}');
    await expect.element(expand).toHaveFocus();
  });

  test('gives way to other media', async () => {
    const { screen, audio } = await show();
    const status = hear('PLAYLIST-PLAYPAUSE-UPDATE');
    await screen.getByRole('button', { name: /Plucked/ }).click();
    await expect.poll(() => audio.paused).toBe(false);
    await screen.rerender(
      <>
        <PlaylistAudioPlayerComponent showPlayer />
        <AudioHotspot url={fret} />
      </>,
    );
    await screen.getByRole('button', { name: 'Play Audio' }).click();
    await expect.element(screen.getByRole('button', { name: 'Pause Audio' })).toBeVisible();
    expect(audio.paused).toBe(true);
    await expect.poll(() => status.mock.lastCall?.[0].isPlaying).toBe(false);
  });
});

test('a hotspot plays its files to the last one and starts over, as loud as other players are by now', async () => {
  const screen = await render(<AudioHotspot url={[makeSound(1), makeSound(2)]} />);
  const audio = document.querySelector<HTMLAudioElement>('audio[data-velmora-player]')!;
  audio.muted = true;
  localStorage.setItem('FerrowVolumeControl.volume', '0.3');
  await screen.getByRole('button', { name: 'Play Audio' }).click();
  await expect.poll(() => audio.volume).toBe(0.3);
  localStorage.clear();
  await hearFile(audio, 2);
  audio.currentTime = 1.9;
  await expect.element(screen.getByRole('button', { name: 'Play Audio' })).toBeVisible();
  await expect.poll(() => audio.duration).toBe(1);
});

test('a hotspot stops when its host gives it another file', async () => {
  const screen = await render(<AudioHotspot url={pluck} />);
  const audio = document.querySelector<HTMLAudioElement>('audio[data-velmora-player]')!;
  audio.muted = true;
  await screen.getByRole('button', { name: 'Play Audio' }).click();
  await expect.element(screen.getByRole('button', { name: 'Pause Audio' })).toBeVisible();
  await screen.rerender(<AudioHotspot url={fret} />);
  await expect.element(screen.getByRole('button', { name: 'Play Audio' })).toBeVisible();
  await expect.poll(() => [audio.duration, audio.paused]).toEqual([101, true]);
});
