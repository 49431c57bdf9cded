import type { ComponentType, ReactNode } from 'react';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { page, userEvent } from 'vitest/browser';

import { MediaBuildProvider } from '../core/build.ts';
import { SECOND_BUILD } from '../core/secondBuild.ts';
import { makePlaylist } from '../samples/playlist.ts';
import { makeCaptions, makeSound } from '../samples/sound.ts';
import { AudioPlayerComponent } from './AudioPlayerComponent.tsx';
import type { AudioPlayback } from './container/audioPlayback.ts';
import type { AudioPlayerProps } from './container/audioPlayerProps.ts';

const captions = [{ title: 'English', src: makeCaptions([{ start: 0, end: 100, text: 'A string moves' }]) }];

beforeEach(() => page.viewport(1000, 700));

async function show(
  properties: Partial<AudioPlayerProps> & Record<string, unknown>,
  wrapper?: ComponentType<{ children: ReactNode }>,
) {
  let playback!: AudioPlayback;
  const draw = (changes = {}) => (
    <AudioPlayerComponent
      url={url}
      title="Sound"
      getRef={(one) => (playback = one)}
      {...properties}
      {...changes}
    />
  );
  const url = makeSound(100);
  const screen = await render(draw(), { wrapper });
  playback.audio.muted = true;
  await expect.element(screen.getByRole('button').first()).toBeVisible();
  const names = () =>
    screen
      .getByRole('button')
      .elements()
      .map((button) => button.ariaLabel);
  return {
    screen,
    playback,
    audio: playback.audio,
    names,
    change: (changes: Record<string, unknown>) => screen.rerender(draw(changes)),
  };
}

describe('the contextual player', () => {
  test('opens its transcript, and gets speed, volume and captions with the first play', async () => {
    const { screen, playback, names } = await show({
      type: 'contextual',
      captions,
      transcript: 'All <b>words</b>',
    });
    expect(names()).toEqual(['Play Sound', 'Transcript']);
    await screen.getByRole('button', { name: 'Transcript' }).click();
    await expect.element(screen.getByText('All words')).toBeVisible();
    await screen.getByRole('button', { name: 'Play Sound' }).click();
    await expect
      .poll(names)
      .toEqual(['Pause', 'Playback Speed 1x', 'Mute (m)', 'Transcript', 'Subtitles & CC']);
    await screen.getByRole('button', { name: 'Playback Speed 1x' }).click();
    expect(playback.audio.playbackRate).toBe(1.25);

    await screen.getByRole('button', { name: 'Subtitles & CC' }).click();
    await screen.getByRole('menuitemradio', { name: 'English' }).click();
    await expect.element(screen.getByRole('menuitemradio', { name: 'English' })).toBeChecked();
    await screen.getByRole('button', { name: 'Pause' }).hover();
    await expect.poll(() => screen.getByRole('menu').query()).toBeNull();
    screen.getByRole('button', { name: 'Subtitles & CC' }).element().focus();
    await userEvent.keyboard('{Enter}');
    await expect.element(screen.getByRole('menu')).toBeVisible();
    await userEvent.keyboard('{Tab}');
    await expect.poll(() => screen.getByRole('menu').query()).toBeNull();
  });

  test('as an assessment tells its length alone', async () => {
    const { screen, names, playback } = await show({ type: 'assessment' });
    await expect.element(screen.getByText('1:40')).toBeVisible();
    playback.play();
    await expect.poll(names).toEqual(['Pause']);
  });
});

