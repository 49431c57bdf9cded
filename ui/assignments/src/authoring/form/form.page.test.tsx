import { dateTimeUtils } from '@velmora/framework/dates';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../../tests/support/renderPage.tsx';
import { SAMPLE_CONTENTS, SAMPLE_QUESTIONS, SAMPLE_TITLE_CONFIG } from '../contents/sampleContents.ts';
import en from '../texts/en.json';
import { AssignmentForm } from './AssignmentForm.tsx';
import type { AssignmentFormProps } from './formProps.ts';

const WAVES = { title: 'Waves', date: '2126-03-09', textbookCoverage: { pages: ['s1', 'm1', 'c1'] } };
const SOUND = { dueDate: '2126-03-10', assignmentName: 'Sound', chapters: ['s4'] };

const button = (name: string) => page.getByRole('button', { name });
const box = (name: string) => page.getByRole('checkbox', { name });

async function showForm(props: Partial<AssignmentFormProps>) {
  const onSave = vi.fn();
  const form = (changed: Partial<AssignmentFormProps> = {}) => (
    <AssignmentForm
      mode="create"
      textInfo={en}
      tocData={SAMPLE_CONTENTS}
      chapterMcqMapping={SAMPLE_QUESTIONS}
      timeZoneOptions={dateTimeUtils.buildTimeZoneOptions()}
      actions={[{ text: 'Save', variant: 'save', callback: onSave }]}
      {...props}
      config={{ titleValidationConfig: SAMPLE_TITLE_CONFIG, ...props.config }}
      {...changed}
    />
  );
  const view = await renderPage(form());
  return { onSave, change: (changed: Partial<AssignmentFormProps>) => view.rerender(form(changed)) };
}

test('makes an assignment of what others have left, by keyboard', async () => {
  let name: (title: string) => void = () => {};
  const onContentConfirmed = vi.fn(() => new Promise<string>((resolve) => (name = resolve)));
  const { onSave, change } = await showForm({
    existingAssignments: [WAVES],
    onContentConfirmed,
    config: { generateTitleOnContentConfirm: true },
  });
  await expect.element(button('Save')).toBeDisabled();
  await button('Add content').click();
  await expect.element(page.getByText('Partially assigned')).toBeVisible();
  button('Expand section').first().element().focus();
  await userEvent.keyboard('{Enter}{Tab} ');
  await expect.element(page.getByText('1 section')).not.toBeInTheDocument();
  await button('Expand section').first().click();
  await expect.element(box('1.1 What a wave is')).toBeDisabled();
  await page.getByText('1.1 What a wave is').hover();
  // Neither its row nor the list cuts off why.
  await expect.element(page.getByRole('tooltip')).toBeInViewport({ ratio: 1 });
  await expect.element(box('1.2 Two kinds of waves')).toBeChecked();
  await button('Add content').click();
  await expect.element(button('Edit content')).toHaveFocus();

  await expect
    .element(page.getByRole('textbox', { name: 'Assignment name' }))
    .toHaveValue(en.assignmentNameGeneratedPlaceholder);
  name('Two kinds');
  await expect.element(page.getByRole('textbox', { name: 'Assignment name' })).toHaveValue('Two kinds');
  const due = page.getByRole('textbox', { name: 'Due date' });
  await userEvent.fill(due, '03/09/2020');
  await expect.element(due).toHaveAccessibleDescription('Due date and time is in the past');
  await userEvent.fill(due, '03/09/2126');
  await userEvent.keyboard('{Escape}');
  // That day is taken.
  await expect.element(button('Save')).toBeDisabled();
  await userEvent.fill(page.getByRole('textbox', { name: 'Due date' }), '03/10/2126');
  await userEvent.keyboard('{Escape}');
  await button('Save').click();
  const values = onSave.mock.calls[0]![0];
  expect(values).toMatchObject({ dueDate: '2126-03-10', dueTime: '23:59', assignmentName: 'Two kinds' });
  expect(values.chapters.map(({ id }: { id: string }) => id)).toEqual(['c1', 'm1', 's2', 's3']);

  await change({ formKey: 1 });
  await expect.element(page.getByRole('textbox', { name: 'Due date' })).toHaveValue('');
});

test('saves a known assignment once something is different', async () => {
  await showForm({ mode: 'edit', initialValues: SOUND });
  await expect.element(button('Save')).toBeDisabled();
  await button('Edit content').click();
  await box('2.2 High and low').click();
  await button('Cancel').click();
  await expect.element(button('Save')).toBeDisabled();

  await userEvent.fill(page.getByRole('textbox', { name: 'Assignment name' }), '   ');
  await expect.element(page.getByRole('alert')).toHaveTextContent('Enter a name');
  await userEvent.fill(page.getByRole('textbox', { name: 'Assignment name' }), 'Noise');
  await expect.element(button('Save')).toBeEnabled();
});

test('leaves the time of a known assignment that has passed as it is, but takes no other such time', async () => {
  await showForm({
    mode: 'edit',
    initialValues: { ...SOUND, dueDate: '2001-03-09' },
    config: { acceptsPassedDueDate: true },
  });
  await userEvent.fill(page.getByRole('textbox', { name: 'Assignment name' }), 'Noise');
  await expect.element(button('Save')).toBeEnabled();
  await userEvent.fill(page.getByRole('textbox', { name: 'Hour' }), '10');
  await expect.element(button('Save')).toBeDisabled();
});

test('refuses content without questions, and keeps nothing of a chapter whose sections were all given up', async () => {
  await showForm({ mode: 'edit', initialValues: SOUND });
  await button('Edit content').click();
  await box('2 Sound').click();
  await box('2.1 Pressure that travels').click();
  await box('2.2 High and low').click();
  await expect.element(page.getByText('0 chapters')).toBeVisible();
  await expect.element(button('Add content')).toBeDisabled();
  for (const name of ['2 Sound', '2.1 Pressure that travels', '2.2 High and low']) await box(name).click();
  await expect.element(page.getByText('0 chapters')).toBeVisible();
  await box('3 Music').click();
  await expect.element(page.getByText('0 questions').last()).toBeVisible();
  await expect.element(button('Add content')).toBeDisabled();
});
