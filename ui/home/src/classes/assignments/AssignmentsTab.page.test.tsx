import type { AssignmentChanges, ClassFacts, ClassSettings } from '@velmora/assignments/classes';
import { AssignmentsContainer } from '@velmora/assignments/foundation';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { Link, MemoryRouter, Route, Routes } from 'react-router';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../../tests/support/renderPage.tsx';
import { ClassRoom } from '../ClassRoom.ts';
import { SAMPLE_FACTS } from '../sampleFacts.ts';
import { SettingsTab } from '../SettingsTab.tsx';
import { AssignmentsTab } from './AssignmentsTab.tsx';

const TODAY = '2126-02-02';
const FACTS = {
  ...SAMPLE_FACTS,
  attempts: [],
  assignments: [
    {
      id: 'one',
      title: 'Strings and pipes',
      date: TODAY,
      time: '00:00',
      textbookCoverage: { pages: ['s0'] },
    },
    { id: 'two', title: 'Drums', date: '2126-02-09', textbookCoverage: {} },
  ],
};

let room: ClassRoom;
let view: Awaited<ReturnType<typeof renderPage>>;
let answer: () => void;
const save = vi.fn((_changes: AssignmentChanges) => new Promise<void>((resolve) => (answer = resolve)));
beforeEach(async () => {
  vi.setSystemTime(new Date(`${TODAY}T12:00`));
  save.mockClear();
  room = new ClassRoom({ course_id: 'music', bookId: 'book' } as CourseEntry);
  room.changeAssignments = save;
  view = await renderPage(<Class />);
});

const button = (name: string) => page.getByRole('button', { name, exact: true });
const box = (name: string) => page.getByRole('textbox', { name });
const go = (name: string) => page.getByRole('link', { name }).click();

async function write() {
  await go('New');
  await button('Add content').click();
  await page.getByRole('checkbox', { name: '1 Making music' }).click();
  await button('Add content').click();
  await userEvent.fill(box('Due date'), '03/09/2126');
  await userEvent.keyboard('{Tab}');
  await userEvent.fill(box('Assignment name'), 'Bells');
}

test('goes on with a new assignment that was left half written, until it is given up', async () => {
  await write();
  await go('Settings');
  await go('New');
  await expect.element(box('Assignment name')).toHaveValue('Bells');
  await expect.element(box('Due date')).toHaveValue('03/09/2126');
  await expect.element(button('Save')).toBeEnabled();
  await button('Edit content').click();
  await page.getByRole('checkbox', { name: '1.3 Bells' }).click();
  await button('Add content').click();
  await expect.element(box('Assignment name')).toHaveValue('Bells');
  await button('Cancel').click();
  await go('New');
  await expect.element(box('Due date')).toHaveValue('');
});

test('goes on with changes of an assignment that were left, until they are given up', async () => {
  await button('Strings and pipes').click();
  await userEvent.fill(box('Assignment name'), 'Strings');
  await go('Settings');
  await go('List');
  await button('Strings and pipes').click();
  await expect.element(box('Assignment name')).toHaveValue('Strings');
  await expect.element(button('Save')).toBeEnabled();
  await button('Cancel').click();
  await button('Strings and pipes').click();
  await expect.element(box('Assignment name')).toHaveValue('Strings and pipes');
  await expect.element(button('Save')).toBeDisabled();
});

test('leads nobody back who has gone elsewhere while an assignment was saved', async () => {
  await write();
  await button('Save').click();
  await go('Settings');
  await go('New');
  await expect.element(box('Due date')).toHaveValue('');
  await go('Settings');
  answer();
  await go('New');
  await expect.element(box('Due date')).toHaveValue('');
  expect(save.mock.calls[0]![0].save).toMatchObject([{ title: 'Bells', date: '2126-03-09' }]);
});

test('tells of an assignment that was left while it was saved where that fails, and goes on with it', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  let refuse = (_error: Error) => {};
  save.mockImplementationOnce(() => new Promise((_, reject) => (refuse = reject)));
  await write();
  await button('Save').click();
  await go('Settings');
  await expect.element(page.getByText('The end of the course')).toBeVisible();
  refuse(new Error('offline'));
  await go('List');
  await expect.element(page.getByText(/^This may not have been saved/)).toBeVisible();
  // It may have been the first one.
  await view.rerender(<Class facts={{ ...FACTS, assignments: [] }} />);
  await expect.element(page.getByText(/^This may not have been saved/)).toBeVisible();
  await go('New');
  await expect.element(box('Assignment name')).toHaveValue('Bells');
});

