import { dateTimeUtils } from '@velmora/framework/dates';
import { addDays, format } from 'date-fns';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../../../tests/support/renderPage.tsx';
import { useScheduleTexts } from '../texts/index.ts';
import { QuickScheduleForm } from './QuickScheduleForm.tsx';
import { useDaysOfWeek } from './useDaysOfWeek.ts';

const button = (name: string) => page.getByRole('button', { name, exact: true });

test('says what is missing, takes days by keys, and gives them as they are on clocks here', async () => {
  const onSave = vi.fn();
  const start = new Date(2126, 8, 2, 23, 30);
  await renderPage(<Form onSave={onSave} startDate={start.toISOString()} />);
  await userEvent.click(button('Continue'));
  const days = page.getByRole('combobox', { name: 'Due days' });
  await expect.element(days).toHaveAccessibleDescription(/Choose at least one day/);
  await expect
    .element(page.getByRole('textbox', { name: 'End date' }))
    .toHaveAttribute('aria-invalid', 'true');

  days.element().focus();
  const option = (name: string) => page.getByRole('option', { name });
  await userEvent.keyboard('{Enter}{ArrowDown}{Enter}');
  await expect.element(option('Monday')).toHaveAttribute('aria-selected', 'true');
  await userEvent.keyboard('{ArrowDown}{ArrowDown}{Enter}');
  await expect.element(option('Wednesday')).toHaveAttribute('aria-selected', 'true');
  await userEvent.keyboard('{Escape}');
  await expect.element(days).toHaveTextContent('Monday, Wednesday');
  const end = page.getByRole('textbox', { name: 'End date' });
  for (const [typed, reason] of [
    ['12/31/2126', 'Choose a date within your course schedule'],
    ['12/11/2126', ''],
  ] as const) {
    await userEvent.fill(end, typed);
    await userEvent.keyboard('{Escape}');
    await userEvent.click(button('Continue'));
    await expect.element(end).toHaveAccessibleDescription(reason);
    await expect.element(end).toHaveValue(typed);
  }
  expect(onSave).toHaveBeenCalledExactlyOnceWith({
    dueDays: ['M', 'W'],
    dueTime: '23:59',
    timeZone: 'Europe/Berlin',
    startDate: '2126-09-02',
    endDate: '2126-12-11',
  });
});

test('tells when no assignment would come of it', async () => {
  const onSave = vi.fn();
  const day = dateTimeUtils.formatDateToStorage(addDays(new Date(), 1));
  // Saturdays alone, on a day that is none.
  const isSaturday = addDays(new Date(), 1).getDay() === 6;
  await renderPage(<Form onSave={onSave} startDate={day} endDate={day} dueDays={[isSaturday ? 'M' : 'S']} />);
  const dialog = page.getByRole('dialog', { name: 'No assignments in this schedule' });
  await userEvent.click(button('Continue'));
  await expect.element(dialog).toBeVisible();
  await userEvent.click(button('Done'));
  await expect.element(dialog).not.toBeInTheDocument();

  // An end before the start.
  await userEvent.fill(page.getByRole('textbox', { name: 'End date' }), format(new Date(), 'MM/dd/yyyy'));
  await userEvent.keyboard('{Escape}');
  await userEvent.click(button('Continue'));
  await expect.element(dialog).toBeVisible();
  expect(onSave).not.toHaveBeenCalled();
});

test('lists the days as calendars of the language do', async () => {
  await renderPage(<Form onSave={vi.fn()} startDate="2126-09-02" />, { language: 'de' });
  await userEvent.click(page.getByRole('combobox', { name: 'Fällig am' }));
  await expect.element(page.getByRole('option').first()).toHaveTextContent('Montag');
  await expect.element(page.getByRole('option').last()).toHaveTextContent('Sonntag');
});

interface FormProps {
  onSave: () => void;
  startDate: string;
  endDate?: string;
  dueDays?: string[];
}

function Form({ onSave, ...values }: FormProps) {
  return (
    <QuickScheduleForm
      textInfo={useScheduleTexts()}
      daysOfWeek={useDaysOfWeek()}
      timeZoneOptions={dateTimeUtils.buildTimeZoneOptions()}
      initialValues={{ timeZone: 'Europe/Berlin', ...values }}
      courseDateBounds={{ courseEndDate: '2126-12-20' }}
      callback={{ onSave }}
    />
  );
}
