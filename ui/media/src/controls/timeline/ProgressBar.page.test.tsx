import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { userEvent } from 'vitest/browser';

import { makeSound } from '../../samples/sound.ts';
import { AudioProvider } from '../place/audioContext.ts';
import { ProgressBar, type ProgressBarProps } from './ProgressBar.tsx';

const PLAYER = {
  playlistTitle: null,
  playlistCurrentTime: 0,
  theme: 'default',
  masterTheme: 'standard',
} as const;

async function show(properties: Partial<ProgressBarProps> = {}, time = 0) {
  const media = new Audio(makeSound(100));
  await new Promise((resolve) => media.addEventListener('loadedmetadata', resolve, { once: true }));
  const report = vi.fn<ProgressBarProps['onAnalyticsDispatchCall']>();
  const screen = await render(
    <AudioProvider value={PLAYER}>
      <div style={{ width: 600, height: 300, display: 'flex' }}>
        <ProgressBar media={media} onAnalyticsDispatchCall={report} {...properties} />
      </div>
    </AudioProvider>,
  );
  media.currentTime = time;
  const slider = screen.getByRole('slider', { name: 'Progress Bar' });
  const waitForText = (text: string) => expect.element(slider).toHaveAttribute('aria-valuetext', text);
  return { screen, media, report, slider, waitForText };
}

test('shows and seeks in the time of its clip', async () => {
  const onSeekEvent = vi.fn<(time: number) => void>();
  const { media, report, slider, waitForText } = await show(
    { startTime: 30, endTime: 90, onSeekEvent },
    45.2,
  );
  await waitForText('0:15 of 1:00');
  slider.element().focus();
  await userEvent.keyboard('{ArrowRight}');
  expect(media.currentTime).toBe(46);
  expect(onSeekEvent).toHaveBeenCalledExactlyOnceWith(16);
  const [action, fields] = report.mock.lastCall!;
  expect(action).toBe('Seek Audio');
  expect(fields).toEqual({ event_value: 46, seekFrom: 45.2, seekDistance: expect.closeTo(0.8), seek: 46 });
});

test('a click seeks once, to where it was', async () => {
  const { media, report, slider, waitForText } = await show({}, 10);
  await waitForText('0:10 of 1:40');
  const { width } = slider.element().closest('.MuiSlider-root')!.getBoundingClientRect();
  await userEvent.click(slider.element().closest('.MuiSlider-root')!, { position: { x: width / 2, y: 5 } });
  expect(report).toHaveBeenCalledOnce();
  expect(media.currentTime).toBe(50);
});

test('leaves seeking to its player, and shows a target that waits there', async () => {
  const seek = vi.fn<NonNullable<ProgressBarProps['updateCurrentTimeInMediaElementFromProgressBar']>>();
  const waiting = { pendingCurrentTimeUpdate: true, currentTimeToBeUpdated: 70 };
  const { media, slider, waitForText } = await show(
    { updateCurrentTimeInMediaElementFromProgressBar: seek, ...waiting },
    10,
  );
  await waitForText('1:10 of 1:40');
  slider.element().focus();
  await userEvent.keyboard('{ArrowLeft}');
  expect(seek).toHaveBeenCalledExactlyOnceWith(69, expect.any(Function));
  expect(media.currentTime).toBe(10);
});

test('a vertical bar runs downwards and tells what is left', async () => {
  const { screen, media, slider } = await show({ orientation: 'vertical' }, 40);
  await expect.element(screen.getByText('-1:00')).toBeVisible();
  slider.element().focus();
  await userEvent.keyboard('{ArrowDown}{ArrowRight}');
  expect(media.currentTime).toBe(42);
  await userEvent.keyboard('{Home}');
  expect(media.currentTime).toBe(0);
});
