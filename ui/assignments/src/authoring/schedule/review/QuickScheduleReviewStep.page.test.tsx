import { useState } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../../../tests/support/renderPage.tsx';
import { buildQuickScheduleAssignments } from '../../../foundation/schedule/quickSchedule.ts';
import { SAMPLE_CONTENTS, SAMPLE_QUESTIONS } from '../../contents/sampleContents.ts';
import { QuickScheduleReviewStep } from './QuickScheduleReviewStep.tsx';
import { useBuilderTexts } from './useBuilderTexts.ts';

const VALUES = { dueDays: ['M', 'W'], dueTime: '18:00', startDate: '2126-09-02', endDate: '2126-09-11' };

const told = vi.fn<(name: string, news: unknown) => void>();
beforeEach(() => void told.mockReset());

const tell = (name: string) => (news: unknown) => told(name, news);
const CALLBACKS = {
  onAssignmentSave: tell('save'),
  onAssignmentRemove: tell('clear'),
  onAssignmentSlotRemove: tell('remove'),
  onSectionRemove: tell('section'),
  onAddToDate: tell('date'),
};

const button = (name: string | RegExp) => page.getByRole('button', { name });
const day = (number: number) => page.getByRole('gridcell', { name: new RegExp(`September ${number},`) });
const handleOf = (title: string) =>
  page.getByRole('listitem').filter({ hasText: title }).getByRole('button', { name: 'Add to date' }).first();
/** Each day with what is due on it. */
const listDays = () => {
  const list = [...document.querySelectorAll('ul')].at(-1)!;
  return [...list.children].map((row) =>
    (row as HTMLElement).innerText
      .replaceAll(/\s+/g, ' ')
      .replace('Assignment due date ', '')
      .replace('Drop chapters or sections here', '–'),
  );
};

test('is filled by keys alone, and gives a day to what has none', async () => {
  await renderPage(<Builder />);
  handleOf('2 Sound').element().focus();
  await userEvent.keyboard('{Enter}');
  await day(5).click();
  await button('Done').click();
  await expect.poll(listDays).toContain('THU Sep 5 Sections 2');
  expect(told.mock.lastCall).toMatchObject([
    'date',
    { targetDateIso: '2126-09-05', targetAssignmentId: 'assignment-qs-5-2126-09-05' },
  ]);
  // Its content is taken now, and so is the day.
  await expect.element(handleOf('2 Sound')).toHaveAttribute('aria-disabled', 'true');
  handleOf('1 Waves').element().focus();
  await userEvent.keyboard('{Enter}');
  await expect.element(day(5)).toHaveAttribute('aria-disabled', 'true');
});

test('lets keys add to a day that has content, where the host wants it', async () => {
  await renderPage(<Builder canAddToFilledDays />);
  for (const title of ['2 Sound', '1 Waves']) {
    handleOf(title).element().focus();
    await userEvent.keyboard('{Enter}');
    await day(4).click();
    await button('Done').click();
    await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  }
  await expect.poll(() => listDays()[1]).toMatch(/^WED Sep 4 .*2.*1/);
});

test('takes what is dropped on a day, with another name and on another day', async () => {
  await renderPage(<Builder />);
  const days = page.getByText('Drop chapters or sections here');
  await userEvent.dragAndDrop(page.getByText('1 Waves'), days.first());
  await expect.poll(listDays).toContain('MON Sep 2 Assignment 1 Sections 1');

  button('Assignment 1').element().focus();
  await userEvent.keyboard('{Enter}');
  await expect.element(page.getByRole('textbox', { name: 'Assignment name' })).toHaveFocus();
  await userEvent.fill(page.getByRole('textbox', { name: 'Assignment name' }), ' Ropes ');
  await userEvent.keyboard('{Enter}');
  expect(told.mock.lastCall).toMatchObject(['save', { assignmentId: 'assignment-qs-1', title: 'Ropes' }]);

  await button('Assignment due date').first().click();
  await day(9).click();
  await button('Done').click();
  await expect
    .poll(listDays)
    .toEqual(['MON Sep 2 –', 'WED Sep 4 –', expect.stringContaining('MON Sep 9'), 'WED Sep 11 –']);
  await button('Clear data').click();
  expect(told.mock.lastCall).toMatchObject(['clear', { assignmentId: 'assignment-qs-1' }]);
  await button('Remove').nth(2).click();
  expect(told.mock.lastCall).toMatchObject(['remove', { assignmentId: 'assignment-qs-1' }]);
  // Whoever removes days by keys goes on from the next one.
  await expect.poll(() => document.activeElement?.closest('li')?.textContent).toContain('11');
  expect(listDays()).toHaveLength(3);
});

test('keeps its slots while the values are the same, in whichever record', async () => {
  const view = await renderPage(<Alone dueDays={['M']} />);
  await userEvent.dragAndDrop(
    page.getByText('2 Sound'),
    page.getByText('Drop chapters or sections here').first(),
  );
  await view.rerender(<Alone dueDays={['M']} />);
  await expect.poll(listDays).toEqual(['MON Sep 2 Assignment 1 Sections 2', 'MON Sep 9 –']);
  await view.rerender(<Alone dueDays={['W']} />);
  await expect.poll(listDays).toEqual(['WED Sep 4 –', 'WED Sep 11 –']);
});

function Builder(props: { canAddToFilledDays?: boolean }) {
  const [assignments, setAssignments] = useState<
    readonly ReturnType<typeof buildQuickScheduleAssignments>[0][]
  >(() => buildQuickScheduleAssignments(VALUES));
  return (
    <QuickScheduleReviewStep
      {...props}
      textInfo={useBuilderTexts()}
      scheduleFormValues={VALUES}
      tocData={SAMPLE_CONTENTS}
      chapterMcqMapping={SAMPLE_QUESTIONS}
      assignments={assignments}
      callback={{ ...CALLBACKS, onAssignmentsChange: setAssignments }}
    />
  );
}

function Alone({ dueDays }: { dueDays: string[] }) {
  return (
    <QuickScheduleReviewStep
      textInfo={useBuilderTexts()}
      scheduleFormValues={{ ...VALUES, dueDays }}
      tocData={SAMPLE_CONTENTS}
      chapterMcqMapping={SAMPLE_QUESTIONS}
    />
  );
}
