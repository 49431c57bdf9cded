import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { page, userEvent } from 'vitest/browser';

import type { MediaItem } from '../core/links/mediaItem.ts';
import { InteractiveMarkupParser } from '../core/markup/interactiveMarkupParser.ts';
import { sampleFilms } from '../samples/films.ts';
import type { VideoPlayerProps } from '../video/core/videoPlayerProps.ts';
import { VideoJsPlayerSkins } from '../video/VideoJsPlayerSkins.tsx';

async function open(film: MediaItem, props: Partial<VideoPlayerProps>) {
  const { container } = await render(
    <div style={{ width: 720, height: 405, marginBottom: 380 }}>
      <VideoJsPlayerSkins
        url={film.src}
        title={film.title}
        frameRate={film.frameRate}
        chapteringMarkup={InteractiveMarkupParser.parse(film.chapteringMarkup)}
        embeddedMode
        fullScreenMode={false}
        enableControlsOnPause
        {...props}
      />
    </div>,
  );
  await expect.poll(() => container.querySelector('video')?.readyState).toBeGreaterThan(0);
  return container.querySelector('video')!;
}

const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });

test.each(['skin0', 'skin1'] as const)('%s shows the frame that is asked for', async (skin) => {
  const video = await open(sampleFilms.frames, { skin, enableFrameNavigation: true });
  const field = page.getByRole('spinbutton', { name: 'Enter Frame Number to View' });
  const next = button(/Next Frame/i);
  await next.click();
  await expect.element(field).toHaveValue(0);
  await next.click();
  await expect.element(field).toHaveValue(1);
  // Farther away than a film goes between two reports of its time.
  await field.fill('400');
  await userEvent.keyboard('{Enter}');
  await expect.poll(() => video.currentTime).toBe(16.038);
  await expect.element(field).toHaveValue(400);
  await userEvent.keyboard('{ArrowLeft}');
  await expect.element(field).toHaveValue(399);

  // A step out of a film that plays is one step, too.
  await button('Play').click();
  await expect.poll(() => video.currentTime).toBeGreaterThan(16.5);
  await next.click();
  await expect.poll(() => video.paused && !video.seeking).toBe(true);
  const frame = Number((field.element() as HTMLInputElement).value);
  expect(video.currentTime).toBeCloseTo((frame + 1) / 25 - 0.002, 3);
});

test('a film with steps from frame to frame begins anew by itself', async () => {
  const film = { ...sampleFilms.lesson, frameRate: '25' };
  const choices = { enableFrameNavigation: true, enableAutoReplayFeature: true, currentTime: 139 };
  const video = await open(film, { skin: 'skin1', ...choices });
  await button('Settings').click();
  await userEvent.keyboard('{Enter}{Escape}');
  await button('Play').click();
  await expect.poll(() => video.currentTime).toBeLessThan(100);
  await expect.poll(() => video.currentTime).toBeGreaterThan(0.5);
});

test('the list of sections begins at the one that plays, and leads to another by keys', async () => {
  const video = await open(sampleFilms.lesson, { skin: 'skin1', enableSectionNavigation: true });
  const list = page.getByRole('combobox', { name: /Open List/ });
  await page.getByRole('presentation').first().hover();
  await button('Next Two notes that beat').click();
  await expect.poll(() => Math.round(video.currentTime)).toBe(36);
  (list.element() as HTMLElement).focus();
  await userEvent.keyboard('{Enter}');
  await expect.element(page.getByRole('option', { name: /Two notes that beat/ })).toHaveFocus();
  expect(Math.round(video.currentTime)).toBe(36);
  await userEvent.keyboard('{Escape}');
  await expect.element(list).toHaveFocus();
  await userEvent.keyboard('{Enter}{ArrowDown}{Enter}');
  await expect.poll(() => video.currentTime).toBeGreaterThanOrEqual(79);
  await expect.poll(() => video.paused).toBe(false);
  await expect.element(list).toHaveFocus();
});

test('a stretch of a film lists the sections and the words that it plays', async () => {
  await open(sampleFilms.lesson, {
    skin: 'skin1',
    startTime: 40,
    endTime: 79,
    enableSectionNavigation: true,
    enableTranscripts: true,
    transcript: sampleFilms.lesson.transcript,
  });
  await page.getByRole('presentation').first().hover();
  await page.getByRole('combobox', { name: /Open List/ }).click();
  const sections = page.getByRole('option');
  await expect.element(sections).toHaveTextContent('0:00Two notes that beat');
  await userEvent.keyboard('{Escape}');
  await button('Transcript').click();
  const words = page.getByRole('complementary').getByRole('button', { name: /^\d\d:/ });
  await expect.element(words.first()).toHaveTextContent(/^00:00/);
  await expect.element(words.last()).toHaveTextContent(/^00:3/);
});

test('keys lead out of the settings to where they came from', async () => {
  const { transcript } = sampleFilms.lesson;
  const multiLangOptions = [{ langCode: 'de', langCodeActual: 'de', label: 'Deutsch' }];
  const video = await open(sampleFilms.lesson, {
    skin: 'skin1',
    transcript,
    multiLangOptions,
    currentTime: 50,
  });
  const entry = (name: string | RegExp) => page.getByRole('menuitem', { name });
  await page.getByRole('presentation').first().hover();
  (button('Settings').element() as HTMLElement).focus();
  await userEvent.keyboard('{Enter}{ArrowDown}{Enter}');
  await expect.element(entry(/^Language/)).toHaveFocus();
  await userEvent.keyboard('{ArrowLeft}');
  await expect.element(entry('Captions')).toHaveFocus();

  // Only the buttons lead out of the languages.
  await userEvent.keyboard('{ArrowDown}{Enter}{Escape}');
  await expect.element(page.getByRole('menuitemradio', { name: 'Deutsch' })).toBeVisible();
  await button('Back').click();
  await expect.element(entry(/^Player Language/)).toHaveFocus();
  await userEvent.keyboard('{ArrowUp}{ArrowUp}{Enter}{Enter}');
  await expect.element(page.getByText('2x selected')).toBeInTheDocument();
  await userEvent.keyboard('{Escape}{ArrowDown}{ArrowLeft}');
  await expect.element(button('Settings')).toHaveFocus();
  // The same key leads back in the film, where no menu uses it.
  expect(video.currentTime).toBe(50);
  await userEvent.keyboard('{ArrowLeft}');
  await expect.poll(() => video.currentTime).toBe(40);
});

