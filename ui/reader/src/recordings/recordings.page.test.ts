import { eventBus } from '@velmora/framework/bus';
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { makeSound } from '../../../media/src/samples/sound.ts';
import { makeBook, openReader, shownPage } from '../screen/testReader.tsx';

test('a recording of a page plays on while pages turn, and its player is never out of reach', async () => {
  await page.viewport(1024, 700);
  const { screen } = await openReader(makeBook(['one', 'two']));
  await expect.poll(() => shownPage().body.textContent).toContain('One');
  expect(screen.getByRole('dialog').query()).toBeNull();
  eventBus.publish('MEDIA-FAILED');
  await expect.element(screen.getByRole('alert')).toHaveTextContent('This recording can');

  // As a row in the page does.
  eventBus.publish('PLAYLIST-PLAYPAUSE', {
    id: 'strings',
    title: '<i>Strings</i>',
    src: makeSound(60),
    isPlaying: true,
  });
  const player = screen.getByRole('dialog', { name: 'Strings' });
  await expect.element(player.getByRole('button', { name: 'Pause Strings' })).toBeVisible();
  const audio = document.querySelector<HTMLAudioElement>('audio[data-velmora-player]')!;
  audio.muted = true;

  await screen.getByRole('link', { name: /Next/ }).first().click();
  await expect.poll(() => shownPage().body.textContent).toContain('Two');
  expect(audio.paused).toBe(false);

  await player.getByRole('button', { name: 'Close' }).click();
  expect(player.query()).toBeNull();
  const wayBack = screen.getByRole('button', { name: 'Show the audio player: Strings' });
  await expect.element(wayBack).toHaveFocus();
  expect(audio.paused).toBe(false);
  // Whoever reads on keeps the keys.
  shownPage().body.focus();
  document.getElementById('contentIframe')!.focus();
  await userEvent.keyboard('{ArrowLeft}');
  await expect.poll(() => shownPage().body.textContent).toContain('One');
  expect(document.activeElement?.id).toBe('contentIframe');
  await wayBack.click();
  await expect.element(player).toBeVisible();
  await player.getByRole('button', { name: 'Expand' }).click();
  await expect.element(player.getByRole('button', { name: 'Strings', exact: true })).toBeVisible();

  await player.getByRole('button', { name: 'Pause Strings' }).click();
  await userEvent.keyboard('{Escape}');
  await expect.poll(() => document.activeElement?.id).toBe('contentIframe');
});

test('plays the recording that was chosen last while the player was on its way', async () => {
  const { screen } = await openReader(makeBook(['one']));
  await expect.poll(() => shownPage().body.textContent).toContain('One');
  for (const title of ['First', 'Second']) {
    eventBus.publish('PLAYLIST-PLAYPAUSE', { id: title, title, src: makeSound(60), isPlaying: true });
  }
  await expect.element(screen.getByRole('button', { name: 'Pause Second' })).toBeVisible();
});
