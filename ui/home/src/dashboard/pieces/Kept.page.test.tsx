import { useState } from 'react';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';

import { renderPage } from '../../../../../tests/support/renderPage.tsx';
import { KeepingRoom, Kept } from './Kept.tsx';

function Hero() {
  const [isThere, setThere] = useState(true);
  return (
    <main>
      <button type="button" onClick={() => setThere(!isThere)}>
        Network
      </button>
      {isThere && (
        <Kept>
          <input aria-label="Exam" />
        </Kept>
      )}
    </main>
  );
}

test('a piece that comes back is as it was left', async () => {
  await renderPage(
    <KeepingRoom>
      <Hero />
    </KeepingRoom>,
  );
  const field = page.getByRole('textbox', { name: 'Exam' });
  await field.fill('Midterm');
  await page.getByRole('button', { name: 'Network' }).click();
  await expect.element(field).not.toBeInTheDocument();
  await page.getByRole('button', { name: 'Network' }).click();
  await expect.element(field).toHaveValue('Midterm');
});
