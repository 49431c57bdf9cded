import { EventProvider } from '@velmora/framework/analytics';
import { WidgetRegistry } from '@velmora/framework/media';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';

import { MediaPlaceProvider } from '../../controls/place/mediaPlace.ts';
import { installCastStandIn } from '../../core/cast/castStandIn.ts';
import type { MediaItem } from '../../core/links/mediaItem.ts';
import { InteractiveMarkupParser } from '../../core/markup/interactiveMarkupParser.ts';
import { MediaTexts } from '../../core/MediaTexts.tsx';
import { readMediaItem } from '../../previews/streaming/playerProps.ts';
import { sampleFilms } from '../../samples/films.ts';
import { VideoJsPlayer } from './VideoJsPlayer.tsx';
import type { VideoPlayback } from './videoPlayback.ts';
import type { VideoPlayerProps } from './videoPlayerProps.ts';
import type { VideoViewProps } from './videoViewProps.ts';

beforeEach(() => localStorage.clear());

/** A film with a view that only gives it a place; what the view is told last is `view`. */
async function openFilm(properties: Partial<VideoPlayerProps> = {}, item = sampleFilms.lesson) {
  const playCbk = vi.fn<(event: string) => void>();
  const onEvent = vi.fn<(event: Record<string, unknown>) => void>();
  const opened: { view: VideoViewProps; playback?: VideoPlayback } = { view: undefined! };
  const getRef = (playback?: VideoPlayback) => void (opened.playback = playback);
  const draw = (changes: Partial<VideoPlayerProps> = {}, isShown = true, shown = item) => (
    <MediaPlaceProvider value={{ page: document, isShown }}>
      <EventProvider onEvent={onEvent} disableAnalytics>
        <MediaTexts>
          <VideoJsPlayer {...readMediaItem(shown)} {...{ playCbk, getRef }} {...properties} {...changes}>
            {(view) => {
              opened.view = view;
              return (
                <div ref={view.getVideoWrapperRef}>
                  <div ref={view.getVideoElementWrapperRef} style={{ width: 320, height: 180 }} />
                </div>
              );
            }}
          </VideoJsPlayer>
        </MediaTexts>
      </EventProvider>
    </MediaPlaceProvider>
  );
  const screen = await render(draw());
  await expect.poll(() => opened.view.isVideoLoaded || opened.view.hasFailed).toBe(true);
  opened.view.video!.muted = true;
  return {
    opened,
    screen,
    change: (changes?: Partial<VideoPlayerProps>, isShown?: boolean) =>
      screen.rerender(draw(changes, isShown)),
    show: (next: MediaItem, changes?: Partial<VideoPlayerProps>) =>
      screen.rerender(draw(changes, true, next)),
    events: () => playCbk.mock.calls.map(([event]) => event),
    reports: () => onEvent.mock.calls.map(([event]) => event),
  };
}

test('changes its quality at the same moment, and plays on', async () => {
  const { opened } = await openFilm();
  opened.view.jumpTo(50);
  opened.view.playVideo();
  await expect.poll(() => opened.view.isPlaying).toBe(true);
  const before = opened.view.videoUrl;
  const other = opened.view.resolutionList!.find(({ src }) => src !== before)!;
  opened.view.handleResolutions(other.src, other);
  await expect.poll(() => opened.view.isVideoLoaded).toBe(true);
  await expect.poll(() => opened.view.getCurrentTime()).toBeGreaterThan(50.2);
  expect(opened.view.getCurrentTime()).toBeLessThan(60);
  expect(opened.view.video!.currentSrc).toBe(other.src);
  expect(opened.view.isPlaying).toBe(true);
});

test('keeps its moment through quick changes of quality, also when its page goes at once', async () => {
  const { opened, change } = await openFilm();
  opened.view.jumpTo(50);
  opened.view.playVideo();
  await expect.poll(() => opened.view.isPlaying).toBe(true);
  for (const one of opened.view.resolutionList!.toReversed()) opened.view.handleResolutions(one.src, one);
  await expect.poll(() => opened.view.isVideoLoaded && opened.view.getCurrentTime()).toBeGreaterThan(50.2);
  expect(opened.view.isPlaying).toBe(true);
  const other = opened.view.resolutionList!.at(-1)!;
  opened.view.handleResolutions(other.src, other);
  await change({}, false);
  await change({}, true);
  await expect.poll(() => opened.view.isVideoLoaded).toBe(true);
  expect(opened.view.getCurrentTime()).toBeGreaterThan(50);
});

