import { EventProvider } from '@velmora/framework/analytics';
import { eventBus } from '@velmora/framework/bus';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { page, userEvent } from 'vitest/browser';

import { makePlaylist } from '../../samples/playlist.ts';
import { makeSound } from '../../samples/sound.ts';
import type { AudioPlayback } from '../container/audioPlayback.ts';
import { AudioPlaylist } from './AudioPlaylist.tsx';
import { AudioPlaylistDrawer } from './AudioPlaylistDrawer.tsx';
import type { AudioPlaylistProps } from './usePlaylistTree.ts';

beforeEach(() => page.viewport(1000, 700));

async function show(properties: AudioPlaylistProps = {}) {
  let playback!: AudioPlayback;
  const data = makePlaylist();
  const draw = (changes: AudioPlaylistProps = {}) => (
    <div style={{ height: 400, width: 400 }}>
      <AudioPlaylist data={data} getRef={(one) => (playback = one)} {...properties} {...changes} />
    </div>
  );
  const screen = await render(draw());
  playback.audio.muted = true;
  await expect.element(screen.getByRole('button').first()).toBeVisible();
  return {
    screen,
    audio: playback.audio,
    row: (name: string | RegExp) => screen.getByRole('list').first().getByRole('button', { name }),
    change: (changes: AudioPlaylistProps) => screen.rerender(draw(changes)),
  };
}

/** 60 recordings in one open chapter. */
const longBook = {
  list: [
    {
      id: 'all',
      title: 'All',
      items: Array.from({ length: 60 }, (_, number) => ({
        id: `${number}`,
        title: `Recording ${number}`,
        audio: { id: `audio-${number}`, src: makeSound(30) },
      })),
    },
  ],
};

const findList = () => document.querySelector('.audio-playlist_items')!;

