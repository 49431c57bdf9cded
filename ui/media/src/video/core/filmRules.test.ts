/*
 * Checks the rules of the film core that work on plain values: choice of source, clips and
 * sections, marks, seconds, notes and heights. Each test hands in small records and compares what
 * comes back, so no player or page is needed. Only the reporter of seconds keeps state between
 * calls, which makes the order of the steps in its test matter.
 */
import { describe, expect, test, vi } from 'vitest';

import { findNote } from './annotationNote.ts';
import { chooseSource, listDescriptions, readSource } from './filmSource.ts';
import { cutChapters, cutSections, findClip, mergeMarkers, type PlayRange } from './markupRules.ts';
import { findHeights } from './pictureHeights.ts';
import { SecondReporter } from './secondReporter.ts';
import { findForwardTarget } from './timeOperations.ts';

const STREAM = 'application/x-mpegURL';

describe('a film’s source', () => {
  // A hint of a stream wins wherever it stands: in the given type, before a query, or in a
  // `mimeType` parameter, even against a given `video/mp4`.
  test.each([
    { src: 'a.mp4', srcType: undefined, type: 'video/mp4' },
    { src: 'a', srcType: 'video/m3u8', type: STREAM },
    { src: 'https://x.example/a.m3u8?b=1', srcType: undefined, type: STREAM },
    { src: 'https://x.example/ID?mimeType=m3u', srcType: 'video/mp4', type: STREAM },
  ])('$src as $srcType is $type', ({ src, srcType, type }) => {
    expect(readSource(src, srcType)).toEqual({ src, type });
  });

  // A soundtrack and a stream address are not enough: without the enabling flag the file is
  // chosen.
  test('is the stream where a film has several soundtracks', () => {
    const item = { url: 'a.mp4', hlsVideoSrc: 'a.m3u8', isAudioTrackAvailable: true };
    expect(chooseSource({ ...item, enableHLSAudioSrcForAudioTrack: true }).src).toBe('a.m3u8');
    expect(chooseSource(item).src).toBe('a.mp4');
  });

  // The plain film keeps its label; the description that clashes with it is renamed by the
  // function passed in.
  test('stands before its descriptions, and shares no label with them', () => {
    const plain = { label: 'English', src: 'a.mp4', default: true };
    const list = listDescriptions([{ label: 'English', src: 'b.mp4' }], plain, (label) => `${label} (AD)`);
    expect(list.map(({ label }) => label)).toEqual(['English', 'English (AD)']);
  });
});

// Without an `endTime` the target stops just short of the duration, 99.97 of 100; with one it may
// be the end itself, and at the end there is none. The last row shows that times count from the
// start of the film, not of the clip: 62 leads to 72 although the duration is 30.
test.each([
  { now: 12.34, duration: 100, target: 22.3 },
  { now: 95.2, duration: 100, startTime: 0, target: 99.97 },
  { now: 15, duration: 20, endTime: 20, target: 20 },
  { now: 20, duration: 20, endTime: 20, target: null },
  { now: 62, duration: 30, startTime: 60, endTime: 90, target: 72 },
])('ten seconds on from $now is $target', ({ now, target, ...range }) => {
  expect(findForwardTarget(now, range)).toBe(target);
});

describe('a clip', () => {
  const clips = [{ id: '7', in: '00:01:00', out: '00:01:30' }];
  const markup = { navigation: { clips, audioDescription: { clips: [] } } };

  // The id is text in the markup but may be asked for as a number. With a description chosen, the
  // clip of the plain version no longer counts.
  test('is found by its number, but only in the version that plays', () => {
    expect(findClip(7, markup, null)).toEqual({ startTime: 60, endTime: 90, duration: 30 });
    expect(findClip(7, markup, { label: 'Described', src: 'b.mp4' })).toBeNull();
  });

  // The section before the clip goes, the one across its start begins at 60, and the open one gets
  // the clip's end. When none is left the result is false, not an empty list.
  test('cuts the sections to it', () => {
    const section = { markerClass: 'line-marker' as const, id: '', data: {}, children: [] };
    const sections = [
      { ...section, time: 0, endTime: 50 },
      { ...section, time: 50, endTime: 70 },
      { ...section, time: 70 },
    ];
    const cut = cutSections(sections, { startTime: 60, endTime: 90 });
    expect(cut && cut.map(({ time, endTime }) => [time, endTime])).toEqual([
      [60, 70],
      [70, 90],
    ]);
    expect(cutSections(sections.slice(0, 1), { startTime: 60, endTime: 90 })).toBe(false);
  });

  // Chapters are kept whole, not trimmed as sections are. The one that starts at 90, just where
  // the clip ends, is left out, and an empty range keeps them all.
  test('has the chapters that it plays some of', () => {
    const chapter = (start: string, endtimestamp?: string) => ({ timestamps: [start], endtimestamp });
    const sections = [
      chapter('00:00:00', '00:00:50'),
      chapter('00:00:50', '00:01:10'),
      chapter('00:01:10', '00:01:30'),
      chapter('00:01:30'),
    ];
    const read = (range: PlayRange) => cutChapters({ navigation: { sections } }, range).navigation.sections;
    expect(read({ startTime: 60, endTime: 90 })).toEqual(sections.slice(1, 3));
    expect(read({})).toEqual(sections);
  });
});

