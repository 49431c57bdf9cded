import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { page, userEvent } from 'vitest/browser';

import { InteractiveMarkupParser } from '../core/markup/interactiveMarkupParser.ts';
import { sampleFilms } from '../samples/films.ts';
import type { VideoPlayerProps } from './core/videoPlayerProps.ts';
import { VideoJsPlayerSkins } from './VideoJsPlayerSkins.tsx';

const { src, title, transcript, chapteringMarkup } = sampleFilms.lesson;

async function open(props: Partial<VideoPlayerProps> = {}) {
  const events: string[] = [];
  const { container } = await render(
    <div style={{ width: 640, height: 360 }}>
      <VideoJsPlayerSkins
        url={src}
        title={title}
        transcript={transcript}
        chapteringMarkup={InteractiveMarkupParser.parse(chapteringMarkup)}
        embeddedMode
        fullScreenMode={false}
        playCbk={(event) => events.push(event)}
        {...props}
      />
    </div>,
  );
  await expect.poll(() => container.querySelector('video')?.readyState).toBeGreaterThan(0);
  const video = container.querySelector('video')!;
  return {
    events,
    video,
    button: (name: string | RegExp) => page.getByRole('button', { name, exact: true }),
  };
}

const bar = page.getByRole('slider', { name: 'Video progress bar' });

test('each press plays or pauses once, wherever it lands', async () => {
  const { events, video, button } = await open();
  const count = (name: string) => events.filter((event) => event === name).length;
  await button(`Play ${title}`).click();
  await expect.poll(() => video.paused).toBe(false);
  await page
    .getByRole('presentation')
    .first()
    .click({ position: { x: 320, y: 120 } });
  await expect.poll(() => video.paused).toBe(true);
  (button(`Play ${title}`).element() as HTMLElement).focus();
  await userEvent.keyboard(' ');
  await expect.poll(() => video.paused).toBe(false);
  await button('Pause').click();
  await expect.poll(() => video.paused).toBe(true);
  (bar.element() as HTMLElement).focus();
  await userEvent.keyboard(' ');
  await expect.poll(() => video.paused).toBe(false);
  expect([count('play'), count('pause')]).toEqual([3, 2]);
});

test('keeps the keys when its controls go, and leads them back to these', async () => {
  const { video, button } = await open();
  (button(`Play ${title}`).element() as HTMLElement).focus();
  await userEvent.keyboard('{Enter}');
  await expect.element(button('Pause')).toHaveFocus();
  await expect.poll(() => video.currentTime).toBeGreaterThan(0);
  await userEvent.hover(video, { force: true });
  await userEvent.unhover(video);
  const player = video.closest('.video-player-wrapper-v3');
  await expect.poll(() => document.activeElement).toBe(player);
  await userEvent.keyboard(' ');
  await expect.poll(() => video.paused).toBe(true);
  await userEvent.tab();
  await expect.element(button('Forward 10 seconds')).toHaveFocus();
});

test('of a clip, bar and clock count from its start, and keys stay within it', async () => {
  const { video, button } = await open({ startTime: 60, endTime: 90 });
  await button(`Play ${title}`).click();
  await button('Pause').click();
  await bar.click();
  await expect.poll(() => Math.round(video.currentTime)).toBe(75);
  await expect.element(page.getByText('00:30').first()).toBeVisible();
  await expect.poll(() => bar.element().ariaValueText).toMatch(/ 1[45] seconds .* 30 seconds$/);
  (bar.element() as HTMLElement).focus();
  // A book beside the film turns its pages by what nobody else has used.
  const isUsed = vi.fn((event: KeyboardEvent) => event.defaultPrevented);
  window.addEventListener('keydown', isUsed, { once: true });
  await userEvent.keyboard('{ArrowRight}{ArrowRight}{ArrowRight}{ArrowRight}');
  expect(isUsed).toHaveReturnedWith(true);
  await expect.poll(() => Math.round(video.currentTime)).toBe(90);
  await userEvent.keyboard('{ArrowLeft}');
  await expect.poll(() => Math.round(video.currentTime)).toBe(85);
});

test('goes on by its big button also where a long caption lies over it', async () => {
  const { video, button } = await open({ enableClosedCaptionToggle: true });
  await button(`Play ${title}`).click();
  await button('Captions').click();
  await button('Pause').click();
  video.currentTime = 53;
  await expect.element(page.getByText(/^You hear a single tone/)).toBeVisible();
  await button(`Play ${title}`).click({ force: true });
  await expect.poll(() => video.paused).toBe(false);
  expect(video.currentTime).toBeGreaterThanOrEqual(53);

  // The film may lie over buttons of the page.
  const hidden = Object.assign(document.createElement('button'), { onclick: vi.fn() });
  hidden.style.cssText = 'position: fixed; inset: 0; z-index: -1';
  document.body.append(hidden);
  await page.getByText(/^You hear a single tone/).click();
  hidden.remove();
  expect(hidden.onclick).not.toHaveBeenCalled();
});

