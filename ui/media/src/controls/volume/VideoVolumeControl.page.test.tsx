import { beforeEach, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { page, userEvent } from 'vitest/browser';

import { MediaTexts } from '../../core/MediaTexts.tsx';
import type { FilmVolumeOperations } from './useFilmVolume.ts';
import { VideoVolumeControl, type VideoVolumeControlProps } from './VideoVolumeControl.tsx';

beforeEach(() => localStorage.clear());

async function show(stored: string, props: Partial<VideoVolumeControlProps> = {}) {
  localStorage.setItem('FerrowVolumeControl.volume', stored);
  const media = document.createElement('video');
  const report = vi.fn<VideoVolumeControlProps['onAnalyticsDispatchCall']>();
  const save = vi.fn();
  const control: { current: FilmVolumeOperations | null } = { current: null };
  const draw = (changed: Partial<VideoVolumeControlProps> = {}) => (
    <MediaTexts>
      <div style={{ padding: 200 }}>
        <VideoVolumeControl
          media={media}
          preferenceStore={{ save }}
          onAnalyticsDispatchCall={report}
          getRef={(operations) => {
            control.current = operations;
          }}
          {...props}
          {...changed}
        />
      </div>
    </MediaTexts>
  );
  const { rerender } = await render(draw());
  return {
    media,
    report,
    save,
    operations: control.current!,
    redraw: (changed: Partial<VideoVolumeControlProps>) => rerender(draw(changed)),
  };
}

const button = page.getByRole('button', { name: /^Volume Controls/ });
const slider = page.getByRole('slider', { name: 'Volume' });

test('a film that starts near silence is muted, and its host keeps that', async () => {
  const { media, save, report } = await show('0.03');
  expect([media.volume, media.muted]).toEqual([0, true]);
  expect(save).toHaveBeenLastCalledWith('qor.video.preference.volume', 0);
  expect(report).not.toHaveBeenCalled();
});

test('keys and hosts change the volume, and each change is reported with what was before', async () => {
  const { media, report, operations } = await show('0.6');
  operations.mute();
  await expect.poll(() => operations.muted()).toBe(true);
  operations.mute();
  expect([media.volume, media.muted]).toEqual([0, true]);
  operations.unmute();
  await expect.poll(() => operations.getVolume()).toBe(0.6);
  operations.setVolume('loud');
  operations.setVolume('0.4');
  await expect.poll(() => operations.getVolume()).toBe(0.4);
  operations.handleVolumeUp();
  expect(media.volume).toBeCloseTo(0.45);
  expect(media.muted).toBe(false);
  expect(report.mock.calls.map(([, fields]) => fields)).toEqual([
    { volume: 0, previousVolume: 0.6 },
    { volume: 0.6, previousVolume: 0 },
    { volume: 0.4, previousVolume: 0.6 },
    { volume: 0.45, previousVolume: 0.4 },
  ]);
});

test('a slider rises above the button, unless there is no room for it', async () => {
  const { media, report, redraw } = await show('0.6');
  await button.hover();
  await expect.element(slider).toBeVisible();
  (slider.element() as HTMLElement).focus();
  await userEvent.keyboard('{ArrowUp}');
  expect(report).toHaveBeenLastCalledWith('Change Volume', { volume: 0.61, previousVolume: 0.6 });
  await userEvent.keyboard('{Escape}');
  await expect.element(slider).not.toBeInTheDocument();
  await button.click();
  expect(media.muted).toBe(true);
  await redraw({ showToggleOnly: true });
  await button.hover();
  expect(slider.query()).toBeNull();
});

test('a bar opens and closes by its button, and goes with the controls', async () => {
  const handleNewVolumeBar = vi.fn();
  const { media, redraw } = await show('0.6', { skin: 'skin1', handleNewVolumeBar });
  await button.hover();
  expect(slider.query()).toBeNull();
  await button.click();
  await expect.element(slider).toBeVisible();
  await page.getByRole('button', { name: 'Maximum volume' }).click();
  expect(media.volume).toBe(1);
  await button.click();
  await button.click();
  await redraw({ showControlPanel: false });
  await expect.element(slider).not.toBeInTheDocument();
  expect(handleNewVolumeBar.mock.calls.flat()).toEqual([true, false, true, false]);
});
