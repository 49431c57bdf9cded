import { useIntl } from 'react-intl';
import { afterEach, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';

import { renderPage } from '../../../../tests/support/renderPage.tsx';
import { GridContainer, type GridHandle } from './blocks/Grid.tsx';
import { DashboardCard } from './cards/DashboardCard.tsx';
import { InfoDialog } from './cards/InfoDialog.tsx';
import { DynamicToggle } from './controls/DynamicToggle.tsx';
import { LabeledOptionsMenu } from './controls/LabeledOptionsMenu.tsx';
import { SegmentedTabs } from './controls/SegmentedTabs.tsx';
import { DropdownTemplate } from './table/DropdownTemplate.tsx';
import { AssignmentsContainer, useLibraryText, withLibraryTexts } from './texts/LibraryTexts.tsx';

afterEach(() => document.documentElement.removeAttribute('style'));

function Language() {
  return `${useIntl().locale}: ${useLibraryText()('endDate')}`;
}

test.each([
  { locale: 'FR', shown: 'fr: Date de fin' },
  { locale: 'de-at', shown: 'de: Ende' },
  { locale: 'xx', shown: 'en: End date' },
  { locale: undefined, shown: 'en: End date' },
])('speaks $shown when asked for $locale', async ({ locale, shown }) => {
  const Localized = withLibraryTexts(Language);
  const view = await renderPage(<Localized locale={locale} />);
  await expect.element(view.getByText(shown)).toBeVisible();
});

test('a card tells of its footer in a dialog, and carousels in it where their dots go', async () => {
  const onCardClick = vi.fn();
  const view = await renderPage(
    <AssignmentsContainer>
      <div role="presentation" onClick={onCardClick}>
        <DashboardCard
          title="Waves"
          config={{ showBackNav: true }}
          footer="Counted"
          footerDialogDetails={{ title: 'How', content: 'By first answers' }}
        >
          <div style={{ height: 100 }} />
        </DashboardCard>
      </div>
    </AssignmentsContainer>,
  );
  const card = view.getByRole('heading', { name: 'Waves' }).element().closest<HTMLElement>('[style]')!;
  const offset = `-${Math.trunc(card.getBoundingClientRect().height - 100)}px`;
  expect(card.style.getPropertyValue('--dalvo-carousel-dots-offset')).toBe(offset);

  await userEvent.click(view.getByRole('button', { name: 'More information' }));
  expect(onCardClick).not.toHaveBeenCalled();
  await userEvent.click(view.getByRole('button', { name: 'Confirm' }));
  await vi.waitFor(() => expect(document.querySelector('[role="dialog"]')).toBeNull());
});

test('a dialog that nobody closes has no button for it', async () => {
  const onConfirm = vi.fn();
  const view = await renderPage(
    <InfoDialog open title="Title" content={['One', 'Two']} onConfirm={onConfirm} />,
  );
  expect(view.getByRole('paragraph').elements()).toHaveLength(2);
  expect(view.getByRole('button').elements()).toHaveLength(1);
  await userEvent.click(view.getByRole('button'));
  expect(onConfirm).toHaveBeenCalledOnce();
});

test('a grid knows how it is laid out', async () => {
  const grid = { current: null as GridHandle | null };
  const cells = ['a', 'b', 'c', 'd'].map((name) => <div key={name}>{name}</div>);
  await renderPage(
    <GridContainer gridRef={grid} columns={3} cardWidth={50}>
      {cells}
    </GridContainer>,
  );
  expect(grid.current?.getGridCount()).toEqual({ row: 2, col: 3 });
});

test('a toggle is turned by Space', async () => {
  const onChange = vi.fn();
  const view = await renderPage(<DynamicToggle value={false} onChange={onChange} />);
  (view.getByRole('switch').element() as HTMLElement).focus();
  await userEvent.keyboard(' ');
  expect(onChange).toHaveBeenCalledExactlyOnceWith(true);
});

test('the first view can be chosen although it already looks so', async () => {
  const onChange = vi.fn();
  const tabs = [
    { id: 'a', label: 'A' },
    { id: 'b', label: 'B' },
  ];
  const view = await renderPage(<SegmentedTabs tabs={tabs} value="" onChange={onChange} />);
  await userEvent.click(view.getByRole('tab', { name: 'A' }));
  expect(onChange).toHaveBeenCalledWith('a', expect.anything());
});

test('a menu of options stays open for the one that is chosen already', async () => {
  const onSelect = vi.fn();
  const options = [
    { value: 0, label: 'None' },
    { value: 1, label: 'One' },
  ];
  const view = await renderPage(
    <LabeledOptionsMenu options={options} value={1} buttonLabel="Count" onSelect={onSelect} />,
  );
  await userEvent.click(view.getByRole('button', { name: 'Count' }));
  await userEvent.click(view.getByRole('menuitem', { name: 'One', exact: true }));
  expect(onSelect).not.toHaveBeenCalled();
  await userEvent.click(view.getByRole('menuitem', { name: 'None' }));
  expect(onSelect).toHaveBeenCalledExactlyOnceWith(options[0]);
});

test.each([
  { name: 'a menu of chips', look: { variant: 'chip', menuTitle: 'Role' } as const, role: 'menuitem' },
  { name: 'a select', look: {}, role: 'option' },
] as const)('$name in a row names a hidden value without offering it', async ({ look, role }) => {
  const [onChange, onRowClick] = [vi.fn(), vi.fn()];
  const options = [
    { value: 'ta', label: 'Assistant', hidden: true },
    { value: 'student', label: 'Student' },
  ];
  const view = await renderPage(
    <div role="presentation" onClick={onRowClick}>
      <DropdownTemplate value="ta" options={options} onChange={onChange} {...look} />
    </div>,
  );
  await userEvent.click(view.getByText('Assistant'));
  expect(view.getByRole(role, { name: 'Assistant' }).elements()).toEqual([]);
  await userEvent.click(view.getByRole(role, { name: 'Student' }));
  expect(onChange).toHaveBeenCalledExactlyOnceWith('student');
  expect(onRowClick).not.toHaveBeenCalled();
});
