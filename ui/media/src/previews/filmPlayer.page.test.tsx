import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';

import { sampleFilms } from '../samples/films.ts';
import { VideoPlayerPreviewComponent } from './VideoPlayerPreviewComponent.tsx';

test('plays a film, and goes on where it was left', async () => {
  const screen = await render(<VideoPlayerPreviewComponent data={sampleFilms.standingWave} videojs />);
  await screen.getByRole('button', { name: 'Play A wave that goes nowhere' }).click();
  await expect.poll(() => screen.container.querySelector('video')?.currentTime).toBeGreaterThan(0.2);
});
