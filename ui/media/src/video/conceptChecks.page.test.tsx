import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { page, userEvent } from 'vitest/browser';

import { MediaPlaceProvider } from '../controls/place/mediaPlace.ts';
import { InteractiveMarkupParser } from '../core/markup/interactiveMarkupParser.ts';
import { MediaTexts } from '../core/MediaTexts.tsx';
import { sampleFilms } from '../samples/films.ts';
import { VideoJsPlayer } from './core/VideoJsPlayer.tsx';
import type { VideoPlayerProps } from './core/videoPlayerProps.ts';
import type { VideoViewProps } from './core/videoViewProps.ts';
import { PlayerLayout } from './views/PlayerLayout.tsx';

const { src, title, chapteringMarkup } = sampleFilms.lessonWithQuestions;
const markup = InteractiveMarkupParser.parse(chapteringMarkup);

async function open({ width = 640, ...props }: Partial<VideoPlayerProps> & { width?: number } = {}) {
  const latest: { view?: VideoViewProps } = {};
  const draw = (isShown = true) => (
    <MediaPlaceProvider value={{ page: document, isShown }}>
      <MediaTexts>
        <div style={{ width, height: 360 }}>
          <VideoJsPlayer
            url={src}
            title={title}
            chapteringMarkup={markup}
            embeddedMode
            fullScreenMode={false}
            enableConceptCheckScreenButtons
            {...props}
          >
            {(view) => {
              latest.view = view;
              return (
                <PlayerLayout view={view}>
                  <p>Controls</p>
                </PlayerLayout>
              );
            }}
          </VideoJsPlayer>
        </div>
      </MediaTexts>
    </MediaPlaceProvider>
  );
  const { container, rerender } = await render(draw());
  // Leaps go by the film's length.
  await expect.poll(() => latest.view?.getDuration()).toBeGreaterThan(0);
  return {
    video: container.querySelector('video')!,
    readView: () => latest.view!,
    show: (isShown: boolean) => rerender(draw(isShown)),
  };
}

const answers = page.getByRole('button', { name: /^Answer \d/ });

/** Where the film is sent, which doesn't depend on how fast it is watched. */
const followLeaps = () => vi.spyOn(HTMLMediaElement.prototype, 'currentTime', 'set');

test('a question on the picture stops the film, and is answered by keys with its own stretch', async () => {
  const { video, readView } = await open();
  const leap = followLeaps();
  readView().jumpToAndPlay(34.5);
  await expect.element(answers.first()).toHaveFocus();
  expect([video.paused, video.currentTime]).toEqual([true, 36]);
  // It must be answered.
  expect(page.getByText('Controls').query()).toBeNull();
  readView().playVideo();
  await expect.poll(() => video.paused).toBe(true);
  readView().jumpTo(50);
  await expect.poll(() => video.currentTime).toBe(36);

  leap.mockClear();
  await userEvent.keyboard('{ArrowRight}{Enter}');
  await expect.element(page.getByText('Controls')).toBeVisible();
  // After its own second the answer ends, and the film goes on behind the question.
  await expect.poll(() => leap.mock.calls).toEqual([[33], [38]]);
  expect(answers.query()).toBeNull();
  expect(video.paused).toBe(false);
});

test('a question that is left with its page is asked again there', async () => {
  const { readView, show } = await open();
  readView().jumpToAndPlay(34.5);
  await expect.element(answers.first()).toBeVisible();
  await show(false);
  await expect.poll(() => answers.query()).toBeNull();
  await show(true);
  await expect.poll(() => readView().isVideoLoaded).toBe(true);
  readView().playVideo();
  await expect.element(answers.first()).toBeVisible();
});

test('a question on the picture takes the place of one that was left open', async () => {
  const { readView } = await open();
  readView().jumpToAndPlay(56.5);
  const choice = page.getByRole('radio', { name: 'One' });
  await expect.element(choice).toBeVisible();
  readView().jumpToAndPlay(34.5);
  await expect.element(answers.first()).toBeVisible();
  expect(choice.query()).toBeNull();
});

test('a question at the very beginning is asked once', async () => {
  const { video, readView } = await open({ skin: 'skin1' });
  readView().playVideo();
  await expect.poll(() => readView().quizMode).toBe('SIDEBYSIDE');
  expect(video.currentTime).toBe(0);
  readView().handleQuizCloseForEmbedded();
  await expect.poll(() => video.currentTime).toBeGreaterThan(1.2);
  expect(readView().quizMode).toBe('OFF');
});

test('a leap over a question leads to it, and a small player asks for the full view', async () => {
  const { video, readView } = await open({ width: 400 });
  readView().jumpTo(30);
  readView().playForward();
  await expect.element(page.getByText('Switch to fullscreen to answer the question')).toBeVisible();
  expect(video.currentTime).toBe(36);
  expect(answers.query()).toBeNull();
});

test('a question waits for who writes beside the film', async () => {
  const { video, readView } = await open();
  const note = document.createElement('textarea');
  document.body.append(note);
  note.focus();
  readView().jumpToAndPlay(56.5);
  await expect.poll(() => video.paused).toBe(true);
  expect([video.currentTime, readView().quizMode, document.activeElement]).toEqual([56, 'OFF', note]);
  note.remove();
  readView().playVideo();
  await expect.poll(() => readView().quizMode).toBe('SIDEBYSIDE');
});

test('a question takes the keys, but not from who is answering it already', async () => {
  const { readView } = await open();
  readView().jumpToAndPlay(56.5);
  const choice = page.getByRole('radio', { name: 'One' });
  await expect.element(choice).toBeVisible();
  (choice.element() as HTMLElement).focus();
  await expect.poll(() => readView().isAnimated).toBe(true);
  expect(document.activeElement).toBe(choice.element());
});

test('who goes back after a question hears that stretch as any other, and who answers is led on', async () => {
  const { video, readView } = await open();
  readView().jumpToAndPlay(56.5);
  await expect.poll(() => readView().quizMode).toBe('SIDEBYSIDE');
  readView().handleQuizClose();
  await expect.poll(() => video.currentTime).toBeGreaterThan(58.2);
  const leap = followLeaps();
  readView().jumpTo(41.5);
  await expect.poll(() => video.currentTime).toBeGreaterThan(43.2);
  expect(leap.mock.calls).toEqual([[41.5]]);

  const conceptcheck = readView().chapteringMarkup!.navigation.conceptchecks![2]!;
  readView().launchQuiz({ conceptcheck, quizTime: conceptcheck.starttime });
  await page.getByRole('radio', { name: 'One' }).click();
  await page.getByRole('button', { name: 'Submit' }).click();
  readView().jumpTo(48.2);
  await expect.poll(() => leap.mock.calls).toEqual([[41.5], [43], [48.2], [64]]);
});

test('a question without a time is asked at the start', async () => {
  const conceptchecks = [{ question: 'What do you hear?', answers: [{ answerLabel: 'A tone' }] }];
  const { readView } = await open({ chapteringMarkup: { navigation: { conceptchecks } } });
  readView().playVideo();
  await expect.poll(() => readView().quizMode).toBe('SIDEBYSIDE');
});