test('takes no changes of an assignment while it is saved, and goes on with the same keys when that fails', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  let refuse = (_error: Error) => {};
  save.mockImplementationOnce(() => new Promise((_, reject) => (refuse = reject)));
  await write();
  const name = box('Assignment name').element() as HTMLElement;
  await button('Save').click();
  await expect.poll(() => document.activeElement).toBe(document.body);
  name.focus();
  expect(document.activeElement).toBe(document.body);
  refuse(new Error('offline'));
  await expect.element(button('Save')).toHaveFocus();
});

test('goes on with the keys in the next assignment once one is saved', async () => {
  await write();
  await button('Save and add another').click();
  await expect.poll(() => document.activeElement).toBe(document.body);
  answer();
  await expect.element(button('Save')).toBeDisabled();
  await expect.element(box('Due date')).toHaveValue('');
  await expect.element(button('Add content')).toHaveFocus();
});

test('leads back to the row of the assignment that was opened', async () => {
  await button('Strings and pipes').click();
  await button('Cancel').click();
  await expect.element(button('Strings and pipes')).toHaveFocus();
});

test('lets an assignment last until the end of today when its time of day has passed', async () => {
  await page
    .getByRole('button', { name: /due date/ })
    .first()
    .click();
  await button('Done').click();
  expect(save.mock.calls[0]![0].save).toMatchObject([{ date: TODAY, time: '23:59' }]);
});

test('shows an assignment no more while it is being deleted, goes on in the next one, and shows it again when that fails', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  let refuse = (_error: Error) => {};
  save.mockImplementationOnce(() => new Promise((_, reject) => (refuse = reject)));
  await button('Assignment options').first().click();
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await expect.element(button('Strings and pipes')).not.toBeInTheDocument();
  await expect.element(button('Drums')).toHaveFocus();
  refuse(new Error('offline'));
  await expect.element(button('Strings and pipes')).toBeVisible();
  await expect.element(page.getByText(/^This may not have been saved/)).toBeVisible();
});

test('begins another assignment once the class has the one whose answer was lost', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  save.mockRejectedValueOnce(new Error('cut off'));
  await write();
  await button('Save').click();
  await expect.element(page.getByText(/^This may not have been saved/)).toBeVisible();
  await go('Settings');
  const assignments = [...FACTS.assignments, ...save.mock.lastCall![0].save!];
  await view.rerender(<Class facts={{ ...FACTS, assignments }} />);
  await go('New');
  await expect.element(box('Due date')).toHaveValue('');
});

test('keeps the days of a schedule that were chosen and not gone on with', async () => {
  await go('Schedule');
  await page.getByRole('combobox', { name: 'Due days' }).click();
  await page.getByRole('option', { name: 'Monday' }).click();
  await userEvent.keyboard('{Escape}');
  await go('Settings');
  await go('Schedule');
  await expect.element(page.getByRole('combobox', { name: 'Due days' })).toHaveTextContent('Monday');
});

test('an assignment that another device deletes stays open where it is changed, and doesn’t come back', async () => {
  await button('Strings and pipes').click();
  await userEvent.fill(box('Assignment name'), 'Strings');
  await view.rerender(<Class facts={{ ...FACTS, assignments: FACTS.assignments.slice(1) }} />);
  await expect.element(button('Save')).toBeEnabled();
  await expect.element(box('Assignment name')).toHaveValue('Strings');
  await go('New');
  await go('Way back');
  await expect.element(button('Drums')).toBeVisible();
});

test('keeps of an assignment what is still on its way where it is changed once more, also when that fails', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  let refuse = (_error: Error) => {};
  save.mockImplementationOnce(() => new Promise((_, reject) => (refuse = reject)));
  await page
    .getByRole('button', { name: /due date/ })
    .first()
    .click();
  await button('Done').click();
  await button('Strings and pipes').click();
  await userEvent.fill(box('Assignment name'), 'Strings');
  refuse(new Error('offline'));
  await expect.poll(() => vi.mocked(console.warn).mock.calls.length).toBe(1);
  await button('Save').click();
  expect(save.mock.lastCall![0].save).toMatchObject([{ title: 'Strings', time: '23:59' }]);
});

