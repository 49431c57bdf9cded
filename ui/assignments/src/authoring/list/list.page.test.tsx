import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';

import { renderPage } from '../../../../../tests/support/renderPage.tsx';
import { AssignmentList } from './AssignmentList.tsx';
import { AssignmentListItem } from './AssignmentListItem.tsx';
import type { AssignmentItem, ItemConfig } from './listItem.ts';

const WAVES: AssignmentItem = {
  id: 'waves',
  title: 'Waves',
  date: '2126-03-09',
  sections: [{ id: 's1', label: '1.1' }],
  menuItems: [{ id: 'edit', label: 'Change it', onClick: vi.fn() }],
};

async function showList(config: Partial<ItemConfig>, { item = WAVES, selected = '' } = {}) {
  const names =
    'onSelect onEdit onCheckboxChange onDeselect onRemove onSectionRemove onTitleChange onContentDrop onDueDateSave';
  const calls: unknown[][] = [];
  const actions = Object.fromEntries(
    names
      .split(' ')
      .map((name) => [
        name,
        (one: AssignmentItem, ...rest: unknown[]) => calls.push([name, one.id, ...rest]),
      ]),
  );
  await renderPage(
    <>
      <AssignmentList
        {...actions}
        assignments={[item]}
        textInfo={{}}
        selectedAssignmentId={selected}
        listItemConfig={config}
      />
      <p>Elsewhere</p>
    </>,
  );
  return calls;
}

test('a row is pressed by mouse and keys, its buttons for themselves', async () => {
  const calls = await showList({ showCheckbox: true, clickToEdit: true, showSectionRemoveButtons: true });
  await page.getByText('Waves').click();
  page.getByRole('button', { name: 'Waves' }).element().focus();
  await userEvent.keyboard(' ');
  await page.getByRole('button', { name: 'Select assignment' }).click();
  await page.getByRole('button', { name: 'Remove section 1.1' }).click();
  await page.getByRole('button', { name: 'Assignment options' }).click();
  await page.getByRole('menuitem', { name: 'Change it' }).click();
  expect(calls).toEqual([
    ['onEdit', 'waves'],
    ['onEdit', 'waves'],
    ['onCheckboxChange', 'waves', true],
    ['onSectionRemove', 'waves', 's1'],
  ]);
  expect(WAVES.menuItems![0]!.onClick).toHaveBeenCalledOnce();
});

test('a day is changed in a dialog, which tells the end of the day here', async () => {
  const calls = await showList({ showDueDateEditableIcon: true });
  await page.getByRole('button', { name: 'Edit due date' }).click();
  await page.getByRole('gridcell', { name: /March 12/ }).click();
  await page.getByRole('button', { name: 'Done' }).click();
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  expect(calls).toEqual([['onDueDateSave', 'waves', new Date(2126, 2, 12, 23, 59).toISOString()]]);
});

test('a title is written in the row', async () => {
  const config = { scheduleBuilderLayout: true, inlineEditOnSelect: true, inlineTitleEdit: true };
  const calls = await showList(config, { selected: 'waves' });
  const title = page.getByRole('textbox', { name: 'Assignment name' });
  await userEvent.fill(title, '   ');
  await userEvent.keyboard('{Enter}');
  await expect.element(title).toHaveValue('Waves');
  await userEvent.fill(title, ' Ropes ');
  await page.getByText('Elsewhere').click();
  expect(calls[0]).toEqual(['onTitleChange', 'waves', 'Ropes']);
  expect(calls).toContainEqual(['onDeselect', 'waves']);
});

test('a day without content takes what is dropped on it', async () => {
  const calls = await showList(
    { scheduleBuilderLayout: true, showDragZone: true },
    { item: { id: 'free', title: 'Free' } },
  );
  const zone = page.getByText('Drop chapters or sections here').element();
  const data = new DataTransfer();
  zone.dispatchEvent(new DragEvent('drop', { bubbles: true, dataTransfer: data }));
  data.setData('application/json', '{"id":"s1"}');
  zone.dispatchEvent(new DragEvent('drop', { bubbles: true, dataTransfer: data }));
  expect(calls).toEqual([['onContentDrop', 'free', '{"id":"s1"}']]);
});

test('takes what a host gives to its parts', async () => {
  const classes = { chip: 'host-chip' };
  await renderPage(<AssignmentListItem assignment={WAVES} textInfo={{}} classes={classes} />);
  await expect.element(page.getByText('1.1')).toHaveClass('host-chip');
});

test('a row with little room keeps its sections in sight', async () => {
  await page.viewport(780, 600);
  const sections = ['1.1', '1.2', '1.3'];
  const progressSegments = [{ id: 'completed', label: 'Completed', value: 50 }];
  const item = { ...WAVES, sections, progressSegments, topics: ['1.1 A disturbance that travels'] };
  await showList({ showProgressBar: true, showTopics: true }, { item });
  const strip = page.getByText('1.3', { exact: true }).element().parentElement!;
  expect(strip.scrollWidth).toBe(strip.clientWidth);
});