describe('another film in the same player', () => {
  test('goes on from where it was left, whatever the last one did', async () => {
    const { opened, show } = await openFilm({ contentURN: 'urn:1', startTime: 139 });
    opened.view.playVideo();
    await expect.poll(() => opened.view.isCompleted).toBe(true);
    opened.view.handlePosterLoadError();
    const { long } = sampleFilms;
    await show({ ...long, contentURN: 'urn:2' }, { currentTime: 300, startTime: 0, autoPlay: true });
    await expect.poll(() => opened.view.getCurrentTime()).toBeGreaterThan(300.1);
    const { video, duration, isPosterErrored } = opened.view;
    expect([Math.round(duration), isPosterErrored]).toEqual([741, false]);
    expect(video!.parentElement!.ariaLabel).toBe(`Video Player - ${long.title}`);
  });

  test('stays silent when it is paused before it has begun', async () => {
    const { opened, show } = await openFilm();
    await show(sampleFilms.long, { autoPlay: true });
    opened.view.pauseVideo();
    await expect.poll(() => opened.view.isVideoLoaded).toBe(true);
    expect([opened.view.video!.paused, opened.view.isPlaying]).toEqual([true, false]);
  });

  test('is the last one of many', async () => {
    const { opened, show } = await openFilm();
    const { stream, pond, long } = sampleFilms;
    for (const one of [long, stream, pond, long, stream]) await show(one);
    await expect.poll(() => opened.view.resolutionList?.length).toBe(4);
    await expect.poll(() => opened.view.closedCaptionsForNormal.length).toBe(4);
    expect(opened.view.videoUrl).toBe(stream.src);
  });
});

test.each([
  { name: 'a start after the end of the film', range: { startTime: 9999 }, start: 0 },
  { name: 'an end before the start', range: { startTime: 50, endTime: 20 }, start: 50 },
  { name: 'no numbers', range: { startTime: Number.NaN, endTime: Number.NaN }, start: 0 },
  { name: 'a place at the end', range: { currentTime: 9999 }, start: 0 },
])('plays what there is of a film with $name', async ({ range, start }) => {
  const { opened } = await openFilm({ ...range, srcType: 'video/of-our-own' });
  expect(opened.view.duration).toBeCloseTo(139.55 - start, 1);
  opened.view.playVideo();
  await expect.poll(() => opened.view.getCurrentTime()).toBeGreaterThan(start + 0.1);
  expect(opened.view.getCurrentTime()).toBeLessThan(start + 20);
});

test('says which words can’t be had, and asks for them again', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const request = vi.spyOn(globalThis, 'fetch').mockRejectedValue(new Error('offline'));
  const { opened } = await openFilm({ enableTranscripts: true });
  const [track] = opened.view.transcriptProps.transcripts;
  opened.view.transcriptProps.onTranscript(track!.idkey!);
  await expect.poll(() => opened.view.notice).toMatchObject({ kind: 'missing', text: track!.label });
  expect([opened.view.showTranscript, opened.view.transcriptProps.transcripts]).toEqual([false, []]);
  opened.view.handleToggleClosedCaption();
  await expect.poll(() => opened.view.ccStatus).toBe(false);

  request.mockRestore();
  opened.view.handleToggleClosedCaption();
  opened.view.handleSettings();
  await expect.poll(() => opened.view.currentCloseCaption?.length).toBeGreaterThan(5);
  await expect.poll(() => opened.view.transcriptProps.transcripts).toHaveLength(1);
});