describe('the playlist', () => {
  test('walks through its chapters by buttons, by rows and by itself', async () => {
    const { screen, audio, row } = await show();
    await expect.element(row('Before you listen')).toHaveAttribute('aria-current', 'true');
    const previous = screen.getByRole('button', { name: 'Previous' });
    await expect.element(previous).toHaveAttribute('aria-disabled', 'true');
    expect(audio.paused).toBe(true);

    await screen.getByRole('button', { name: 'Next', exact: true }).click();
    await expect.element(row('What a plucked string does')).toHaveAttribute('aria-current', 'true');
    await expect.poll(() => audio.duration).toBe(20);
    audio.currentTime = 19.9;
    await expect.element(row('Shorter strings')).toHaveAttribute('aria-current', 'true');

    await row(/^Strings/).click();
    expect(row('Shorter strings').query()).toBeNull();
    await expect.element(row('Now Playing Strings')).toBeVisible();
    await row('Pipes').click();
    await row('Air that swings').click();
    await expect.element(row('Air that swings')).toHaveAttribute('aria-current', 'true');
    await expect
      .element(screen.getByRole('button', { name: 'Next', exact: true }))
      .toHaveAttribute('aria-disabled', 'true');
    expect(row('A table').query()).toBeNull();
  });

  test('changes its speed within its own list, by keyboard', async () => {
    const { screen, audio } = await show();
    const speed = screen.getByRole('button', { name: /^Playback Speed/ });
    // The pointer still lies where the last test left it.
    await screen.getByRole('heading').hover();
    speed.element().focus();
    await userEvent.keyboard('{Enter}{Tab}{Enter}{Enter}');
    expect(audio.playbackRate).toBe(1.5);
    await userEvent.keyboard('{Enter}{Enter}');
    expect(audio.playbackRate).toBe(3);
    await expect.element(speed).toHaveFocus();
    await userEvent.keyboard('{Shift>}{Tab}{/Shift}{Enter}');
    expect(audio.playbackRate).toBe(2);
  });

  test('begins with the item that its host names, and shows another one on demand', async () => {
    const { row, change, audio } = await show({
      data: longBook,
      childrenField: 'items',
      playAudio: { id: 'audio-2', offset: 12 },
      scrollToAudio: { audioId: 'audio-2' },
    });
    await expect.element(row('Recording 2').first()).toHaveAttribute('aria-current', 'true');
    expect(audio.currentTime).toBe(12);
    await change({ scrollToAudio: { audioId: 'audio-40', updateScroll: true } });
    const top = () => Math.round(row('Recording 40').element().getBoundingClientRect().top);
    await expect.poll(top).toBe(Math.round(findList().getBoundingClientRect().top));
  });

  test('takes a list that comes later, under names of its own, and goes on in a longer one', async () => {
    const [one, two] = ['One', 'Two'].map((name) => ({ name, audio: { id: name, src: makeSound(100) } }));
    const { screen, row, change, audio } = await show({ data: {}, titleField: 'name' });
    await change({ data: { list: [one!] } });
    await expect.element(screen.getByRole('heading', { name: 'One' })).toBeVisible();
    audio.currentTime = 12;
    await change({ data: { list: [two!, one!] } });
    await expect.element(row('One')).toHaveAttribute('aria-current', 'true');
    await expect.element(row('Two')).not.toHaveAttribute('aria-current', 'true');
    expect(audio.currentTime).toBe(12);
  });

  test('minimised, it keeps its place and reports', async () => {
    const dispatch = vi.spyOn(EventProvider.getEventManager(), 'dispatch');
    const onScrolledPastAudioControls = vi.fn<(isInView: boolean) => void>();
    const { screen, change } = await show({
      data: longBook,
      childrenField: 'items',
      playAudio: { id: 'audio-2' },
      analyticsEventData: { event: 'x' },
      onScrolledPastAudioControls,
    });
    findList().scrollTop = 500;
    await expect.poll(() => onScrolledPastAudioControls.mock.calls).toEqual([[false]]);
    await change({ isMinimized: true });
    await expect.element(screen.getByRole('list')).not.toBeInTheDocument();
    expect(screen.getByRole('slider').elements()).toHaveLength(1);
    await change({ isMinimized: false });
    expect(findList().scrollTop).toBe(500);
    const events = dispatch.mock.calls.map(([event]) => event);
    expect(events.map(({ action }) => action)).toEqual(['Collapse Playlist', 'Open Playlist']);
    expect(events[0]).toMatchObject({
      event: 'x',
      event_category: 'Audio Book',
      event_label: 'Collapse Mode: Partial',
    });
  });

  test('in the default look, its list pauses the player while it is open', async () => {
    const { screen, audio } = await show({ ui: 'DEFAULT' });
    await screen.getByRole('button', { name: 'Play Before you listen' }).click();
    await expect.poll(() => audio.paused).toBe(false);
    await screen.getByRole('button', { name: 'Open Playlist' }).click();
    await expect.element(screen.getByRole('list')).toBeVisible();
    await expect.poll(() => audio.paused).toBe(true);
    await screen.getByRole('button', { name: 'Close Playlist' }).click();
    await expect.poll(() => audio.paused).toBe(false);
    expect(screen.getByRole('list').query()).toBeNull();
  });
});

test('the drawer folds to a strip, and tells the page', async () => {
  const publish = vi.spyOn(eventBus, 'publish');
  const onClose = vi.fn<() => void>();
  const screen = await render(<AudioPlaylistDrawer data={makePlaylist()} onClose={onClose} />);
  const drawer = screen.getByRole('complementary', { name: 'Playlist' });
  const width = () => drawer.element().getBoundingClientRect().width;
  expect(width()).toBe(400);
  const title = drawer.getByRole('heading', { name: 'Before you listen' });
  await expect.element(title).toBeVisible();

  drawer.getByRole('button', { name: 'Minimize' }).element().focus();
  await userEvent.keyboard('{Enter}');
  await expect.poll(width).toBe(80);
  await expect.element(drawer.getByRole('button', { name: 'Open Playlist' })).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  await expect.element(title).toBeVisible();
  expect(width()).toBe(400);

  await drawer.getByRole('button', { name: 'Close Playlist' }).click();
  expect(onClose).toHaveBeenCalledOnce();
  expect(publish.mock.calls).toEqual([
    ['AUDIOPLAYLISTDRAWER-COLLAPSE'],
    ['AUDIOPLAYLISTDRAWER-EXPAND'],
    ['AUDIOPLAYLISTDRAWER-CLOSE'],
  ]);
});