// The diamond at 20 gives way to the one at 5, the circle stays, and the result is in order of
// time.
test('new marks replace those of their own kind', () => {
  const mark = (markerClass: 'circle' | 'diamond', time: number) => ({ markerClass, time, id: '', data: {} });
  const present = [mark('circle', 10), mark('diamond', 20)];
  expect(mergeMarkers(present, [mark('diamond', 5)]).map(({ time }) => time)).toEqual([5, 10]);
});

test('tells each second once, also those that no time update names', () => {
  const onSecond = vi.fn<(second: number) => void>();
  const seconds = new SecondReporter(onSecond);
  // Empties the record of calls, so that each expectation sees only what was told since the last
  // one.
  const take = () => onSecond.mock.calls.splice(0).flat();
  seconds.leapTo(0);
  for (const time of [0, 0.25, 2.9, 2.95]) seconds.playTo(time);
  expect(take()).toEqual([0, 1, 2]);
  seconds.leapTo(60);
  seconds.playTo(60.1);
  // With `true` the second leapt to counts as told: 10 is left out and 11 comes next, whereas 60
  // was told after the plain leap.
  seconds.leapTo(10, true);
  seconds.playTo(11);
  expect(take()).toEqual([60, 11]);

  // The listener leaps while it is being told of 12. That ends the run to 14, so 13 is not told
  // until the next `playTo`.
  onSecond.mockImplementationOnce((second) => seconds.leapTo(second, true));
  seconds.playTo(14);
  expect(take()).toEqual([12]);
  seconds.playTo(13.5);
  expect(take()).toEqual([13]);
});

test('shows the note of the last area under the pointer, at its time', () => {
  const area = { x: '10', y: '10', width: '30', height: '30' };
  const note = {
    text: 'a',
    x: '1',
    y: '2',
    width: '3',
    height: 'auto',
    starttime: '00:00:05',
    endtime: '00:00:09',
  };
  const areas = [
    { ...area, note },
    { ...area, x: '30', note: { ...note, text: 'b' } },
    { ...area, x: '30', note: { ...note, text: 'later', starttime: '00:00:08' } },
  ];
  // The point lies in all three areas, its y on their lower edge of 10 + 30. The third note starts
  // only at 8, so at 5 the second wins as the last one due.
  expect(findNote(areas, { x: 35, y: 40 }, 5)).toMatchObject({ displayMessage: 'b', overlayHeight: 'auto' });
  // A note still shows at its end, 9, unlike the link boxes of the markup, which are gone by then.
  expect(findNote(areas, { x: 15, y: 20 }, 9)).toMatchObject({ displayMessage: 'a' });
  expect(findNote(areas, { x: 15, y: 20 }, 10)).toEqual({ showOverlay: false, displayMessage: '' });
  expect(findNote(areas, undefined, 5)).toMatchObject({ showOverlay: false });
});

test('leaves room below the picture for what stands there', () => {
  const layout = {
    skin: 'skin0' as const,
    miniPlayer: false,
    fitToParent: false,
    videoElementWrapperHeight: '400px',
    showOnlyEssential: false,
    showOnlyPlayPause: false,
    isSmall: false,
    closedCaptionOverlay: false,
    controlOverlay: true,
    showControlPanel: true,
    hasCaption: true,
    hasCues: true,
    hasSectionNavigation: false,
  };
  // A wrapper height in pixels is worked out to a number, here 400 less 113; the other results
  // stay relative to 100%.
  expect(findHeights(layout)).toEqual(['287px', 'calc(100% - 175px)']);
  expect(findHeights({ ...layout, miniPlayer: true })).toEqual(['calc(100% - 44px)', '100%']);
  const fitted = { ...layout, fitToParent: true, showControlPanel: false };
  // With the caption overlay on, a fitted film without a control panel takes the full height; with
  // it off, room is left below.
  expect(findHeights({ ...fitted, closedCaptionOverlay: true })).toEqual(['100%', '100%']);
  expect(findHeights(fitted)).toEqual(['calc(100% - 133px)', 'calc(100% - 203px)']);
});
