import { installMainProcess } from '@velmora/framework/connection';
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { page, userEvent } from 'vitest/browser';

import { useMediaPlace } from '../place/mediaPlace.ts';
import { FullView } from './FullView.tsx';

function Layer() {
  return <output>{useMediaPlace().layer ? 'inside' : 'outside'}</output>;
}

function Player({ isNative }: { isNative: boolean }) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <button type="button">Before</button>
      <FullView isOpen={isOpen} onLeave={() => setIsOpen(false)} enableNativeFullScreen={isNative}>
        <button type="button" onClick={() => setIsOpen(!isOpen)}>
          Full view
        </button>
        <Layer />
        {isOpen && <button type="button">Settings</button>}
      </FullView>
    </>
  );
}

test('holds the keys and what floats inside, and gives the page back', async () => {
  await render(<Player isNative={false} />);
  const toggle = page.getByRole('button', { name: 'Full view' });
  await toggle.click();
  await expect.element(page.getByText('inside')).toBeVisible();
  expect(document.body.className).toBe('content-body-overflow');
  await userEvent.tab();
  await expect.element(page.getByText('Settings')).toHaveFocus();
  await userEvent.tab();
  await expect.element(toggle).toHaveFocus();
  await userEvent.tab({ shift: true });
  await userEvent.keyboard('{Tab}{Enter}');
  await expect.element(page.getByText('outside')).toBeVisible();
  expect(document.body.className).toBe('');
  await expect.element(toggle).toHaveFocus();
});

test('fills the screen long after the last press, for which the main process stands in', async () => {
  const request = vi.fn(async () => undefined);
  installMainProcess({ request } as never);
  vi.spyOn(HTMLElement.prototype, 'requestFullscreen').mockRejectedValueOnce(new TypeError('refused'));
  await render(<Player isNative />);
  await page.getByRole('button', { name: 'Full view' }).click();
  await expect.poll(() => document.fullscreenElement).not.toBeNull();
  expect(request).toHaveBeenCalledExactlyOnceWith('count-as-pressed', undefined);
  await document.exitFullscreen();
});

test('follows a browser that leaves the screen by itself, and does without one that refuses it', async () => {
  await render(<Player isNative />);
  const toggle = page.getByRole('button', { name: 'Full view' });
  await toggle.click();
  await expect.poll(() => document.fullscreenElement).not.toBeNull();
  await document.exitFullscreen();
  await expect.element(page.getByText('outside')).toBeVisible();

  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  vi.spyOn(HTMLElement.prototype, 'requestFullscreen').mockRejectedValue(new TypeError('refused'));
  await toggle.click();
  await expect.element(page.getByText('inside')).toBeVisible();
});
