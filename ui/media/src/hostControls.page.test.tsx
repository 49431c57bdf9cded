import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';

import { PlayPauseButton, VolumeControl } from './hostControls.tsx';

test.each([
  { type: 'qoltAudioPlayer', name: 'Mute', bar: 'horizontal-qolt-audio-volume-bar-container' },
  {
    type: 'DRISKAUDIOPLAYER',
    name: 'Adjust volume, sound on. To mute audio, press Control-Option-Space.',
    bar: 'ferrow-drisk-audio-volume-bar-container',
  },
  { type: undefined, name: 'Mute (m)', bar: 'ferrow-volume-bar-container' },
  { type: 'unheard of', name: 'Mute (m)', bar: 'narrative-volume-bar-container' },
])('a volume control outside of players looks like that of $type', async ({ type, name, bar }) => {
  const screen = await render(
    <VolumeControl media={new Audio()} type={type} onAnalyticsDispatchCall={() => undefined} />,
  );
  await expect.element(screen.getByRole('button', { name, exact: true }).first()).toBeVisible();
  expect(document.querySelector(`.${bar}`)).not.toBeNull();
});

test.each([
  { playerType: 'toc', name: 'Play Waves 2 minutes', glyph: 24 },
  { playerType: 'uca', name: 'Play Waves', glyph: 18 },
  { playerType: 'newaudio', name: 'Play Waves', glyph: 14 },
])('a small play button keeps what $playerType says of it', async ({ playerType, name, glyph }) => {
  const screen = await render(
    <PlayPauseButton
      playerType={playerType}
      title="Waves"
      duration="2 minutes"
      isPlaying={false}
      showSmallIcons
    />,
  );
  const button = screen.getByRole('button', { name, exact: true });
  await expect.element(button).toBeVisible();
  expect(button.element().querySelector('svg')!.getBoundingClientRect().width).toBe(glyph);
});
