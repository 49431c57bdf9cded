import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { Listening } from './Listening.ts';
import { getLastPlayedAudio, type ListeningLocation } from './listeningLocation.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const createSound = () =>
  Object.assign(new EventTarget(), { src: 'a.mp3', currentTime: 0, duration: 200.7 }) as HTMLAudioElement;
const ignore = { onPause: () => undefined, onEnd: () => undefined };

test('saves the place every minute, and that of the last entry when the same element goes on to another', () => {
  const saved: ListeningLocation[] = [];
  const listening = new Listening({ updateUserLastLocation: (location) => saved.push(location) });
  const places = () => saved.splice(0).map(({ id, offset }) => `${id} ${offset}`);
  const sound = createSound();
  const listen = (seconds: number) => {
    for (let second = 0; second < seconds; second += 1) {
      sound.currentTime += 1;
      sound.dispatchEvent(new Event('timeupdate'));
      vi.advanceTimersByTime(1000);
    }
  };

  listening.restart();
  listening.follow({ id: 'one', title: 'One', audioIndex: 0 }, sound, ignore);
  listen(150);
  expect(places()).toEqual(['one 60', 'one 120']);

  Object.assign(sound, { src: 'b.mp3', currentTime: 0, duration: Number.NaN });
  sound.dispatchEvent(new Event('timeupdate'));
  listening.restart();
  expect(places()).toEqual(['one 150']);
  listening.follow({ id: 'two', title: 'Two', audioIndex: 1 }, sound, ignore);
  listen(7);
  listening.save();
  expect(saved).toEqual([]);
  sound.currentTime = 9;
  Object.assign(sound, { duration: 90.5 });
  sound.dispatchEvent(new Event('loadeddata'));
  expect(saved.pop()).toEqual({
    activity: 'audio',
    type: 'audioUrn',
    id: 'two',
    offset: 7,
    duration: 90,
    audioIndex: 1,
    displayTitle: 'Two',
  });

  listening.keepPlaces(false);
  listening.save();
  expect(places()).toEqual([]);
  listening.keepPlaces(true);
  listening.end();
  expect(places()).toEqual(['two 9']);
  listen(120);
  expect(places()).toEqual([]);
});

test.each([
  { locations: undefined, entry: { id: 'one' } },
  {
    locations: [
      { key: 'audioUrn', value: 'two' },
      { key: 'audioOffset', value: 37 },
    ],
    entry: { id: 'two', startTime: 37 },
  },
  { locations: [{ key: 'audioUrn', value: 'gone' }], entry: { id: 'one' } },
])('begins with $entry for $locations', ({ locations, entry }) => {
  expect(getLastPlayedAudio([{ id: 'one' }, { id: 'two' }], locations)).toEqual(entry);
});
