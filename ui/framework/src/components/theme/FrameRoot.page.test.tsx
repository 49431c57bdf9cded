import Box from '@mui/material/Box';
import { useTheme } from '@mui/material/styles';
import { expect, onTestFinished, test } from 'vitest';
import { render } from 'vitest-browser-react';

import { FrameRoot } from './FrameRoot.tsx';

function Start() {
  return <Box sx={{ marginLeft: '7px' }}>{useTheme().direction}</Box>;
}

test.each([
  { direction: 'ltr', margins: ['7px', '0px'] },
  { direction: 'rtl', margins: ['0px', '7px'] },
])('draws the way that lines run in the frame: $direction', async ({ direction, margins }) => {
  const frame = document.body.appendChild(document.createElement('iframe'));
  onTestFinished(() => frame.remove());
  const page = frame.contentDocument!;
  page.documentElement.dir = direction;
  await render(
    <FrameRoot place={page.body}>
      <Start />
    </FrameRoot>,
  );
  const box = page.body.lastElementChild!;
  expect(box.textContent).toBe(direction);
  const { marginLeft, marginRight } = getComputedStyle(box);
  expect([marginLeft, marginRight]).toEqual(margins);
});
