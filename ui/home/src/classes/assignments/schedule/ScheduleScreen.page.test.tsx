import type { ClassFacts } from '@velmora/assignments/classes';
import { AssignmentsContainer } from '@velmora/assignments/foundation';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { addDays, format } from 'date-fns';
import { MemoryRouter } from 'react-router';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../../../tests/support/renderPage.tsx';
import { withNews } from '../../assignmentChanges.ts';
import { ClassRoom } from '../../ClassRoom.ts';
import { SAMPLE_FACTS } from '../../sampleFacts.ts';
import { AssignmentOverview } from '../AssignmentOverview.tsx';
import type { WayProps } from '../ways.table.ts';
import { ScheduleScreen } from './ScheduleScreen.tsx';

const MONDAY = new Date(2126, 0, 7);
const dayOf = (days: number) => format(addDays(MONDAY, days), 'yyyy-MM-dd');
/** Something is due on the second Monday, and has the last section. */
const FACTS: ClassFacts = {
  ...SAMPLE_FACTS,
  assignments: [
    { id: 'two', title: 'Assignment 1', date: dayOf(7), textbookCoverage: { pages: ['s2', 'c1'] } },
  ],
};

const onClose = vi.fn();
let room: ClassRoom;
const save = vi.fn<ClassRoom['changeAssignments']>();
beforeEach(() => {
  // On some days of the week the first one could be today.
  vi.setSystemTime(addDays(MONDAY, -3));
  save.mockReset();
  onClose.mockReset();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  localStorage.clear();
  room = new ClassRoom({ bookId: 'book' } as CourseEntry);
  room.changeAssignments = save;
});

const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
const zones = () => page.getByText('Drop chapters or sections here');

async function choose(...days: string[]) {
  await page.getByRole('combobox', { name: 'Due days' }).click();
  for (const day of days) await page.getByRole('option', { name: day }).click();
  await userEvent.keyboard('{Escape}');
  await userEvent.fill(
    page.getByRole('textbox', { name: 'End date' }),
    format(addDays(MONDAY, 14), 'MM/dd/yyyy'),
  );
  await userEvent.keyboard('{Escape}');
  await button('Continue').click();
}

async function drop(title: string, position: number) {
  await userEvent.dragAndDrop(page.getByText(title), zones().nth(position));
}

test('schedules what nobody has assigned, keeps it on the way back, and saves it again after a failure', async () => {
  const view = await renderPage(<Screen />);
  await choose('Monday');
  // The second one is taken.
  await expect.element(zones().nth(1)).toBeVisible();
  expect(zones().elements()).toHaveLength(2);
  await button('Expand section').click();
  await expect.element(page.getByText('1.3 Bells')).not.toBeInTheDocument();
  await drop('1.1 Strings', 0);

  await button('1').click();
  await button('Continue').click();
  await expect.element(button('Assignment 2')).toBeVisible();
  // Another tab of the class, and back.
  await view.rerender(<p>Students</p>);
  await view.rerender(<Screen />);

  save.mockRejectedValueOnce(new Error('offline'));
  await button('Create assignments').click();
  await expect.element(page.getByText('1 day has no questions and is left out.')).toBeVisible();
  await page.getByRole('dialog').getByRole('button', { name: 'Create assignments' }).click();
  await expect.element(page.getByText(/^This may not have been saved/)).toBeVisible();
  expect(onClose).not.toHaveBeenCalled();
  // They had arrived, but not the answer, and one of them isn't wanted any more.
  const [arrived] = save.mock.calls[0]![0].save!;
  const outdated = { ...arrived!, id: `${arrived!.id}-before` };
  await view.rerender(
    <Screen facts={{ ...FACTS, assignments: [...FACTS.assignments, arrived!, outdated] }} />,
  );
  await button('Create assignments').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Create assignments' }).click();
  await vi.waitFor(() => expect(onClose).toHaveBeenCalledOnce());
  const [first, second] = save.mock.calls.map(([changes]) => changes);
  expect(second).toEqual({ ...first, remove: [outdated.id] });
  expect(second!.save).toMatchObject([
    { title: 'Assignment 2', date: dayOf(0), time: '23:59', textbookCoverage: { pages: ['s0', 'c1'] } },
  ]);
});

