import { AssignmentsContainer } from '@velmora/assignments/foundation';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../tests/support/renderPage.tsx';
import { ClassRoom } from './ClassRoom.ts';
import { SAMPLE_FACTS } from './sampleFacts.ts';
import { StudentsTab } from './StudentsTab.tsx';

test('tells that a student is being taken out, and leaves the next one open who is looked at meanwhile', async () => {
  const room = new ClassRoom({ course_id: 'music', bookId: 'book' } as CourseEntry);
  let answer = () => {};
  const removal = new Promise<void>((resolve) => (answer = resolve));
  room.removeStudent = () => removal;
  await renderPage(
    <AssignmentsContainer>
      <StudentsTab room={room} facts={SAMPLE_FACTS} />
    </AssignmentsContainer>,
  );
  const dialog = page.getByRole('dialog');
  await page.getByText('Amara Osei').click();
  await page.getByRole('button', { name: 'Take out of the class' }).click();
  await page.getByRole('button', { name: 'Take out', exact: true }).click();
  await expect.element(dialog.getByRole('progressbar')).toBeInTheDocument();

  await userEvent.keyboard('{Escape}');
  await page.getByText('Anton Berger').click();
  await expect.element(dialog).toHaveAccessibleName('Anton Berger');
  answer();
  await removal;
  await page.getByRole('button', { name: 'Take out of the class' }).click();
  await expect.element(page.getByText('Take Anton Berger out of the class?')).toBeVisible();
});
