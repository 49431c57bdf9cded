import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';

import { renderPage } from '../../../../../tests/support/renderPage.tsx';
import type { TableColumn } from './rows.ts';
import { TabularContainer } from './TabularContainer.tsx';
import { TextChipTemplate } from './titleCells.tsx';

interface Student {
  id: number;
  name: string;
  group: string;
  done: number | null;
  isStarted?: boolean;
}

const STUDENTS: Student[] = Array.from({ length: 12 }, (_, position) => ({
  id: position,
  name: `Student ${position + 1}`,
  group: position % 2 ? 'B' : 'A',
  done: position === 3 ? null : position,
  isStarted: position === 0,
}));

const editStudent = vi.fn();
const COLUMNS: TableColumn<Student>[] = [
  {
    title: 'Name',
    field: 'name',
    primarySearch: true,
    render: ({ id, name }) => (
      <TextChipTemplate
        id={id}
        title={name}
        sections={[]}
        label=""
        showEditIcon
        editIconTooltip={`Edit ${name}`}
        onEditClick={editStudent}
      />
    ),
  },
  { title: 'Group', field: 'group', secondarySearch: true, render: ({ group }) => group },
  { title: 'Done', field: 'done', isSortable: true, render: ({ done }) => done ?? '–' },
];
const CONFIG = {
  showSearch: true,
  searchPlaceholder: 'Find',
  filterByText: 'Group',
  showPagination: true,
  showCheckBox: true,
};

async function renderTable(more: Partial<Parameters<typeof TabularContainer>[0]> = {}) {
  const view = await renderPage(
    <TabularContainer title="Students" columns={COLUMNS} data={STUDENTS} config={CONFIG} {...more} />,
  );
  const names = () =>
    view
      .getByText(/^Student \d+$/)
      .elements()
      .map((element) => element.textContent);
  return { view, names };
}

test('is searched, filtered, sorted and paged through', async () => {
  const { view, names } = await renderTable();
  expect(names()).toHaveLength(10);
  await userEvent.click(view.getByRole('button', { name: 'Next page' }));
  expect(names()).toEqual(['Student 11', 'Student 12']);

  await userEvent.click(view.getByRole('button', { name: 'Done' }));
  expect(names().slice(0, 2)).toEqual(['Student 1', 'Student 2']);
  await userEvent.click(view.getByRole('button', { name: 'Done' }));
  expect(names()[0]).toBe('Student 12');

  await userEvent.click(view.getByRole('button', { name: 'Group: All' }));
  await userEvent.click(view.getByRole('menuitem', { name: 'B' }));
  // Who has no value comes last in both directions.
  expect(names()).toEqual(['Student 12', 'Student 10', 'Student 8', 'Student 6', 'Student 2', 'Student 4']);
  await userEvent.fill(view.getByRole('textbox'), '/Student 1/g');
  expect(names()).toEqual(['Student 12', 'Student 10']);
  await userEvent.fill(view.getByRole('textbox'), 'nobody');
  await expect.element(view.getByText('Nothing matches your search.')).toBeVisible();
});

test('selects all rows but those that must stay, which say why', async () => {
  const onSelect = vi.fn();
  const { view } = await renderTable({ onSelect });
  await userEvent.click(view.getByRole('checkbox', { name: 'Select all' }));
  expect(onSelect).toHaveBeenLastCalledWith(STUDENTS.slice(1));
  await userEvent.click(view.getByRole('checkbox').nth(1), { force: true });
  expect(onSelect).toHaveBeenCalledTimes(1);
  await expect.element(view.getByText('Cannot delete: student work in progress')).toBeVisible();
});

test('keeps the actions of a row from being a click on it', async () => {
  const onRowClick = vi.fn();
  const { view } = await renderTable({ onRowClick });
  await userEvent.click(view.getByRole('button', { name: 'Edit Student 2', exact: true }));
  expect(editStudent).toHaveBeenCalledWith(1);
  expect(onRowClick).not.toHaveBeenCalled();
  await userEvent.click(view.getByText('Student 2', { exact: true }));
  expect(onRowClick).toHaveBeenCalledOnce();
});