describe('the new player', () => {
  test('wakes its controls while it plays, and skips', async () => {
    const { screen, audio } = await show({ type: 'newAudioPlayer', captions, startTime: 20 });
    const forward = screen.getByRole('button', { name: 'Forward 10 sec' });
    await expect.element(forward).toBeDisabled();
    await screen.getByRole('button', { name: 'Play Sound' }).click();
    await forward.click();
    expect(audio.currentTime).toBeGreaterThanOrEqual(30);
    audio.currentTime = 22;
    const leap = vi.spyOn(HTMLMediaElement.prototype, 'currentTime', 'set');
    await screen.getByRole('button', { name: 'Rewind 10 sec' }).click();
    expect(leap.mock.calls).toEqual([[20]]);
  });

  test('chooses a speed by keyboard, and keeps Tab in the list of speeds', async () => {
    const { screen, playback, audio } = await show({ type: 'newAudioPlayer' });
    playback.play();
    const more = screen.getByRole('button', { name: 'More options' });
    await expect.element(more).toBeEnabled();
    more.element().focus();
    await userEvent.keyboard('{Enter}');
    const speed = screen.getByRole('menuitem', { name: 'Playback speed' });
    await expect.element(speed).toHaveFocus();
    await userEvent.keyboard('{Enter}');
    await expect.element(screen.getByRole('menuitemradio', { name: 'Normal' })).toBeChecked();
    await userEvent.keyboard('{Shift>}{Tab}{/Shift}{Enter}');
    expect(audio.playbackRate).toBe(0.5);
    await userEvent.keyboard('{Tab}{Enter}');
    await expect.element(speed).toHaveFocus();
    await userEvent.keyboard('{Tab}');
    await expect.element(more).toHaveFocus();
    expect(screen.getByRole('menu').query()).toBeNull();
  });

  test('makes room for its transcript, and comes back to its full size', async () => {
    const { screen, playback, change } = await show({ type: 'newAudioPlayer', captions });
    playback.play();
    await screen.getByRole('button', { name: 'More options' }).click();
    // To the speeds and back, though the shorter list no longer lies under the pointer.
    await screen.getByRole('menuitem', { name: 'Playback speed' }).click();
    await screen.getByRole('menuitem', { name: 'Playback speed' }).click();
    await screen.getByRole('menuitem', { name: 'Transcript' }).click();
    await expect.element(screen.getByText('A string moves')).toBeVisible();
    expect(screen.getByRole('slider', { name: 'Progress Bar' }).query()).toBeNull();
    await screen.getByRole('button', { name: 'Maximize' }).click();
    await expect.element(screen.getByRole('slider', { name: 'Progress Bar' })).toBeVisible();
    expect(screen.getByText('A string moves').query()).toBeNull();

    await screen.getByRole('button', { name: 'Minimize' }).click();
    expect(screen.getByRole('heading').query()).toBeNull();
    await change({ enableMiniPlayer: false });
    await expect.element(screen.getByRole('heading', { name: 'Sound' })).toBeVisible();
  });
});

test('of a clip’s transcript only what is heard there is shown, and nothing of one that is missing', async () => {
  const words = ['before', 'first', 'last', 'after'];
  const cues = words.map((text, index) => ({ start: index * 10, end: index * 10 + 10, text }));
  vi.spyOn(console, 'warn').mockReturnValue();
  const { screen, playback } = await show({
    type: 'newAudioPlayer',
    startTime: 15,
    endTime: 30,
    captions: [
      { title: 'English', src: makeCaptions(cues) },
      { title: 'Lost', src: URL.createObjectURL(new Blob(['lost'])) },
    ],
  });
  playback.openTranscript();
  const rows = screen.getByRole('region', { name: 'Transcript' }).getByRole('button', { name: /^00/ });
  await expect.poll(() => rows.elements().map((row) => row.textContent)).toEqual(['00:00first', '00:05last']);
  playback.openTranscript('Lost');
  await expect.element(screen.getByRole('slider', { name: 'Progress Bar' })).toBeVisible();
});

test('lays the fields of an audio event below those of its host', async () => {
  const { playback } = await show({
    type: 'contextual',
    analyticsEventData: { event_category: 'Chapter 2' },
  });
  expect(playback.props.analyticsEventData).toEqual({ event: 'audioevent', event_category: 'Chapter 2' });
});

