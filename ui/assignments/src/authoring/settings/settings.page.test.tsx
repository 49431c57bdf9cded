import { format } from 'date-fns';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../../tests/support/renderPage.tsx';
import { AssignmentSettingsForm } from './AssignmentSettingsForm.tsx';
import { listSettingsOptions } from './settingsOptions.ts';
import type { AssignmentSettingsValues } from './settingsValues.ts';
import en from './texts/en.json';

const save = page.getByRole('button', { name: 'Save' });
const deadline = page.getByRole('combobox', { name: en.lateWorkMiddle });

async function showForm(initialValues: Partial<AssignmentSettingsValues> = {}) {
  const reported: unknown[][] = [];
  const report =
    (name: string) =>
    (...values: unknown[]) =>
      void reported.push([name, ...values.slice(0, 2)]);
  const onSave = vi.fn();
  await renderPage(
    <AssignmentSettingsForm
      initialValues={initialValues}
      textInfo={en}
      {...listSettingsOptions(en)}
      callback={{
        onSave,
        onFieldChange: report('field'),
        onGradebookDisplayModeChange: report('mode'),
        onLateWorkDeadlineChange: report('deadline'),
      }}
    />,
  );
  return { reported, onSave };
}

test('a value that is missing locks Save only while it counts', async () => {
  const { reported } = await showForm({ equalWeightingBaseValue: '' });
  await expect.element(save).toBeEnabled();
  await page.getByRole('radio', { name: /Equal weighting/ }).click();
  await expect.element(save).toBeDisabled();
  const box = page.getByRole('textbox', { name: en.baseValueLabel });
  await expect.element(box).toHaveAccessibleDescription(en.baseValueRequired);
  await userEvent.fill(box, '250');
  await expect.element(save).toBeEnabled();
  expect(reported).toEqual([
    ['mode', 'EQUAL_WEIGHTING'],
    ['field', 'gradebookDisplayMode', 'EQUAL_WEIGHTING'],
    ['field', 'equalWeightingBaseValue', '100'],
  ]);
});

test('late work is accepted until a day that is typed, by keyboard alone', async () => {
  const { reported, onSave } = await showForm({
    lateWorkDeadlineType: 'CUSTOM',
    lateWorkCustomDate: '2020-03-09',
  });
  await expect.element(save).toBeDisabled();
  deadline.element().focus();
  await userEvent.keyboard('{Enter}');
  const day = page.getByPlaceholder('mm/dd/yyyy');
  await expect.element(day).toHaveFocus();
  await expect.element(day).toHaveValue('03/09/2020');
  await expect.element(page.getByRole('button', { name: 'Apply' })).toBeDisabled();
  await userEvent.fill(day, '');
  await userEvent.keyboard('12{Backspace}{Backspace}03152126');
  await expect.element(day).toHaveValue('03/15/2126');
  await userEvent.keyboard('{Enter}');
  await expect.element(deadline).toHaveTextContent('Mar 15, 2126');
  expect(reported).toEqual([
    ['deadline', 'CUSTOM'],
    ['field', 'lateWorkDeadlineType', 'CUSTOM'],
    ['field', 'lateWorkCustomDate', '2126-03-15'],
    ['field', 'lateWorkCustomDate', '2126-03-15'],
  ]);
  await save.click();
  expect(onSave.mock.calls[0]![0]).toMatchObject({ lateWorkCustomDate: '2126-03-15' });
});

test('a picked day counts once it is applied', async () => {
  const { reported } = await showForm();
  await deadline.click();
  await page.getByRole('option', { name: en.CUSTOM }).click();
  const calendarButton = page.getByRole('button', { name: 'Open calendar' });
  await calendarButton.click();
  // Opened while the menu still grew, the calendar is in sight once the menu stands still.
  const menu = calendarButton.element().closest('.MuiPopover-paper');
  await expect.poll(() => menu).toHaveStyle({ transform: 'none' });
  await page.getByRole('button', { name: 'Next month' }).click();
  await page.getByRole('gridcell', { name: / 15,/ }).click();
  const day = page.getByPlaceholder('mm/dd/yyyy');
  const next = new Date(new Date().getFullYear(), new Date().getMonth() + 1, 15);
  await expect.element(day).toHaveValue(format(next, 'MM/dd/yyyy'));
  await userEvent.keyboard('{Escape}');
  await expect.element(day).not.toBeInTheDocument();
  await expect.element(deadline).toHaveTextContent(en.TWO_WEEKS);
  expect(reported).toEqual([]);
});
