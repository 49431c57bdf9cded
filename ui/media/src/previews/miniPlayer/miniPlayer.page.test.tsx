import { eventBus } from '@velmora/framework/bus';
import { WidgetRegistry } from '@velmora/framework/media';
import type { MouseEvent } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../../tests/support/renderPage.tsx';
import { MediaPlaceProvider } from '../../controls/place/mediaPlace.ts';
import type { MediaItem } from '../../core/links/mediaItem.ts';
import { NewImageViewerPreviewComponent } from '../../images/cards/NewImageViewerPreview.tsx';
import { samplePicture } from '../../images/samplePictures.ts';
import { sampleFilms } from '../../samples/films.ts';
import { VideoPlayerPreviewComponent } from '../VideoPlayerPreviewComponent.tsx';
import { VideoPlayerPreviewComponentForMiniPlayer } from './VideoPlayerPreviewComponentForMiniPlayer.tsx';

beforeEach(() => localStorage.clear());

const RECORD = 'http://127.0.0.1/book/lesson.json';
const button = (name: string) => page.getByRole('button', { name });
const main = () => document.querySelector<HTMLVideoElement>('main video');
const mini = () => document.querySelector<HTMLVideoElement>('.mini-popover video');

/** A page of a book, which may be turned, and the window's mini player. */
function Book({ isOpen, film = sampleFilms.lesson }: { isOpen: boolean; film?: MediaItem }) {
  return (
    <>
      <main style={{ width: 640 }}>
        {isOpen && (
          <VideoPlayerPreviewComponent
            data={film}
            videojs
            enableNativeFullScreen={false}
            enableMiniPlayer
            decoupleMiniPlayer
            recordAddress={RECORD}
          />
        )}
      </main>
      <VideoPlayerPreviewComponentForMiniPlayer />
    </>
  );
}

/** Plays the film in its page, from the time at which it begins, and then on in the mini player. */
async function launchMiniPlayer(start = 0) {
  await button('Play Four things to hear').click();
  await expect.poll(() => main()?.currentTime).toBeGreaterThan(start + 0.2);
  await button('Launch MiniPlayer').click();
  await expect.poll(() => mini()?.currentTime).toBeGreaterThan(start + 0.5);
}

test('a film goes on while its page is away, and its next card takes it back', async () => {
  const awaited = vi.fn<(address: string) => void>();
  const stop = eventBus.on('FILM-AWAITED', awaited);
  const screen = await renderPage(<Book isOpen />);
  await launchMiniPlayer();
  expect(main()!.paused).toBe(true);

  await screen.rerender(<Book isOpen={false} />);
  mini()!.currentTime = 70;
  await expect.poll(() => mini()!.currentTime).toBeGreaterThan(70.2);
  (button('Exit MiniPlayer').element() as HTMLElement).click();
  expect(awaited).toHaveBeenCalledExactlyOnceWith(document.URL);
  await expect.poll(mini).toBeNull();
  await screen.rerender(<Book isOpen />);
  await expect.poll(() => main()?.currentTime).toBeGreaterThan(70.2);
  expect(main()!.paused).toBe(false);
  stop();
});

test('a question waits for who is writing while the page is away, and is asked when that is back', async () => {
  const film = { ...sampleFilms.lessonWithQuestions, currentTime: 50 };
  const draw = (isOpen: boolean) => (
    <>
      <Book isOpen={isOpen} film={film} />
      <textarea />
    </>
  );
  const screen = await renderPage(draw(true));
  await launchMiniPlayer(50);
  await screen.rerender(draw(false));
  const note = document.querySelector('textarea')!;
  note.focus();
  mini()!.currentTime = 56;
  await expect.poll(() => mini()!.paused).toBe(true);
  expect(document.activeElement).toBe(note);
  note.blur();
  await mini()!.play();
  await expect.poll(mini).toBeNull();
  await screen.rerender(draw(true));
  await expect.element(page.getByText(/^How many beats/)).toBeVisible();
  await expect.poll(() => main()!.currentTime).toBe(58);
  expect(main()!.paused).toBe(true);
});

test('a film that is played in its page again leaves the mini player', async () => {
  await renderPage(<Book isOpen />);
  await launchMiniPlayer();
  mini()!.currentTime = 80;
  await expect.poll(() => mini()!.currentTime).toBeGreaterThan(80.2);
  await page.getByRole('main').getByRole('button', { name: 'Play Four things to hear' }).click();
  await expect.poll(() => main()!.currentTime).toBeGreaterThan(80.2);
  await expect.poll(mini).toBeNull();
  expect(main()!.paused).toBe(false);
});

test('the film waits behind a picture that fills the window', async () => {
  await renderPage(
    <>
      <Book isOpen />
      <NewImageViewerPreviewComponent data={samplePicture} />
    </>,
  );
  await launchMiniPlayer();
  await button(samplePicture.alt!).click();
  await expect.poll(() => mini()!.paused).toBe(true);
});

test('the mini player of a page goes when that is turned, and its film waits in its place', async () => {
  const draw = (isShown: boolean) => (
    <MediaPlaceProvider value={{ page: document, isShown }}>
      <main style={{ width: 640 }}>
        <VideoPlayerPreviewComponent data={sampleFilms.lesson} enableMiniPlayer />
      </main>
    </MediaPlaceProvider>
  );
  const { rerender } = await renderPage(draw(true));
  await launchMiniPlayer();
  mini()!.currentTime = 60;
  await expect.poll(() => mini()!.currentTime).toBeGreaterThan(60.2);
  await rerender(draw(false));
  await rerender(draw(true));
  await expect.poll(() => main()?.currentTime).toBeGreaterThan(60.2);
  expect(main()!.paused).toBe(true);
  expect(mini()).toBeNull();
});

test('keeps the keys when its own button changes, and takes none when something else is heard', async () => {
  const listen = ({ currentTarget }: MouseEvent<HTMLElement>) => {
    currentTarget.blur();
    WidgetRegistry.registerWidget();
  };
  await renderPage(
    <>
      <Book isOpen />
      <button type="button" onClick={listen}>
        Listen
      </button>
    </>,
  );
  await launchMiniPlayer();
  await expect.element(button('Pause')).toBeVisible();
  const pause = button('Pause').element() as HTMLElement;
  pause.focus();
  // Pressed as by a key, and at once: it goes while the film is waited for.
  pause.click();
  await expect.poll(() => mini()!.paused).toBe(true);
  await expect.poll(() => document.activeElement?.ariaLabel).toMatch(/^Play/);
  await userEvent.keyboard('{Enter}');
  await expect.poll(() => document.activeElement?.ariaLabel).toBe('Pause');
  await button('Listen').click();
  await expect.poll(() => mini()!.paused).toBe(true);
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(document.activeElement).toBe(document.body);
});
