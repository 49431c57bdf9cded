import Dialog from '@mui/material/Dialog';
import { format } from 'date-fns';
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../../tests/support/renderPage.tsx';
import { CalendarPicker } from './CalendarPicker.tsx';

test('is used by keyboard inside a dialog, which stays open', async () => {
  await renderPage(<Exam />, { language: 'de' });
  await page.getByRole('textbox', { name: 'Exam' }).click();
  await expect.element(page.getByRole('dialog', { name: 'Datum wählen' })).toBeVisible();
  await userEvent.keyboard('{ArrowDown}{ArrowRight}{Enter}');
  await expect.element(page.getByRole('textbox', { name: 'Exam' })).toHaveValue('10.03.2026');
  await expect.element(page.getByRole('status')).toHaveTextContent('2026-03-10');
  await expect.element(page.getByRole('dialog', { name: 'Plan' })).toBeVisible();
});

test('goes with Escape from its field and from its days, and leaves the dialog open', async () => {
  const onClose = vi.fn();
  await renderPage(<Exam onClose={onClose} />);
  const calendar = page.getByRole('dialog', { name: 'Choose a date' });
  const field = page.getByRole('textbox', { name: 'Exam' });
  await field.click();
  await expect.element(calendar).toBeVisible();
  await userEvent.keyboard('{Escape}');
  await expect.element(calendar).not.toBeInTheDocument();
  await field.click();
  await userEvent.keyboard('{ArrowDown}{ArrowRight}{Escape}');
  await expect.element(calendar).not.toBeInTheDocument();
  await expect.element(field).toHaveFocus();
  await field.click();
  await calendar.getByText('March 2026', { exact: true }).click();
  await calendar.getByText('March 2026', { exact: true }).click();
  await userEvent.keyboard('{Escape}');
  await expect.element(calendar).not.toBeInTheDocument();
  expect(onClose).not.toHaveBeenCalled();
  await userEvent.keyboard('{Escape}');
  expect(onClose).toHaveBeenCalledOnce();
});

test('keeps the keys at a day that is typed and confirmed', async () => {
  await renderPage(<Exam />);
  const field = page.getByRole('textbox', { name: 'Exam' });
  await userEvent.fill(field, '03/12/2026');
  await userEvent.keyboard('{Enter}');
  await expect.element(page.getByRole('dialog', { name: 'Choose a date' })).not.toBeInTheDocument();
  await expect.element(field).toHaveFocus();
  await expect.element(page.getByRole('status')).toHaveTextContent('2026-03-12');
});

test.each([
  { language: 'de-de', text: '09.03.2026', first: 'Mo' },
  { language: 'fr-ca', text: '26-03-09', first: 'di' },
  { language: 'es-co', text: '09/03/2026', first: 'lu' },
  { language: 'sv', text: '03/09/2026', first: 'Su' },
])('writes days and begins weeks as in $language', async ({ language, text, first }) => {
  await renderPage(<Exam />, { language });
  const field = page.getByRole('textbox', { name: 'Exam' });
  await expect.element(field).toHaveValue(text);
  await field.click();
  expect(document.querySelector('.react-datepicker__day-name [aria-hidden]')?.textContent).toBe(first);
});

test('is not seen while its field is hidden', async () => {
  const { container } = await renderPage(<CalendarPicker aria-label="Exam" />);
  await page.getByRole('textbox', { name: 'Exam' }).click();
  const calendar = page.getByRole('dialog', { name: 'Choose a date' });
  await expect.element(calendar).toBeVisible();
  const popper = calendar.element().closest('.react-datepicker-popper')!;
  for (const [isHidden, opacity] of [
    [true, '0'],
    [false, '1'],
  ] as const) {
    container.hidden = isHidden;
    await expect.poll(() => getComputedStyle(popper).opacity).toBe(opacity);
  }
});

test('leaves its field in view where the window is low', async () => {
  await page.viewport(1024, 480);
  await renderPage(
    <div style={{ width: 220, paddingTop: 200 }}>
      <CalendarPicker aria-label="Exam" header="wide" />
    </div>,
  );
  const field = page.getByRole('textbox', { name: 'Exam' });
  await field.click();
  await expect.element(page.getByRole('dialog', { name: 'Choose a date' })).toBeInViewport({ ratio: 1 });
  await expect.poll(() => document.elementFromPoint(100, 210)).toBe(field.element());
});

function Exam({ onClose }: { onClose?: () => void }) {
  const [day, setDay] = useState<Date | null>(new Date(2026, 2, 9));
  return (
    <Dialog open onClose={onClose} slotProps={{ paper: { 'aria-label': 'Plan' } }}>
      <CalendarPicker aria-label="Exam" selected={day} onChange={setDay} />
      <output>{day && format(day, 'yyyy-MM-dd')}</output>
    </Dialog>
  );
}