describe('the Drisk player', () => {
  const everything = {
    type: 'default',
    skin: 'DRISK',
    captions,
    transcript: captions,
    enableSeekControls: true,
    enableRepeatAudio: true,
    enableSpeedOptions: true,
    enableCloseCaptions: true,
    enableTranscript: true,
  };

  test('says what its buttons do and have done', async () => {
    const { screen, playback, audio } = await show(everything);
    await screen.getByRole('button', { name: 'Play, To play audio' }).click();
    await screen.getByRole('button', { name: 'Skip forward 10 seconds' }).click();
    await expect
      .element(screen.getByText(/^Audio skipped forward by 10 seconds, 0:1\d of 1:40\.$/))
      .toBeInTheDocument();
    await screen.getByRole('button', { name: 'Playback speed, selected, normal speed, 1x' }).click();
    await expect.element(screen.getByText('1.25x speed, selected.')).toBeInTheDocument();
    await screen.getByRole('button', { name: 'Repeat, To turn repeat on' }).click();
    await expect.element(screen.getByText('Repeat on')).toBeInTheDocument();

    audio.currentTime = 99.8;
    await expect.poll(() => audio.currentTime).toBeLessThan(50);
    await expect.poll(() => playback.state.isPlaying).toBe(true);
  });

  test('is as plain as other players in the second build', async () => {
    const { playback, names, screen } = await show(everything, ({ children }) => (
      <MediaBuildProvider value={SECOND_BUILD}>{children}</MediaBuildProvider>
    ));
    expect(names()).toEqual(['Play Sound']);
    playback.play();
    await expect.poll(() => names().slice(0, 4)).toEqual(['Pause', 'Skip back', 'Skip Forward', 'Mute (m)']);
    expect(document.querySelector('[aria-live]:not(:empty)')).toBeNull();
    screen
      .getByRole('button', { name: /^Closed captions/ })
      .element()
      .focus();
    await userEvent.keyboard('{Enter}');
    const focus = document.activeElement;
    await userEvent.keyboard('{ArrowDown}');
    expect(document.activeElement).toBe(focus);
  });

  test('opens its transcript from a menu that Tab leaves', async () => {
    const { screen, playback } = await show(everything);
    playback.play();
    const transcript = screen.getByRole('button', { name: 'Transcript', exact: true });
    await expect.element(transcript).toBeVisible();
    transcript.element().focus();
    await userEvent.keyboard('{Enter}{ArrowDown}{Enter}');
    await expect.element(screen.getByRole('region', { name: 'Transcript' })).toBeVisible();
    await userEvent.keyboard('{Tab}');
    await expect.element(screen.getByRole('button', { name: /^Repeat/ })).toHaveFocus();
    expect(screen.getByRole('menu').query()).toBeNull();
  });

  test('goes through its playlist by itself, and opens chapters', async () => {
    const data = makePlaylist('childNodes', 1);
    const url = data.list?.[0]?.audio?.src as string;
    // Long enough to be left by hand, however slow the machine is.
    data.list![1]!.childNodes![0]!.audio!.src = makeSound(60);
    const { screen, playback, audio } = await show({ ...everything, data, url });
    const current = () => document.querySelector('[aria-current]')?.textContent;
    expect(current()).toBe('Before you listen');
    await screen.getByRole('button', { name: 'Playlist' }).click();
    await screen.getByRole('button', { name: 'Play, To play audio' }).click();
    await expect.poll(current).toBe('What a plucked string does');
    await screen.getByRole('button', { name: 'Pipes' }).click();
    await screen.getByRole('button', { name: 'Shorter strings' }).click();
    await expect.poll(current).toBe('Air that swings');
    await expect.poll(() => [audio.paused, playback.state.isLastAudioPlaying]).toEqual([true, true]);
  });

  test('gathers its choices in one menu, which opens at its start again', async () => {
    const { screen, playback } = await show({ ...everything, enableSettings: true });
    playback.play();
    const settings = screen.getByRole('button', { name: 'Settings', exact: true });
    await expect.element(settings).toBeVisible();
    const { bottom } = settings.element().getBoundingClientRect();
    await settings.click();
    const entry = screen.getByRole('button', { name: /^Captions/ });
    expect(entry.element().getBoundingClientRect().top).toBeGreaterThan(bottom);
    await entry.click();
    await screen.getByRole('button', { name: 'English' }).click();
    await expect.element(screen.getByText('A string moves')).toBeVisible();
    await userEvent.keyboard('{Escape}');
    await expect.element(settings).toHaveFocus();
    await userEvent.keyboard('{Enter}');
    await expect.element(screen.getByRole('button', { name: 'Captions English' })).toBeVisible();
  });
});

