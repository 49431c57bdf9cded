import { AssignmentsContainer } from '@velmora/assignments/foundation';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';

import { renderPage } from '../../../../../../tests/support/renderPage.tsx';
import { SAMPLE_FACTS } from '../../sampleFacts.ts';
import type { SyllabusRow } from './readingRows.ts';
import { SyllabusList } from './SyllabusList.tsx';

const toRow = (id: string, date: string, pages: string[]): SyllabusRow => ({
  assignment: { id, title: id, date, time: '23:59', timeZone: 'UTC', textbookCoverage: { pages } },
  isChecked: true,
});
const ROWS = [
  toRow('Strings', '2126-03-02', ['s0']),
  toRow('Pipes', '', ['s1']),
  toRow('Light', '2126-03-16', []),
  toRow('Bells', '2001-03-16', ['s2']),
];

test('says what entries lack, leads there, and creates the others once it is told to', async () => {
  const [onEdit, onCreate, other] = [vi.fn(), vi.fn(), vi.fn()];
  const rest = { onCheck: other, onDate: other, onOtherFile: other, onBack: other, onCancel: other };
  await renderPage(
    <AssignmentsContainer>
      <SyllabusList
        rows={ROWS}
        repeated={0}
        facts={{ ...SAMPLE_FACTS, assignments: [] }}
        isBusy={false}
        {...rest}
        onEdit={onEdit}
        onCreate={onCreate}
      />
    </AssignmentsContainer>,
  );
  for (const text of ['Ready', /gives no day/, /no such chapter/, /day has passed/]) {
    await expect.element(page.getByText(text)).toBeVisible();
  }
  await page.getByRole('button', { name: 'Select assignment', exact: true }).first().click();
  expect(onEdit).toHaveBeenCalledExactlyOnceWith('Pipes');

  await page.getByRole('button', { name: 'Create 1 assignment' }).click();
  await expect.element(page.getByText("3 assignments lack something and won't be created.")).toBeVisible();
  await page.getByRole('dialog').getByRole('button', { name: 'Create 1 assignment' }).click();
  expect(onCreate).toHaveBeenCalledExactlyOnceWith([ROWS[0]!.assignment]);
});
