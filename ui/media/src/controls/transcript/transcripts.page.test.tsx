import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { page, userEvent } from 'vitest/browser';

import { MediaTexts } from '../../core/MediaTexts.tsx';
import { makeCues } from '../../samples/cues.ts';
import { makeSound } from '../../samples/sound.ts';
import {
  SearchableTranscriptPanel,
  type SearchableTranscriptPanelProps,
} from './SearchableTranscriptPanel.tsx';
import { TranscriptPanel } from './TranscriptPanel.tsx';

const cues = makeCues(30);

beforeEach(() => page.viewport(1000, 700));

async function loadLesson(): Promise<HTMLAudioElement> {
  const media = new Audio(makeSound(150));
  media.muted = true;
  await new Promise((resolve) => media.addEventListener('loadeddata', resolve, { once: true }));
  return media;
}

const current = () =>
  [...document.querySelectorAll('[aria-current]')].map((row) => row.firstChild?.textContent);

test('marks the playing cue alone, follows it until its reader scrolls, and leads back', async () => {
  const media = await loadLesson();
  const screen = await render(
    <MediaTexts>
      <TranscriptPanel currentTranscription={cues} media={media} title="Sound" onClose={vi.fn()} />
    </MediaTexts>,
  );
  media.currentTime = 61;
  await expect.poll(current).toEqual(['01:00']);
  const row = screen.getByRole('button', { name: /^01:00/ });
  await expect.element(row).toBeInViewport();

  // What is read by keys, or selected, stays where it is.
  const readRow = screen.getByRole('button', { name: /^00:50/ });
  const pass = async (...times: number[]) => {
    for (const time of times) {
      media.currentTime = time;
      await new Promise((resolve) => media.addEventListener('timeupdate', resolve, { once: true }));
    }
    await expect.element(readRow).toBeInViewport();
  };
  const box = row.element().parentElement!.parentElement!;
  // Also where the list has just been led elsewhere, and settles with the next frame.
  box.scrollTop = 0;
  for (const [target, type] of [
    [media, 'timeupdate'],
    [box, 'scroll'],
  ] as const)
    target.dispatchEvent(new Event(type));
  readRow.element().focus();
  await pass(62, 63);
  readRow.element().blur();
  getSelection()!.selectAllChildren(readRow.element());
  await pass(64, 64.5);
  getSelection()!.removeAllRanges();

  // What moves right after the list has followed is its own settling.
  await new Promise((resolve) => setTimeout(resolve, 200));
  box.scrollTop = 0;
  const back = screen.getByRole('button', { name: 'Show currently playing' });
  await expect.element(back).toBeVisible();
  media.currentTime = 66;
  await expect.poll(current).toEqual(['01:05']);
  expect(box.scrollTop).toBe(0);
  await back.click();
  await expect.element(screen.getByRole('button', { name: /^01:05/ })).toBeInViewport();
  await expect.poll(() => back.query()).toBeNull();

  await screen.getByRole('button', { name: /^01:10/ }).click();
  expect(media.currentTime).toBe(70);
  await expect.poll(current).toEqual(['01:10']);
});

async function showSearchable(properties: Partial<SearchableTranscriptPanelProps> = {}) {
  const media = await loadLesson();
  const screen = await render(
    <MediaTexts>
      <SearchableTranscriptPanel
        currentTranscription={cues.slice(0, 12)}
        media={media}
        onClose={vi.fn()}
        enableTranscriptSearchField
        numberOfTranscriptSearchCharaters={3}
        {...properties}
      />
    </MediaTexts>,
  );
  return { screen, media };
}

