import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { userEvent } from 'vitest/browser';

import { Sample } from './Slider.states.tsx';

test('goes page by page, and back by whole pages from an end that is none', async () => {
  const page = await render(<Sample count={20} slidesToShow={8} />);
  const shown = page.getByRole('status');
  const on = page.getByRole('button', { name: 'On' });
  const back = page.getByRole('button', { name: 'Back' });

  await expect.element(shown).toHaveTextContent('1 to 8');
  await expect.element(back).toBeDisabled();
  await on.click();
  await expect.element(shown).toHaveTextContent('9 to 16');
  await on.click();
  await expect.element(shown).toHaveTextContent('13 to 20');
  await expect.element(on).toBeDisabled();
  await back.click();
  await expect.element(shown).toHaveTextContent('5 to 12');
});

test.each([
  { name: 'keeps still where all slides show', count: 3, shown: '1 to 3' },
  { name: 'counts slides of their own width that show whole', count: 12, shown: '1 to 3' },
])('$name', async ({ count, shown }) => {
  const page = await render(<Sample count={count} />);
  await expect.element(page.getByRole('status')).toHaveTextContent(shown);
});

test('brings into sight what the keys reach, and moves for nothing that shows', async () => {
  const page = await render(<Sample count={12} slidesToShow={4} />);
  const shown = page.getByRole('status');
  await expect.element(shown).toHaveTextContent('1 to 4');
  for (let presses = 0; presses < 4; presses++) await userEvent.tab();
  await expect.element(shown).toHaveTextContent('1 to 4');
  await userEvent.tab();
  await expect.element(shown).toHaveTextContent('5 to 8');
  await userEvent.tab({ shift: true });
  await expect.element(shown).toHaveTextContent('1 to 4');
});

/** As pages of books do it, which get their players once these are drawn. */
function PlacedLate({ children }: { children: ReactNode }) {
  const [box] = useState(() => document.createElement('div'));
  const place = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => place.current!.append(box), [box]);
  return (
    <div ref={place} dir="rtl">
      {createPortal(children, box)}
    </div>
  );
}

test('leads from right to left where the page does', async () => {
  const page = await render(
    <PlacedLate>
      <Sample count={12} slidesToShow={4} />
    </PlacedLate>,
  );
  await page.getByRole('button', { name: 'On' }).click();
  const fifth = page.getByRole('button', { name: 'Chapter 5' });
  await expect.element(page.getByRole('status')).toHaveTextContent('5 to 8');
  await expect
    .poll(() => {
      const row = fifth.element().parentElement!.parentElement!.parentElement!.getBoundingClientRect();
      return Math.round(row.right - fifth.element().getBoundingClientRect().right);
    })
    .toBe(0);
});