test('has captions and a transcript of its own for the described film', async () => {
  const { opened, events } = await openFilm();
  const [english] = opened.view.closedCaptionsForNormal;
  opened.view.handleClosedCaption(english!.idkey);
  await expect.poll(() => opened.view.currentCloseCaption?.length).toBeGreaterThan(5);
  const words = opened.view.currentCloseCaption![0]!.text;

  const described = opened.view.audioDescriptions!.find((one) => !one.default)!;
  opened.view.handleAudioDescs(described.src, described);
  await expect.poll(() => opened.view.currentCloseCaption).toBeNull();
  expect(opened.view.isAudioDescSelected()).toBe(true);
  opened.view.handleToggleClosedCaption();
  await expect.poll(() => opened.view.currentCloseCaption?.length).toBeGreaterThan(5);

  const plain = opened.view.audioDescriptions![0]!;
  opened.view.handleAudioDescs(plain.src, plain);
  await expect.poll(() => opened.view.currentCloseCaption?.[0]?.text).toBe(words);
  opened.view.handleToggleClosedCaption();
  expect(events().filter((event) => event.startsWith('closecaption'))).toEqual([
    'closecaptionOn',
    'closecaptionOn',
    'closecaptionOff',
  ]);
});

describe('a stream', () => {
  test('tells its qualities, soundtracks and subtitles, and saves a transcript in one piece', async () => {
    const { opened } = await openFilm({}, sampleFilms.stream);
    await expect.poll(() => opened.view.closedCaptionsForNormal.length).toBe(4);
    expect(opened.view.resolutionList!.map(({ label }) => label)).toEqual(['AUTO', '360p', '240p', '144p']);
    expect(opened.view.audioLanguages).toHaveLength(2);
    const german = opened.view.closedCaptionsForNormal.find(({ lang }) => lang === 'de')!;
    opened.view.transcriptProps.onTranscript(german.idkey!);
    await expect.poll(() => opened.view.transcriptProps.currentTranscriptionOriginal).toMatch(/^WEBVTT\n/);
    const cues = opened.view.transcriptProps.currentTranscription!;
    expect(new Set(cues.map(({ start }) => start)).size).toBe(cues.length);
  });

  test('has its subtitles on a receiver, too', async () => {
    vi.spyOn(console, 'log').mockReturnValue();
    const receiver = installCastStandIn();
    const { opened } = await openFilm({}, sampleFilms.stream);
    await expect.poll(() => opened.view.closedCaptionsForNormal.length).toBe(4);
    opened.view.handleClosedCaption('transcript-2');
    opened.view.onChromeCast();
    await expect.poll(() => receiver.activeTracks).toEqual([2]);
  });

  test('goes on by itself once its pieces can be had again', async () => {
    const { opened } = await openFilm({}, sampleFilms.stream);
    opened.view.playVideo();
    await expect.poll(() => opened.view.isPlaying).toBe(true);
    const send = vi.spyOn(XMLHttpRequest.prototype, 'send').mockImplementation(function (
      this: XMLHttpRequest,
    ) {
      setTimeout(() => this.dispatchEvent(new ProgressEvent('error')));
    });
    opened.view.jumpTo(100);
    // One of each quality, and the sound.
    await expect.poll(() => send.mock.calls.length).toBeGreaterThan(3);
    await expect.poll(() => opened.view.showProgress).toBe(true);
    // As the browser does with a film that leaves its page.
    opened.view.video!.pause();
    await expect.poll(() => opened.view.showProgress).toBe(false);
    opened.view.playVideo();
    send.mockRestore();
    await expect.poll(() => opened.view.video!.currentTime).toBeGreaterThan(100.2);
    expect(opened.view.hasFailed).toBe(false);
  });

  test('shows the chosen quality within seconds, and when its page comes back', async () => {
    const { opened, change } = await openFilm({}, sampleFilms.stream);
    const [, , middle, smallest] = opened.view.resolutionList!;
    opened.view.updatePlaybackRate(4);
    opened.view.playVideo();
    await expect.poll(() => opened.view.getCurrentTime()).toBeGreaterThan(0.5);
    // The last one has played before, when the framework keeps what it has loaded.
    for (const wanted of [smallest!, middle!, smallest!]) {
      opened.view.handleResolutions(undefined, wanted);
      await expect.poll(() => `${opened.view.video!.videoHeight}p`).toBe(wanted.label);
    }
    await change({}, false);
    await change({}, true);
    opened.view.playVideo();
    await expect.poll(() => opened.view.video?.videoHeight).toBe(144);
    expect(opened.view.currentResolutionSelected).toEqual(smallest);
  });
});

