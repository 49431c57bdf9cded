import { useState } from 'react';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';

import { renderPage } from '../../../../../tests/support/renderPage.tsx';
import { KeepingRoom, Kept } from './Kept.tsx';

const STATES = ['Physics', 'Chemistry', 'Offline'];

function Hero() {
  const [state, setState] = useState('Physics');
  return (
    <main>
      {STATES.map((name) => (
        <button key={name} type="button" onClick={() => setState(name)}>
          {name}
        </button>
      ))}
      {state !== 'Offline' && (
        <Kept id={state}>
          <input aria-label={`Exam in ${state}`} />
        </Kept>
      )}
    </main>
  );
}

test('pieces that come back are as they were left', async () => {
  await renderPage(
    <KeepingRoom>
      <Hero />
    </KeepingRoom>,
  );
  const field = (course: string) => page.getByRole('textbox', { name: `Exam in ${course}` });
  await field('Physics').fill('Midterm');
  for (const name of ['Offline', 'Chemistry']) {
    await page.getByRole('button', { name }).click();
    await expect.element(field('Physics')).not.toBeInTheDocument();
  }
  await expect.element(field('Chemistry')).toHaveValue('');
  await page.getByRole('button', { name: 'Physics' }).click();
  await expect.element(field('Physics')).toHaveValue('Midterm');
  await expect.element(field('Chemistry')).not.toBeInTheDocument();
});
