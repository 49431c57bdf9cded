import { expect, test } from 'vitest';

import { cutPieces, isWideBar, placeMarker, toShare } from './markPlaces.ts';

test.each([
  { name: 'in a whole film', time: 30, place: 30 },
  { name: 'at the start of a whole film', time: 0, place: 0 },
  { name: 'past the end of a film', time: 121, place: undefined },
  { name: 'in a clip', time: 70, startTime: 60, place: 10 },
  { name: 'at the start of a clip', time: 60, startTime: 60, place: undefined },
  { name: 'at the end of a clip', time: 180, startTime: 60, place: undefined },
  { name: 'where a clip starts with the film', time: 0, startTime: 0, place: undefined },
])('a mark $name', ({ time, startTime, place }) => {
  expect(placeMarker({ time }, { startTime, duration: 120 })).toBe(place);
});

test('sections follow each other to the end of the film, in whole and as a clip', () => {
  const type = 'section';
  const sections = [
    { type, time: 0, endTime: 60 },
    { type, time: 60 },
    { type, time: 60, endTime: 60 },
    { type, time: 60 },
  ];
  const cut = (startTime: number | undefined, duration: number, list = sections) =>
    cutPieces(list, { startTime, duration }).map(({ index, start, end }) => [index, start, end]);
  expect(cut(undefined, 90)).toEqual([
    [0, 0, 60],
    [3, 60, 90],
  ]);
  expect(cut(30, 40)).toEqual([
    [0, 0, 30],
    [3, 30, 40],
  ]);
  expect(toShare(30, 90)).toBe('33.33%');
  // Sections that overlap would make the bar longer than the film.
  expect(cut(0, 90, [{ type, time: 10, endTime: 70 }, ...sections])).toEqual([
    [0, 10, 70],
    [4, 70, 90],
  ]);
});

test('there is room for sections above 350 pixels, and in the full view', () => {
  const wrapper = (clientWidth: number) => ({ clientWidth }) as HTMLElement;
  const isWide = (width: number, fullScreenMode = false) =>
    isWideBar({ fullScreenMode, videoElementWrapper: wrapper(width) });
  expect([isWide(350), isWide(351), isWide(350, true)]).toEqual([false, true, true]);
});
