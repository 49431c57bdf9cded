import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { userEvent } from 'vitest/browser';

import { IframeTooltipAnchor } from './iframeTooltipAnchor.ts';
import { TooltipsAroundFrame, VideoTooltip } from './VideoTooltip.tsx';

test('points at a button in a book’s page from outside, and goes when Escape is released', async () => {
  const screen = await render(
    <>
      <iframe
        title="A page"
        className="halvar-mirrat-frame"
        style={{ position: 'fixed', left: 100, top: 50, border: 0 }}
      />
      <TooltipsAroundFrame value>
        <VideoTooltip value="Sounds">
          <button type="button" style={{ position: 'fixed', left: 10, top: 20, width: 40, height: 40 }}>
            Play
          </button>
        </VideoTooltip>
      </TooltipsAroundFrame>
    </>,
  );
  const button = screen.getByRole('button').element();
  const { x, y, width } = new IframeTooltipAnchor(button).getBoundingClientRect();
  expect([x, y, width]).toEqual([130, 110, 0]);
  expect(new IframeTooltipAnchor(null).getBoundingClientRect().x).toBe(0);

  await userEvent.hover(button);
  const tooltip = screen.getByText('Sounds');
  await expect.element(tooltip).toBeVisible();
  await expect.poll(() => tooltip.element().getBoundingClientRect().top).toBeGreaterThan(110);
  await userEvent.keyboard('{Escape}');
  await expect.element(tooltip).not.toBeInTheDocument();
});