test.each([
  { kind: 'file', srcType: 'video/mp4' },
  { kind: 'stream', srcType: 'application/x-mpegURL' },
])('a $kind that can’t be loaded is asked for anew when it is tried again', async ({ srcType }) => {
  const { opened } = await openFilm({ url: '/missing', srcType, resolutions: [] });
  const failed = vi.fn<() => void>();
  opened.view.player!.on('error', failed);
  opened.view.retry();
  await expect.poll(() => failed.mock.calls.length).toBeGreaterThan(0);
  await expect.poll(() => opened.view.hasFailed).toBe(true);
});

test('plays a clip from its start to its end, and again', async () => {
  const { opened, events } = await openFilm({ startTime: 30, endTime: 30.8 });
  expect([opened.view.duration, opened.view.getCurrentTime()]).toEqual([expect.closeTo(0.8), 30]);
  opened.view.handlePlayPauseClicked();
  await expect.poll(() => opened.view.isCompleted).toBe(true);
  expect(events()).toContain('ended');
  opened.view.handlePlayPauseClicked();
  await expect.poll(() => opened.view.getCurrentTime()).toBeLessThan(30.7);
});

test('leaves nothing behind when its page waits behind another, and goes on when it comes back', async () => {
  const { opened, change, screen } = await openFilm();
  opened.view.jumpTo(40);
  opened.view.playVideo();
  await expect.poll(() => opened.view.isPlaying).toBe(true);
  opened.view.handleSettings();
  await change({}, false);
  expect(screen.container.querySelector('video')).toBeNull();
  expect([opened.view.isPlaying, opened.playback, WidgetRegistry.activeWidget.cbk]).toEqual([
    false,
    undefined,
    undefined,
  ]);
  await change({}, true);
  await expect.poll(() => opened.view.isVideoLoaded).toBe(true);
  expect(opened.view.getCurrentTime()).toBeGreaterThanOrEqual(40);
  expect(opened.view.video!.paused).toBe(true);
  expect(opened.view.showSettings).toBe(false);
});

test('a link on the picture shows at its time, wherever leaps lead', async () => {
  const chapteringMarkup = InteractiveMarkupParser.parse(sampleFilms.lessonWithButtons.chapteringMarkup);
  const { opened } = await openFilm({ chapteringMarkup, enableChapteringAnnotation: true });
  for (const [time, isShown] of [
    [130, true],
    [60, false],
  ] as const) {
    opened.view.jumpTo(time);
    await expect.poll(() => opened.view.state.show_annotate_0).toBe(isShown);
  }
});

test('a question pauses the film, and its answer plays a stretch of its own', async () => {
  const { opened } = await openFilm({ skin: 'skin1' });
  const onSecond = vi.fn<() => void>();
  opened.view.timestampHandler.addActivityHandler('check', onSecond);
  opened.view.timestampHandler.addListener(20, 'launch', { activity: 'check' });
  opened.view.playVideo();
  const answer = { answerLabel: 'Two', starttime: '00:00:20' };
  opened.view.launchQuiz({ conceptcheck: { question: 'How many?', mandatory: 'yes', answers: [answer] } });
  await expect.poll(() => opened.view.quizMode).toBe('SIDEBYSIDE');
  expect(opened.view).toMatchObject({
    mandatoryToAnswer: true,
    suppressTranscript: true,
  });
  expect(opened.view.video!.paused).toBe(true);
  opened.view.handleQuizSubmit({ id: '', content: [], data: answer });
  await expect.poll(() => opened.view.getCurrentTime()).toBeGreaterThan(20.3);
  expect(opened.view).toMatchObject({ quizMode: 'OFF', mandatoryToAnswer: false });
  // The answer begins where a question stands: that one is not asked again.
  expect(onSecond).not.toHaveBeenCalled();
});

test('reports what was done, under the names that its host adds', async () => {
  const { opened, reports } = await openFilm({
    title: 'A <b>lesson</b>',
    contentURN: 'urn:1',
    additionalGaData: { event_category: 'Mine', label: 'a' },
    analyticsEventData: { label: 'b' },
  });
  opened.view.dispatchEvent('Look', { event_value: 3 });
  expect(reports().at(-1)).toMatchObject({
    event_action: 'Look',
    event: 'videoplayerevent',
    event_category: 'Mine',
    category: 'Video Player',
    content_id: 'urn:1',
    content_title: 'A lesson',
    label: 'b',
    event_value: 3,
  });
});