test('leads a paused film to the start of its caption, which stays', async () => {
  const { video, button } = await open({ enableClosedCaptionToggle: true });
  await button(`Play ${title}`).click();
  await button('Captions').click();
  await button('Pause').click();
  await expect.poll(() => video.paused).toBe(true);
  video.currentTime = 53;
  const caption = page.getByText(/^You hear a single tone/);
  await expect.element(caption).toBeVisible();
  const isThere = new Promise((resolve) => video.addEventListener('seeked', resolve, { once: true }));
  (caption.element() as HTMLElement).click();
  await isThere;
  expect(video.currentTime).toBeCloseTo(49.67, 2);
  await new Promise(requestAnimationFrame);
  await expect.element(caption).toBeVisible();
});

test('shows captions of a chosen language in a chosen colour', async () => {
  const { button } = await open({ enableCCStyleSettingsFeature: true });
  await button(`Play ${title}`).click();
  await button('Settings').click();
  await page.getByRole('menuitem', { name: 'Subtitles & CC' }).click();
  await page.getByRole('menuitemradio', { name: 'Español' }).click();
  const caption = page.getByText(/^Bienvenidos/);
  await expect.element(caption).toBeVisible();
  await page.getByRole('menuitem', { name: 'Style Settings' }).click();
  // From the first value back to the options, and on to the colours.
  await userEvent.keyboard('{ArrowLeft}{ArrowDown}{ArrowRight}{ArrowDown}{Enter}{Escape}');
  const readColor = () => getComputedStyle(caption.element()).color;
  await expect.poll(readColor).toBe('rgb(0, 255, 0)');
  expect(page.getByText('Font Color').query()).toBeNull();
});

test('shows at once what its host says now, and is led out of its full view from the transcript, too', async () => {
  const onFullScreen = vi.fn();
  const draw = (fullScreenMode: boolean) => (
    <VideoJsPlayerSkins
      url={src}
      title={title}
      transcript={transcript}
      enableTranscripts
      launchTranscriptsByDefault
      embeddedMode
      fullScreenMode={fullScreenMode}
      onFullScreen={onFullScreen}
    />
  );
  const { container, rerender } = await render(draw(false));
  await expect.poll(() => container.querySelector('video')?.readyState).toBeGreaterThan(0);
  await rerender(draw(true));
  await expect.element(page.getByRole('button', { name: 'Close full screen view' })).toBeVisible();
  await expect.element(page.getByRole('heading', { name: title })).toBeVisible();
  const cue = page.getByRole('region', { name: 'Transcript' }).getByRole('button').last();
  await expect.element(cue).toBeVisible();
  (cue.element() as HTMLElement).focus();
  await userEvent.keyboard('{Escape}');
  expect(onFullScreen).toHaveBeenCalledOnce();
});

test('a small film lists its chapters over its bar, whose other buttons stay in use', async () => {
  const { video, button } = await open({ enableChapteringMenu: true });
  Object.assign(video.closest<HTMLElement>('[style*="640px"]')!.style, { width: '300px', height: '169px' });
  await button('Show Chapters').click();
  await button('Two notes that beat').click();
  await expect.poll(() => video.currentTime).toBeGreaterThanOrEqual(36);
  await button('Show Chapters').click();
  await button('Settings').click();
  await expect.element(page.getByRole('dialog', { name: 'Settings' })).toBeVisible();
  // From the button above the list into it.
  await userEvent.keyboard('{ArrowDown}');
  await expect.element(page.getByRole('menuitem').first()).toHaveFocus();
});

test('its controls go again when the list of chapters has given way to the film', async () => {
  const { video, button } = await open({ enableChapteringMenu: true });
  await button(`Play ${title}`).click();
  await button('Show Chapters').click();
  await button('Play').click();
  await expect.poll(() => video.paused).toBe(false);
  await userEvent.hover(video, { force: true });
  await userEvent.unhover(video);
  await expect.poll(() => button('Pause').query()).toBeNull();
});

test('a film that plays is not covered by its chapters when it gets more room', async () => {
  const { video, button } = await open({
    enableChapteringMenu: true,
    chapteringMarkup: InteractiveMarkupParser.parse(sampleFilms.lessonWithButtons.chapteringMarkup),
  });
  await button(`Play ${title}`).click();
  await expect.poll(() => video.paused).toBe(false);
  Object.assign(video.closest<HTMLElement>('[style*="640px"]')!.style, { width: '1280px', height: '720px' });
  await expect.poll(() => video.clientHeight).toBeGreaterThan(500);
  await userEvent.hover(video, { force: true, position: { x: 60, y: 300 } });
  await expect.element(button('Show Chapters')).toBeVisible();
});

test('leads to a chapter by keys, once', async () => {
  const { video, events, button } = await open({ enableChapteringMenu: true });
  (button('Show Chapters').element() as HTMLElement).focus();
  await userEvent.keyboard('{Enter}{Tab}{ArrowRight}{Enter}');
  await expect.poll(() => video.currentTime).toBeGreaterThanOrEqual(36);
  await expect.poll(() => video.paused).toBe(false);
  expect(events.filter((event) => event === 'seek')).toHaveLength(1);
  await expect.element(button('Show Chapters')).toBeVisible();
});