test('the bar of a film that plays goes once the keys have left it', async () => {
  await open(sampleFilms.lesson, { skin: 'skin1' });
  await button(/^Play Four/).click();
  await userEvent.keyboard('{Tab}');
  await expect.element(button('Settings')).toBeVisible();
  (document.activeElement as HTMLElement).blur();
  await expect.element(button('Settings')).not.toBeInTheDocument();
});

test('a bar gives up buttons when its player gets narrower, also while the film is paused', async () => {
  const video = await open(sampleFilms.lesson, { skin: 'skin1', showPlaybackSpeed: true });
  await page.getByRole('presentation').first().hover();
  await expect.element(button('Speed is 1x')).toBeVisible();
  video.closest<HTMLElement>('[style*="720px"]')!.style.width = '420px';
  await expect.element(button('Speed is 1x')).not.toBeInTheDocument();
  await expect.element(button('Settings')).toBeVisible();
});

test('links and notes lie on what they mark, also between black bars', async () => {
  const video = await open(sampleFilms.lessonWithButtons, {
    currentTime: 130,
    enableChapteringAnnotation: true,
    enableChapteringAnnotationMessageOverlay: true,
  });
  video.closest<HTMLElement>('[style*="720px"]')!.style.width = '320px';
  /** In per cent of the picture, which stands in the middle. */
  const find = (x: number, y: number) => {
    const { left, top, width, height } = video.getBoundingClientRect();
    const scale = Math.min(width / 16, height / 9);
    return [left + width / 2 + (x / 100 - 0.5) * 16 * scale, top + height / 2 + (y / 100 - 0.5) * 9 * scale];
  };
  const place = () => {
    const { left, top } = page.getByRole('link').element().parentElement!.getBoundingClientRect();
    return [left, top].map(Math.round);
  };
  await expect.poll(place).toEqual(find(62, 66).map(Math.round));

  video.currentTime = 50;
  await expect.element(page.getByRole('link')).not.toBeInTheDocument();
  const note = page.getByText('Each bulge is one beat.');
  for (const [y, count] of [
    [25, 1],
    [21, 0],
  ] as const) {
    const [clientX, clientY] = find(50, y);
    video.dispatchEvent(new MouseEvent('mousemove', { clientX, clientY, bubbles: true }));
    await expect.poll(() => note.elements().length).toBe(count);
  }
});

test('the button that describes a film stays under the pointer, and leads back', async () => {
  const { audioDescriptions } = sampleFilms.lesson;
  const video = await open(sampleFilms.lesson, { skin: 'skin1', audioDescriptions });
  const description = button('Audio Description');
  await page.getByRole('presentation').first().hover();
  for (const src of [/lesson-described/, /lesson-360/]) {
    await description.click();
    await expect.poll(() => video.currentSrc).toMatch(src);
    await expect.element(description).toHaveFocus();
  }
});

test.each([
  { name: 'plays the stretch of its answer', clip: {}, goesOn: 43 },
  { name: 'goes on where its clip leaves that out', clip: { startTime: 52, endTime: 80 }, goesOn: 64 },
])('a question stands below its film, and $name', async ({ clip, goesOn }) => {
  const video = await open(sampleFilms.lessonWithQuestions, { skin: 'skin1', currentTime: 56, ...clip });
  await button(/^Play Four/).click();
  const submit = button('Submit');
  await expect.element(page.getByRole('heading', { name: 'Question 3' })).toBeVisible();
  await expect.element(submit).toBeDisabled();
  expect([video.paused, video.currentTime]).toEqual([true, 58]);
  await page.getByRole('radio', { name: 'One' }).click();
  await submit.click();
  await expect.poll(() => video.paused).toBe(false);
  // It may have played for a while by now.
  expect(video.currentTime).toBeGreaterThanOrEqual(goesOn);
  expect(video.currentTime).toBeLessThan(goesOn + 5);
  expect(submit.query()).toBeNull();
});

test('on a phone the settings stand above their button, and close with a press beside them', async () => {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('Mozilla/5.0 (Linux; Android 15; Mobile)');
  await open(sampleFilms.lesson, { skin: 'skin1' });
  await page.getByRole('presentation').first().hover();
  const settings = button('Settings').element();
  await userEvent.click(settings);
  const menu = page.getByRole('dialog', { name: 'Settings' });
  await expect.poll(() => menu.element().getBoundingClientRect().width).toBe(320);
  const { bottom } = menu.element().getBoundingClientRect();
  expect(bottom).toBeCloseTo(settings.getBoundingClientRect().top - 10, 0);
  await page.getByRole('menuitem', { name: /^Playback Speed/ }).click();
  await expect.element(page.getByRole('menuitemradio', { name: '1.5x' })).toBeVisible();
  await userEvent.click(document.body, { position: { x: 5, y: 5 } });
  await expect.element(menu).not.toBeInTheDocument();
});