test('saves of an assignment what was changed, and leaves the rest as another window has made it', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  await button('Strings and pipes').click();
  await userEvent.fill(box('Due date'), '03/09/2126');
  await userEvent.keyboard('{Tab}');
  const [one, ...others] = FACTS.assignments;
  const assignments = [{ ...one!, title: 'Strings', textbookCoverage: { pages: ['s1'] } }, ...others];
  await view.rerender(<Class facts={{ ...FACTS, assignments }} />);
  // However often it fails.
  save.mockRejectedValueOnce(new Error('cut off')).mockRejectedValueOnce(new Error('cut off'));
  for (const attempts of [1, 2]) {
    await button('Save').click();
    await expect.poll(() => vi.mocked(console.warn).mock.calls.length).toBe(attempts);
  }
  // The same holds for whoever comes back to it.
  await go('Settings');
  await go('Way back');
  await expect.element(box('Assignment name')).toHaveValue('Strings');
  await expect.element(box('Due date')).toHaveValue('03/09/2126');
  await button('Save').click();
  const textbookCoverage = { pages: ['s1', 'c1'] };
  const saved = { title: 'Strings', date: '2126-03-09', textbookCoverage };
  expect(save.mock.calls.map(([changes]) => changes.save)).toMatchObject([[saved], [saved], [saved]]);
});

test('says of new classes that late answers count, and leaves settings as another window has made them', async () => {
  const saveSettings = vi.fn(async () => {});
  room.saveSettings = saveSettings;
  await go('Settings');
  await expect.element(page.getByText('The end of the course')).toBeVisible();
  await userEvent.fill(box('Late work counts'), '50');
  const settings = { assignmentAvailability: 'ONE_WEEK_BEFORE', lateWorkPercent: '80' } as ClassSettings;
  await view.rerender(<Class facts={{ ...FACTS, settings }} />);
  await button('Save').click();
  const saved = { assignmentAvailability: 'ONE_WEEK_BEFORE', lateWorkPercent: '50' };
  expect(saveSettings).toHaveBeenCalledWith(expect.objectContaining(saved), { lateWorkPercent: '50' });
});

test('keeps settings that are changed while others are still being saved', async () => {
  let answerSettings = () => {};
  room.saveSettings = () => new Promise<void>((resolve) => (answerSettings = resolve));
  await go('Settings');
  await userEvent.fill(box('Late work counts'), '50');
  await button('Save').click();
  await go('New');
  await go('Settings');
  await userEvent.fill(box('Late work counts'), '40');
  answerSettings();
  await view.rerender(<Class facts={{ ...FACTS, settings: { lateWorkPercent: '50' } as ClassSettings }} />);
  await go('New');
  await go('Settings');
  await expect.element(box('Late work counts')).toHaveValue('40');
});

test('keeps settings that were changed and not saved', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  let refuse = (_error: Error) => {};
  room.saveSettings = vi.fn(() => new Promise<void>((_, reject) => (refuse = reject)));
  await go('Settings');
  await page.getByRole('checkbox').click();
  await go('New');
  await go('Settings');
  await expect.element(page.getByRole('checkbox')).not.toBeChecked();
  await button('Save').click();
  await expect.poll(() => document.activeElement).toBe(document.body);
  refuse(new Error('offline'));
  await expect.element(page.getByText(/^This may not have been saved/)).toBeVisible();
  await expect.element(button('Save')).toHaveFocus();
  await button('Save').click();
  await go('New');
  await expect.element(box('Due date')).toBeVisible();
  refuse(new Error('offline'));
  await go('Settings');
  await expect.element(page.getByText(/^This may not have been saved/)).toBeVisible();
  await button('Cancel').click();
  await expect.element(page.getByRole('checkbox')).toBeChecked();
  await expect.element(button('Save')).toBeDisabled();
});

function Class({ facts = FACTS }: { facts?: ClassFacts }) {
  const address = '/classes/music/book/assignments';
  return (
    <MemoryRouter initialEntries={[address]}>
      <AssignmentsContainer>
        <Link to="/settings">Settings</Link>
        <Link to={address}>List</Link>
        <Link to={`${address}?edit=one`}>Way back</Link>
        <Link to={`${address}?create=manual-setup`}>New</Link>
        <Link to={`${address}?create=assisted-scheduling`}>Schedule</Link>
        <Routes>
          <Route path="/settings" element={<SettingsTab room={room} facts={facts} />} />
          <Route path={address} element={<AssignmentsTab room={room} facts={facts} />} />
        </Routes>
      </AssignmentsContainer>
    </MemoryRouter>
  );
}
