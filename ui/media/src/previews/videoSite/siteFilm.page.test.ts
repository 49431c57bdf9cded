import { WidgetRegistry } from '@velmora/framework/media';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { SiteFilm, type SiteFilmOwner } from './siteFilm.ts';
import type { SitePlayer, SiteState } from './sitePlayer.ts';

beforeEach(() => vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  WidgetRegistry.unRegisterWidget();
});

const NUMBERS: Record<string, number> = { unstarted: -1, ended: 0, playing: 1, paused: 2, buffering: 3 };

/** A film whose site answers as the test tells. */
function openFilm() {
  const calls: string[] = [];
  const note = (name: string) => () => void calls.push(name);
  const site = {
    state: '' as SiteState,
    facts: { currentTime: 0, duration: 60 },
    ...Object.fromEntries(
      ['play', 'pause', 'stop', 'seekTo', 'load'].map((name) => [name, note(`site ${name}`)]),
    ),
  } as unknown as SitePlayer;
  const owner: SiteFilmOwner = {
    id: 'film',
    report: () => undefined,
    tell: (event) => void calls.push(event),
    focusFrame: () => undefined,
    focusButton: note('focus'),
  };
  const film = new SiteFilm({ current: owner });
  const say = (state: SiteState) => {
    site.state = state;
    film.receive(state, NUMBERS[state]!);
  };
  film.begin(site);
  film.play();
  say('buffering');
  say('playing');
  calls.length = 0;
  return { film, say, calls };
}

test('takes a pause that ends at once for a pulled bar, and a longer one for a pause', () => {
  const { film, say, calls } = openFilm();
  say('paused');
  vi.advanceTimersByTime(100);
  say('playing');
  vi.advanceTimersByTime(1000);
  expect(calls).toEqual([]);
  expect(film.state.isPlaying).toBe(true);
  say('paused');
  vi.advanceTimersByTime(150);
  expect(calls).toEqual(['pause', 'focus']);
  expect(film.state.isPlaying).toBe(false);
});

test('gives way to another medium, and leaves the keys and its turn alone', () => {
  const { film, say, calls } = openFilm();
  const other = vi.fn<() => void>();
  WidgetRegistry.registerWidget(other);
  say('paused');
  expect(calls).toEqual(['site pause', 'pause']);
  expect(WidgetRegistry.activeWidget.cbk).toBe(other);
  film.end();
  expect(WidgetRegistry.activeWidget.cbk).toBe(other);
});

test('a leap while it plays is no other play, and the pause after the end takes its time', () => {
  const { film, say, calls } = openFilm();
  film.seekTo(30);
  say('buffering');
  say('playing');
  expect(calls).toEqual(['site seekTo']);
  say('ended');
  say('paused');
  vi.advanceTimersByTime(6000);
  expect(calls).toEqual(['site seekTo', 'site stop', 'ended']);
  vi.advanceTimersByTime(400);
  expect(calls.at(-2)).toBe('pause');
});

test('plays again at once after a leap that was paused, and after the end', () => {
  const { film, say, calls } = openFilm();
  film.seekTo(30);
  film.pause();
  say('paused');
  film.play();
  say('playing');
  expect(film.state).toMatchObject({ isPlaying: true, showProgress: false });
  say('ended');
  // The site does so by itself.
  say('paused');
  film.replay();
  say('playing');
  expect(film.state).toMatchObject({ isPlaying: true, showProgress: false });
  film.pause();
  say('paused');
  calls.length = 0;
  vi.advanceTimersByTime(7000);
  expect(calls).toEqual([]);
});

test('waits where it was when its page is turned and comes back', () => {
  const { film, calls } = openFilm();
  const site = film.site!;
  site.facts.currentTime = 30;
  film.leave();
  film.end();
  film.begin(site);
  expect(calls).toEqual(['site pause', 'pause', 'ready']);
  film.play();
  expect(calls.slice(3)).toEqual(['site load', 'site play']);
});

test('offers its button again when the site doesn’t begin', () => {
  const { film, say } = openFilm();
  film.pause();
  say('paused');
  film.play();
  expect(film.state.showProgress).toBe(true);
  say('unstarted');
  expect(film.state).toMatchObject({ showProgress: false, isPlaying: false });
});
