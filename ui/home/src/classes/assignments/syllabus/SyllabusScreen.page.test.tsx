import type { AssignmentChanges, ClassAssignment } from '@velmora/assignments/classes';
import { AssignmentsContainer } from '@velmora/assignments/foundation';
import { getSignedIn } from '@velmora/framework/storage';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';

import { renderPage } from '../../../../../../tests/support/renderPage.tsx';
import { ClassRoom } from '../../ClassRoom.ts';
import { SAMPLE_FACTS } from '../../sampleFacts.ts';
import { SyllabusScreen } from './SyllabusScreen.tsx';

test('assignments whose answer was lost are created once, and keep what has become of them since', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const rows = [['s0'], ['s1'], ['s2'], []].map((pages, index) => ({
    // The last one lacks content, and stays out.
    assignment: { id: `${index}`, title: `${index}`, date: '2126-03-02', textbookCoverage: { pages } },
    isChecked: true,
  }));
  const key = `syllabusReading_${getSignedIn().userId}_music/book`;
  localStorage.setItem(key, JSON.stringify({ rows, repeated: 0 }));

  const room = new ClassRoom({ course_id: 'music', bookId: 'book' } as CourseEntry);
  let kept: ClassAssignment[] = [];
  let isReachable = false;
  room.facts = { ...SAMPLE_FACTS, assignments: kept };
  room.refresh = async () =>
    runInAction(() => {
      room.hasFailed = !isReachable;
      if (isReachable) room.facts = { ...SAMPLE_FACTS, assignments: kept };
    });
  const save = vi.fn<(changes: AssignmentChanges) => Promise<void>>().mockResolvedValue();
  save.mockRejectedValueOnce(new Error('cut off'));
  room.changeAssignments = save;
  const onClose = vi.fn<() => void>();
  const Screen = observer(() => <SyllabusScreen room={room} facts={room.facts!} onClose={onClose} />);
  await renderPage(
    <AssignmentsContainer>
      <Screen />
    </AssignmentsContainer>,
  );
  const create = page.getByRole('button', { name: 'Create 3 assignments' });
  const press = async () => {
    await create.click();
    await page.getByRole('dialog').getByRole('button', { name: 'Create 3 assignments' }).click();
  };
  await press();
  await expect.element(page.getByText(/^This may not have been saved/)).toBeVisible();
  await expect.element(create).toHaveFocus();

  await page
    .getByRole('button', { name: /due date/ })
    .nth(1)
    .click();
  await page.getByRole('dialog').getByText('20', { exact: true }).click();
  await page.getByRole('button', { name: 'Done' }).click();

  // Nobody knows yet which of them are there.
  await press();
  await expect.element(create).toHaveFocus();
  expect(save).toHaveBeenCalledOnce();

  // Two of them are there, one with a new day by now, the other without the one that it was given here.
  kept = [{ ...rows[0]!.assignment, date: '2126-04-02' }, rows[1]!.assignment];
  isReachable = true;
  await press();
  await expect.poll(() => onClose.mock.calls.length).toBe(1);
  expect(save.mock.lastCall![0].save!.map(({ id, date }) => [id, date])).toEqual([
    ['1', '2126-03-20'],
    ['2', '2126-03-02'],
  ]);
  expect(localStorage.getItem(key)).toBeNull();
});
