import { beforeEach, describe, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { userEvent } from 'vitest/browser';

import { MediaTexts } from '../../core/MediaTexts.tsx';
import { VolumeControl, type VolumeControlProps } from './VolumeControl.tsx';
import { standardVolume } from './volumeLook.ts';
import { VolumeStore } from './volumeStore.ts';

const KEY = 'FerrowVolumeControl.volume';

beforeEach(() => localStorage.clear());

async function show(properties: Partial<VolumeControlProps> = {}) {
  const media = new Audio();
  const report = vi.fn<VolumeControlProps['onAnalyticsDispatchCall']>();
  const onVolumeChangeEvent = vi.fn<(volume: number) => void>();
  const screen = await render(
    <MediaTexts>
      <div style={{ padding: 200 }}>
        <VolumeControl
          media={media}
          onAnalyticsDispatchCall={report}
          onVolumeChangeEvent={onVolumeChangeEvent}
          // Many hosts assign it in passing, and so return it.
          getRef={(control) => control}
          {...properties}
        />
      </div>
    </MediaTexts>,
  );
  return { screen, media, report, onVolumeChangeEvent };
}

describe('the volume that a control starts with', () => {
  test.each([
    { name: 'is the stored one', stored: '0.3abc', volume: 0.3 },
    { name: 'is brought into range', stored: '7', volume: 1 },
    { name: 'is silence where little was stored', stored: '0.03', volume: 0 },
    { name: 'stays small where its player wants it', stored: '0.03', keepsSmallValues: true, volume: 0.03 },
    { name: 'is the medium’s without a stored one', stored: 'loud', volume: 1 },
  ])('$name', async ({ stored, keepsSmallValues, volume }) => {
    localStorage.setItem(KEY, stored);
    const { media } = await show({ look: { ...standardVolume, keepsSmallValues } });
    expect(media.volume).toBe(volume);
    expect(localStorage.getItem(KEY)).toBe(String(volume));
  });
});

test('keeps a volume for each scope', () => {
  VolumeStore.setVolume(0.5, 'a:b:c');
  expect(localStorage.getItem('ferrow.custom.a-b:c.volume')).toBe('0.5');
  VolumeStore.setVolume('loud', '');
  expect(VolumeStore.getVolume('')).toBe(false);
});

test('the button mutes and brings the volume back; its arrow keys go by steps', async () => {
  localStorage.setItem(KEY, '0.8');
  const { screen, media, report, onVolumeChangeEvent } = await show();
  await screen.getByRole('button', { name: 'Mute (m)' }).click();
  expect(media.volume).toBe(0);
  await screen.getByRole('button', { name: 'Unmute (m)' }).click();
  expect(media.volume).toBe(0.8);

  await userEvent.keyboard('{ArrowUp}{ArrowUp}{ArrowDown}');
  expect(media.volume).toBeCloseTo(0.85);
  expect(onVolumeChangeEvent.mock.lastCall?.[0]).toBeCloseTo(0.85);
  expect(report).not.toHaveBeenCalled();
});

test('the slider opens beside the button, reports an adjustment once and silences at its end', async () => {
  localStorage.setItem(KEY, '0.5');
  const { screen, media, report } = await show();
  await userEvent.tab();
  await userEvent.tab();
  const slider = screen.getByRole('slider', { name: 'Adjust Volume' });
  await expect.element(slider).toHaveFocus();
  await expect.element(slider).toHaveAttribute('aria-valuetext', '50% volume');
  await userEvent.keyboard('{ArrowDown}');
  expect(report).toHaveBeenCalledExactlyOnceWith('Change Volume', {
    newValue: 49,
    previousVolume: 50,
    event_label: 'Change Volume',
  });
  await userEvent.keyboard('{Home}');
  expect(media.volume).toBe(0);
  await screen.getByRole('button', { name: 'Unmute (m)' }).click();
  expect(media.volume).toBe(0.5);
});

test.each(['hover', 'sideways'] as const)('a bar that opens by "%s" goes with the focus', async (opening) => {
  const { screen } = await show({ look: { ...standardVolume, opening } });
  await userEvent.tab();
  await userEvent.tab();
  const slider = screen.getByRole('slider', { name: 'Adjust Volume' });
  await expect.element(slider).toHaveFocus();
  (slider.element() as HTMLElement).blur();
  await expect.poll(() => slider.query()).toBeNull();
});

test('a control that starts to play takes over what another one of its scope chose', async () => {
  const { media, onVolumeChangeEvent } = await show({ volumeScope: 'book:12' });
  VolumeStore.setVolume(0.3, 'book:12');
  media.dispatchEvent(new Event('playing'));
  expect(media.volume).toBe(0.3);
  expect(onVolumeChangeEvent).toHaveBeenCalledExactlyOnceWith(0.3);
});

test('a button that opens the bar leaves muting to another one in it', async () => {
  const { screen, media } = await show({ look: { ...standardVolume, opening: 'click', hasBackdrop: false } });
  const button = screen.getByRole('button', { name: 'Mute (m)' });
  await button.click();
  expect(media.volume).toBe(1);
  await expect.element(button.first()).toHaveAttribute('aria-pressed', 'true');
  await button.nth(1).click();
  expect(media.volume).toBe(0);
  await userEvent.click(document.body, { position: { x: 5, y: 5 } });
  await expect
    .element(screen.getByRole('button', { name: 'Unmute (m)' }).first())
    .toHaveAttribute('aria-pressed', 'false');
});
