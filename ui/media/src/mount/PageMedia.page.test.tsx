import { beforeEach, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { page } from 'vitest/browser';

import { PageMedia } from './PageMedia.tsx';

const PAGE = new URL('./testPage/page.xhtml', import.meta.url).href;

beforeEach(() => {
  localStorage.clear();
  vi.restoreAllMocks();
});

async function openPage(isShown = true) {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const frame = document.createElement('iframe');
  document.querySelector('iframe')?.remove();
  frame.title = 'Page';
  frame.style.cssText = 'width: 800px; height: 500px';
  frame.src = PAGE;
  document.body.append(frame);
  await new Promise((resolve) => frame.addEventListener('load', resolve, { once: true }));
  const book = frame.contentDocument!;
  const draw = (shown: boolean) => <PageMedia page={book} isShown={shown} locale="en" />;
  const screen = await render(draw(isShown));
  const player = page.frameLocator(page.getByTitle('Page'));
  await expect.element(player.getByRole('button', { name: 'Play What sound is made of' })).toBeVisible();
  await expect.poll(() => warn.mock.calls.length).toBe(5);
  return {
    screen,
    book,
    player,
    show: () => screen.rerender(draw(true)),
    audio: book.querySelector<HTMLAudioElement>('[data-velmora-player]')!,
  };
}

test('plays a record of the page, by its known properties alone, and leaves what it can’t show', async () => {
  const { book, player, audio } = await openPage();
  expect(book.contentType).toBe('application/xhtml+xml');
  expect([...book.querySelectorAll('a')].map(({ textContent }) => textContent)).toEqual([
    'Read another lesson',
    'Read the last lesson',
  ]);
  expect(book.cookie).not.toContain('taken');
  expect(book.querySelector('.velmora-component')).toHaveClass('audio');

  const onPageKey = vi.fn<(event: KeyboardEvent) => void>();
  book.addEventListener('keydown', onPageKey);
  audio.muted = true;
  await player.getByRole('button', { name: 'Play What sound is made of' }).click();
  await expect.element(player.getByRole('slider', { name: 'Progress Bar' })).toBeVisible();
  await player.getByRole('button', { name: 'Subtitles & CC' }).click();
  await player.getByRole('menuitemradio', { name: 'English' }).click();
  await expect.element(player.getByText('A string moves')).toBeVisible();

  const slider = book.querySelector<HTMLInputElement>('.player-progress-container input')!;
  slider.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowRight', bubbles: true }));
  expect(onPageKey).not.toHaveBeenCalled();
  slider.dispatchEvent(new KeyboardEvent('keydown', { key: 'F5', bubbles: true }));
  expect(onPageKey).toHaveBeenCalledOnce();
});

test('takes turns with the page’s plain media', async () => {
  const { book, audio } = await openPage();
  const plain = book.querySelector<HTMLAudioElement>('#plain audio')!;
  for (const medium of [audio, plain]) medium.muted = true;
  await audio.play();
  await plain.play();
  await expect.poll(() => audio.paused).toBe(true);
  await audio.play();
  await expect.poll(() => plain.paused).toBe(true);
  expect(audio.paused).toBe(false);
});

test('a page behind the shown one loads nothing, and gets its own content back in the end', async () => {
  const { screen, book, audio, show } = await openPage(false);
  expect(audio.preload).toBe('none');
  await expect.poll(() => audio.networkState).toBe(HTMLMediaElement.NETWORK_IDLE);
  await show();
  await expect.poll(() => audio.readyState).toBeGreaterThan(0);
  await screen.unmount();
  expect(book.querySelector('[data-media] a')).toHaveTextContent('Read the lesson');
  expect(book.querySelector('[data-velmora-player]')).toBeNull();
});