test('closes once it is saved, also for whoever has left it meanwhile and come back, and not gone on with it', async () => {
  let answer = () => {};
  save.mockImplementation(() => new Promise((resolve) => (answer = resolve)));
  const view = await renderPage(<Screen />);
  await choose('Monday');
  await button('Expand section').click();
  await drop('1.1 Strings', 0);
  const saveAndComeBack = async (times: number) => {
    await button('Create assignments').click();
    const confirm = page.getByRole('dialog').getByRole('button', { name: 'Create assignments' });
    if (times === 1) await confirm.click();
    await vi.waitFor(() => expect(save).toHaveBeenCalledTimes(times));
    await view.rerender(<p>Students</p>);
    await view.rerender(<Screen />);
    await expect.element(button('Assignment 2')).toBeVisible();
    expect(onClose).not.toHaveBeenCalled();
  };
  await saveAndComeBack(1);
  await button('Expand section').click();
  await drop('1.2 Pipes', 0);
  await expect.element(button('Assignment 3')).toBeVisible();
  answer();
  save.mockRejectedValueOnce(new Error('offline'));
  await button('Create assignments').click();
  await expect.element(page.getByText(/^This may not have been saved/)).toBeVisible();
  // Both have arrived. What the class has made of them meanwhile stays.
  const [first, second] = save.mock.lastCall![0].save!;
  const assignments = [...FACTS.assignments, { ...first!, title: 'Strings' }, { ...second!, title: 'Pipes' }];
  room.facts = { ...FACTS, assignments };
  await saveAndComeBack(3);
  const [changes, known] = save.mock.lastCall!;
  const titles = withNews(changes, known!, assignments).save!.map(({ title }) => title);
  expect(titles).toEqual(['Strings', 'Pipes']);
  answer();
  await vi.waitFor(() => expect(onClose).toHaveBeenCalledOnce());
});

test('doesn’t make an assignment again that was deleted in the class after its answer was lost', async () => {
  const view = await renderPage(<Screen />);
  await choose('Monday');
  await button('Expand section').click();
  await drop('1.1 Strings', 0);
  await drop('1.2 Pipes', 0);
  await expect.element(button('Assignment 3')).toBeVisible();
  save.mockRejectedValueOnce(new Error('offline'));
  await button('Create assignments').click();
  await expect.element(page.getByText(/^This may not have been saved/)).toBeVisible();

  const [first, second] = save.mock.lastCall![0].save!;
  const assignments = [first!, second!, ...FACTS.assignments];
  await view.rerender(<Screen facts={{ ...FACTS, assignments }} Shown={List} />);
  await button('Assignment options').first().click();
  await page.getByRole('menuitem', { name: 'Delete' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Delete' }).click();
  await vi.waitFor(() => expect(save.mock.lastCall![0]).toEqual({ remove: [first!.id] }));

  await view.rerender(<Screen facts={{ ...FACTS, assignments: assignments.slice(1) }} />);
  await expect.element(zones()).toBeVisible();
  await button('Create assignments').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Create assignments' }).click();
  await vi.waitFor(() => expect(onClose).toHaveBeenCalledOnce());
  expect(save.mock.lastCall![0].save!.map(({ id }) => id)).toEqual([second!.id]);
});

test('gives up what was assigned in another way meanwhile', async () => {
  const view = await renderPage(<Screen />);
  await choose('Monday');
  await drop('1 Making music', 0);
  await expect.element(button('Assignment 2')).toBeVisible();
  const [one] = FACTS.assignments;
  const others = [
    one!,
    { ...one!, id: 'new', title: 'New', textbookCoverage: { pages: ['s0', 's1', 'c1'] } },
  ];
  await view.rerender(<Screen facts={{ ...FACTS, assignments: others }} />);
  await expect.element(button('Assignment 2')).not.toBeInTheDocument();
  await expect.element(button('Create assignments')).toBeDisabled();
});

test('asks before other weekdays take content off its days', async () => {
  await renderPage(<Screen />);
  await choose('Monday');
  await drop('1 Making music', 0);
  await button('1').click();
  await choose('Monday', 'Wednesday');
  await expect.element(page.getByText(/Its content goes back to the book/)).toBeVisible();
  await button('Keep the days').click();
  await button('2').click();
  await expect.element(button('Assignment 2')).toBeVisible();
  await button('1').click();
  await button('Continue').click();
  await button('Change days').click();
  await expect.element(button('Assignment 2')).not.toBeInTheDocument();
  expect(zones().elements()).toHaveLength(2);
});

test('goes on after a restart, with other days once one of them has passed', async () => {
  const view = await renderPage(<Screen />);
  await choose('Monday');
  await drop('1 Making music', 0);
  const restart = async () => {
    await view.rerender(<p>Closed</p>);
    room = new ClassRoom(room.book);
    await view.rerender(<Screen />);
  };
  await restart();
  await expect.element(button('Assignment 2')).toBeVisible();

  vi.useFakeTimers({ now: addDays(MONDAY, 1), toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  await restart();
  await expect.element(button('Continue')).toBeVisible();
});

function List(props: WayProps) {
  return <AssignmentOverview {...props} action={null} onEdit={onClose} />;
}

function Screen({ facts = FACTS, Shown = ScheduleScreen }) {
  return (
    <MemoryRouter>
      <AssignmentsContainer>
        <Shown room={room} facts={facts} onClose={onClose} />
      </AssignmentsContainer>
    </MemoryRouter>
  );
}
