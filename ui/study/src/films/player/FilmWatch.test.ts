import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { FilmWatch } from './FilmWatch.ts';

beforeEach(() => {
  vi.useFakeTimers();
});

afterEach(() => {
  vi.useRealTimers();
});

function watchFilm() {
  const host = {
    onTick: vi.fn<(second: number) => void>(),
    onMark: vi.fn<(mark: { label: string }) => void>(),
    onSave: vi.fn<(second: number) => void>(),
  };
  const player = { second: 0 as number | false, getCurrentTime: () => player.second };
  const watch = new FilmWatch(() => host);
  watch.take(player);
  return { host, player, watch };
}

test('reports each mark once, when the film is watched there', () => {
  const { host, player, watch } = watchFilm();
  watch.start();
  for (const second of [9.5, 10.2, 19.9, 24, 26, 31]) {
    player.second = second;
    vi.advanceTimersByTime(1000);
  }
  expect(host.onMark.mock.calls.map(([mark]) => mark.label)).toEqual([
    '10 Seconds Mark',
    '25 Seconds Mark',
    '30 Seconds Mark',
  ]);
});

test('keeps the place at once as the player goes, also when that knows it no more', () => {
  const { host, player, watch } = watchFilm();
  watch.start();
  player.second = 42;
  vi.advanceTimersByTime(1000);
  expect(host.onSave).not.toHaveBeenCalled();
  player.second = false;
  watch.take(undefined);
  vi.advanceTimersByTime(5000);
  expect(host.onSave.mock.calls).toEqual([[42]]);
});

test('leaves the place of before to a film that has not played', () => {
  const { host, watch } = watchFilm();
  watch.take(undefined);
  expect(host.onSave).not.toHaveBeenCalled();
});

test('begins anew after the end, also when the player stands there as it goes', () => {
  const { host, player, watch } = watchFilm();
  watch.start();
  player.second = 250;
  watch.pause();
  watch.end();
  vi.advanceTimersByTime(1200);
  watch.take(undefined);
  expect(host.onSave.mock.calls).toEqual([[0], [0]]);
});
