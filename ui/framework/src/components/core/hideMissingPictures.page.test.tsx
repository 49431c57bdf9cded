import { expect, onTestFinished, test } from 'vitest';
import { render } from 'vitest-browser-react';

import { hideMissingPictures } from './hideMissingPictures.ts';

const FOUND = 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg"/>';

test('hides pictures without words while they are missing', async () => {
  const listeners = new AbortController();
  onTestFinished(() => listeners.abort());
  hideMissingPictures(document, listeners.signal);
  const draw = (source: string) => (
    <>
      <img data-testid="flag" src={source} alt="" />
      <img data-testid="graph" src={source} alt="A wave" />
    </>
  );
  const page = await render(draw('data:,none'));
  const flag = page.getByTestId('flag');
  await expect.element(flag).toHaveStyle({ visibility: 'hidden' });
  await expect.element(page.getByTestId('graph')).toHaveStyle({ visibility: 'visible' });
  await page.rerender(draw(FOUND));
  await expect.element(flag).toHaveStyle({ visibility: 'visible' });
});