test('finds texts, steps from hit to hit and marks each in its own letters', async () => {
  const { screen, media } = await showSearchable();
  media.currentTime = 100;
  await media.play();
  await expect.poll(() => current()).toEqual(['00:55']);
  await screen.getByRole('button', { name: 'search' }).click();
  const field = screen.getByRole('textbox', { name: 'search transcript' });
  const marks = () => [...document.querySelectorAll('mark')];
  await userEvent.keyboard('pi');
  await expect.element(screen.getByText('0/0')).toBeVisible();
  const isPaused = new Promise((resolve) => media.addEventListener('pause', resolve, { once: true }));
  await field.fill('piTCH');
  await expect.element(screen.getByText('1/4')).toBeVisible();
  await isPaused;
  await expect.element(marks()[0]!).toBeInViewport();
  expect(marks().map(({ textContent }) => textContent)).toEqual(['pitch', 'pitch', 'pitch', 'pitch']);
  await expect.element(field).toHaveFocus();

  await screen.getByRole('button', { name: 'Jump to Previous' }).click();
  await expect.element(screen.getByText('1/4')).toBeVisible();
  for (let step = 0; step < 4; step += 1) await screen.getByRole('button', { name: 'Jump to Next' }).click();
  await expect.element(screen.getByText('4/4')).toBeVisible();
  expect(marks().findIndex((mark) => mark.matches('.currentSearchTextSelected'))).toBe(3);

  // A picked cue that holds the text plays.
  await screen.getByRole('button', { name: /^00:55/ }).click();
  await expect.poll(() => media.paused).toBe(false);
  await screen.getByRole('button', { name: 'search' }).first().click();
  expect(marks()).toEqual([]);
  expect(document.querySelector('[data-cue="2"] i')).toHaveTextContent(/^pitch$/);
});

test.each([
  {
    name: 'signs as they are read',
    text: 'Close each &lt;div&gt; &amp; go on',
    wanted: '<DIV> & go',
    marked: ['<div> & go'],
  },
  {
    name: 'words that run on over others',
    text: 'A <i>loud</i> note',
    wanted: 'a loud n',
    marked: ['A ', 'loud', ' n'],
  },
  { name: 'Turkish words by small letters', text: 'İyi <b>ki</b>', wanted: 'iyi ki', marked: ['İyi ', 'ki'] },
])('finds $name, and marks them whole', async ({ text, wanted, marked }) => {
  const { screen } = await showSearchable({ currentTranscription: [{ ...cues[0]!, text }] });
  await screen.getByRole('button', { name: 'search' }).click();
  await screen.getByRole('textbox', { name: 'search transcript' }).fill(wanted);
  await expect.element(screen.getByText('1/1')).toBeVisible();
  const marks = [...document.querySelectorAll('mark.currentSearchTextSelected')];
  expect(marks.map(({ textContent }) => textContent)).toEqual(marked);
});

test('the keys of its host rest while a text is typed, and come back with the panel gone', async () => {
  const handleKeyDown = vi.fn();
  addEventListener('keyup', handleKeyDown, true);
  onTestFinished(() => removeEventListener('keyup', handleKeyDown, true));
  const { screen } = await showSearchable({ handleKeyDown });
  await screen.getByRole('button', { name: 'search' }).click();
  await userEvent.keyboard('m');
  expect(handleKeyDown).not.toHaveBeenCalled();
  await screen.unmount();
  await userEvent.keyboard('m');
  expect(handleKeyDown).toHaveBeenCalledOnce();
});

test('a paused medium goes to the middle of a cue, by Enter too', async () => {
  const { screen, media } = await showSearchable({ startTime: 5, showTranscriptAsRunningText: false });
  const row = screen.getByRole('button', { name: /^00:10/ });
  row.element().focus();
  await userEvent.keyboard(' ');
  expect(media.currentTime).toBe(0);
  await userEvent.keyboard('{Enter}');
  expect(media.currentTime).toBe(17.5);
  await expect.poll(current).toEqual(['00:10']);
});

test('lets words be selected, and stays where it is', async () => {
  const { screen, media } = await showSearchable();
  const words = screen.getByRole('button', { name: /^00:10/ }).element().lastElementChild!;
  await userEvent.dragAndDrop(words, words, {
    sourcePosition: { x: 2, y: 8 },
    targetPosition: { x: 60, y: 8 },
  });
  expect(String(getSelection())).not.toBe('');
  expect(media.currentTime).toBe(0);
  await userEvent.click(words);
  expect(media.currentTime).toBe(12.5);
});

test('saves its text from the window, for pages of books may save nothing', async () => {
  const { screen } = await showSearchable({
    enableTranscriptDownload: true,
    currentTranscriptionOriginal: 'WEBVTT 1',
    selectedTranscript: 'English',
  });
  const saved: string[] = [];
  const save = vi.spyOn(HTMLAnchorElement.prototype, 'click');
  save.mockImplementation(function keep(this: HTMLAnchorElement) {
    saved.push(this.download, decodeURIComponent(this.href));
  });
  await screen.getByRole('link', { name: 'Download transcript' }).click();
  save.mockRestore();
  expect(saved).toEqual([
    expect.stringMatching(/^transcript_English_\d{13}\.vtt$/),
    'data:text/vtt;charset=utf-8,WEBVTT 1',
  ]);
});
