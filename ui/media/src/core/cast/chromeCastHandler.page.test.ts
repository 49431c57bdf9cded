import { env } from '@velmora/framework/environment';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { loadSampleEnvironment } from '../../../../../tests/support/sampleEnvironment.ts';
import type { CastSdkWindow } from './castSdk.ts';
import { installCastStandIn } from './castStandIn.ts';
import { ChromeCastHandler } from './chromeCastHandler.ts';

const page = globalThis as CastSdkWindow;
const tracks = [
  { src: 'en.vtt', title: 'English', label: 'English', lang: 'en', idkey: 'transcript-0' },
  { src: 'fr.vtt', title: 'French', label: 'French', lang: 'fr', idkey: 'transcript-1' },
];

type Load = Parameters<typeof ChromeCastHandler.connect>;
const castVideo = (...changes: [position: unknown, tracks?: Load[4], selected?: string]) =>
  new Promise<unknown[]>((resolve) => {
    const [position, list = tracks, selected = 'transcript-1'] = changes;
    ChromeCastHandler.connect('a.mp4', 'video/mp4', false, position, list, selected, (...result) =>
      resolve(result),
    );
  });

beforeEach(async () => {
  await loadSampleEnvironment();
  vi.spyOn(console, 'log').mockReturnValue();
});

afterEach(() => {
  for (const name of ['cast', 'MEDIA_CAST_SCRIPT_ADDED', 'MEDIA_CAST_AVAILABLE', '__onGCastApiAvailable']) {
    Reflect.deleteProperty(page, name);
  }
  vi.restoreAllMocks();
});

test('offers no casting without the address of a script', () => {
  const onAvailability = vi.fn();
  ChromeCastHandler.setup(onAvailability);
  expect(onAvailability.mock.calls).toEqual([[false]]);
  expect(ChromeCastHandler.isSupported()).toBeUndefined();
});

test('adds the script once and answers when it has loaded', () => {
  Object.assign(env.MEDIA, { CAST_SENDER_SCRIPT_URL: 'data:text/javascript,' });
  const first = vi.fn();
  const second = vi.fn();
  ChromeCastHandler.setup(first);
  ChromeCastHandler.setup(second);
  expect(document.querySelectorAll('script[src^="data:text/javascript"]')).toHaveLength(1);
  document.querySelector('script[src^="data:text/javascript"]')?.remove();

  const { setOptions } = installCastStandIn();
  page.__onGCastApiAvailable?.(true);
  expect(first.mock.calls).toEqual([[true, undefined]]);
  expect(setOptions).toHaveBeenCalledWith({ receiverApplicationId: 'RECEIVER' });

  expect(second).not.toHaveBeenCalled();
  ChromeCastHandler.setup(second);
  expect(second.mock.calls).toEqual([[true, true]]);
});

test('plays a video on the receiver from where it was, with its captions', async () => {
  const receiver = installCastStandIn();
  const [error, player, , device] = await castVideo('12.5');
  expect([error, player, device]).toEqual([false, { currentTime: 12.5 }, { friendlyName: 'Lecture hall' }]);
  expect(receiver.soughtTo).toEqual([12.5]);
  expect(receiver.loaded).toMatchObject([
    {
      contentId: 'a.mp4',
      contentType: 'video/mp4',
      streamType: 'BUFFERED',
      tracks: [
        { trackId: 0, trackContentId: 'en.vtt', name: 'English', language: 'en' },
        { trackId: 1, trackContentId: 'fr.vtt', trackContentType: 'text/vtt', subtype: 'SUBTITLES' },
      ],
    },
  ]);
  expect(receiver.activeTracks).toEqual([1]);

  ChromeCastHandler.updateClosedCaption(false, tracks, 'none');
  expect(receiver.activeTracks).toEqual([]);
  ChromeCastHandler.updateClosedCaption(true, tracks, 'English');
  expect(receiver.activeTracks).toEqual([0]);
});

test('joins a session that is there, and ends it for the player that casts only', async () => {
  const receiver = installCastStandIn();
  const onState = vi.fn();
  const stopListening = ChromeCastHandler.addCastSessionStatusListener(onState);
  const [, , earlier] = await castVideo(undefined);
  const [, , current] = await castVideo(undefined, []);
  expect(receiver.sessions).toBe(1);
  expect(receiver.soughtTo).toEqual([]);
  expect(receiver.loaded[1]).toEqual({ contentId: 'a.mp4', contentType: 'video/mp4' });

  ChromeCastHandler.stopCasting(earlier as never);
  expect(receiver.state).toBe('SESSION_STARTED');
  ChromeCastHandler.stopCasting(current as never);
  expect(onState.mock.calls).toEqual([['SESSION_STARTED'], ['SESSION_ENDED']]);
  stopListening();
  receiver.changeState('SESSION_STARTED');
  expect(onState).toHaveBeenCalledTimes(2);
});

test.each([
  { name: 'a session that is refused', options: { refusesSession: true }, result: [true] },
  {
    name: 'a video that the receiver refuses',
    options: { loadError: 'LOAD_FAILED' },
    result: [true, 'LOAD_FAILED'],
  },
])('reports $name', async ({ options, result }) => {
  installCastStandIn(options);
  expect(await castVideo(0)).toEqual(result);
});