describe('the Qolt player', () => {
  const chapteringMarkup = `<navigation>
    <section name="Strings"><time>00:00:05</time></section>
    <section name="A very long name of &lt;i&gt;pipes&lt;/i&gt;"><time>00:01:00</time></section>
  </navigation>`;

  test('follows its sections, and Tab leads from the last one back to its header', async () => {
    const { screen, audio } = await show({
      type: 'qoltAudioPlayer',
      chapteringMarkup,
      enableMiniPlayer: true,
    });
    const strings = screen.getByRole('button', { name: 'timestamp 0:05 Strings' });
    const pipes = screen.getByRole('button', { name: 'timestamp 1:00 A very long name of pipes' });
    await expect.element(pipes).toHaveTextContent(/name of pipes$/);
    await expect.element(strings).toHaveAttribute('aria-pressed', 'false');
    await pipes.click();
    expect(audio.currentTime).toBeGreaterThanOrEqual(60);
    await expect.poll(() => audio.paused).toBe(false);
    await expect.element(pipes).toHaveAttribute('aria-pressed', 'true');
    pipes.element().focus();
    await userEvent.tab();
    await expect.element(screen.getByRole('button', { name: 'Minimize' })).toHaveFocus();
    audio.currentTime = 30;
    await expect.element(strings).toHaveAttribute('aria-pressed', 'true');

    await userEvent.keyboard('{Enter}');
    await expect.element(screen.getByRole('region', { name: 'Minimized Audio Player' })).toHaveFocus();
    expect(strings.query()).toBeNull();
  });

  test('steps through its speeds, and says where they end', async () => {
    const { screen, audio } = await show({ type: 'qoltAudioPlayer' });
    await screen.getByRole('button', { name: '1x' }).click();
    const faster = screen.getByRole('button', { name: 'Increase playback speed' });
    await faster.click();
    await expect.element(screen.getByText('Speed: 1.5x Reached Maximum Speed')).toBeInTheDocument();
    await expect.element(screen.getByRole('button', { name: 'Decrease playback speed' })).toHaveFocus();
    (faster.element() as HTMLElement).click();
    expect(audio.playbackRate).toBe(1.5);
  });

  test('mutes by Ctrl+M alone, and ends when it is skipped past its end', async () => {
    const onEndEvent = vi.fn<() => void>();
    const { screen, audio } = await show({ type: 'qoltAudioPlayer', onEndEvent });
    await expect.poll(() => audio.readyState).toBeGreaterThan(0);
    audio.currentTime = 95;
    await screen.getByRole('button', { name: 'Forward 10 sec' }).click();
    expect([onEndEvent.mock.calls.length, audio.currentTime]).toEqual([1, 0]);
    await userEvent.keyboard('m');
    expect(audio.volume).toBe(1);
    await userEvent.keyboard('{Control>}m{/Control}');
    expect(audio.volume).toBe(0);
  });

  test('its own time bar seeks by click and by keys, within a clip', async () => {
    const onSeekEvent = vi.fn<(time: number) => void>();
    const clip = { startTime: 30, endTime: 90, enableCustomProgressBar: true, onSeekEvent };
    const { screen, audio } = await show({ type: 'qoltAudioPlayer', ...clip });
    const slider = screen.getByRole('slider', { name: 'Progress Bar' });
    await expect.element(slider).toHaveAttribute('aria-valuetext', '0:00 of 1:00');
    const { width } = slider.element().getBoundingClientRect();
    await userEvent.click(slider, { position: { x: (width * 3) / 4, y: 4 } });
    expect(audio.currentTime).toBeCloseTo(75, 0);
    slider.element().parentElement!.dir = 'rtl';
    await userEvent.click(slider, { position: { x: width / 4, y: 4 } });
    expect(audio.currentTime).toBeCloseTo(75, 0);
    slider.element().focus();
    await userEvent.keyboard('{ArrowLeft}');
    expect(audio.currentTime).toBeCloseTo(74, 0);
    audio.currentTime = 89.5;
    await userEvent.keyboard('{ArrowRight}');
    expect(audio.currentTime).toBe(89.5);
    expect(onSeekEvent).toHaveBeenCalledTimes(3);
  });
});

describe('the clipper', () => {
  const readFields = () =>
    [...document.querySelectorAll('input[name]')].map((field) => (field as HTMLInputElement).value);

  test('takes typed times that make a clip, after a pause, and plays that clip', async () => {
    const clipperCallback = vi.fn<(start: number, end: number, duration: number) => void>();
    const { screen, audio, playback } = await show({
      type: 'audioClipper',
      clipperCallback,
      editable: false,
    });
    await expect.poll(readFields).toEqual(['00:00.000', '01:40.000']);
    await screen.getByRole('textbox', { name: 'Start:' }).fill('01:10.5');
    await screen.getByRole('textbox', { name: 'End:' }).fill('00:30.000');
    expect(clipperCallback.mock.calls).toEqual([[0, 100, 100]]);
    await expect.poll(() => clipperCallback.mock.calls.slice(1)).toEqual([[70.5, 100, 100]]);
    await expect.poll(readFields).toEqual(['01:10.500', '01:40.000']);
    playback.play();
    expect(audio.currentTime).toBe(70.5);
  });

  test('takes a clip from its grabbers, and keeps them in order', async () => {
    const { screen } = await show({ type: 'audioClipper', startTime: 20, endTime: 60 });
    await expect.poll(readFields).toEqual(['00:20.000', '01:00.000']);
    await expect.poll(() => document.querySelector('.grabber.start')).not.toBeNull();
    const bar = document.querySelector<HTMLElement>('.playback')!;
    const { width } = bar.getBoundingClientRect();
    await userEvent.dragAndDrop(
      page.elementLocator(document.querySelector('.grabber.start')!),
      page.elementLocator(bar),
      {
        targetPosition: { x: width * 0.9, y: 10 },
      },
    );
    await expect.poll(readFields).toEqual(['01:00.000', '01:00.000']);
    await expect.element(screen.getByRole('textbox', { name: 'Start:' })).toBeVisible();
  });
});
