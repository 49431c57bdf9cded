import { expect, test } from 'vitest';
import { page } from 'vitest/browser';

import { renderPage } from '../../../../tests/support/renderPage.tsx';
import { KeptPlace } from './KeptPlace.tsx';

const screen = (isShown: boolean) => (
  <main style={{ height: 100, overflow: 'auto' }} tabIndex={-1}>
    <KeptPlace isShown={isShown}>
      <div style={{ height: 1000 }} />
      <input aria-label="Name" />
    </KeptPlace>
  </main>
);

test('leads back to where somebody was, or to the page where that is gone', async () => {
  const { rerender } = await renderPage(screen(true));
  const main = page.getByRole('main');
  const name = page.getByRole('textbox', { name: 'Name' });
  const field = name.element();
  await name.click();
  const top = main.element().scrollTop;
  expect(top).toBeGreaterThan(800);

  for (const place of [name, main]) {
    await rerender(screen(false));
    await expect.element(name).not.toBeInTheDocument();
    expect(main.element().scrollTop).toBe(0);
    if (place === main) field.remove();
    await rerender(screen(true));
    await expect.element(place).toHaveFocus();
    expect(main.element().scrollTop).toBeGreaterThan(800);
  }
});
