import { expect, test } from 'vitest';

import { formatCustomDateInput, parseTypedCustomDate } from './customDates.ts';
import { getVisibleSections, resolveAssignmentSettingsVisibility } from './settingsConfig.ts';
import { buildAssignmentSettingsFormDefaultValues } from './settingsValues.ts';

test.each([
  { stored: {}, loaded: ['100', '100'] },
  { stored: { equalWeightingBaseValue: '0', lateWorkPercent: '0' }, loaded: ['1', '0'] },
  { stored: { equalWeightingBaseValue: '250', lateWorkPercent: '055' }, loaded: ['100', '55'] },
  { stored: { equalWeightingBaseValue: 'many', lateWorkPercent: '55.5' }, loaded: ['', '56'] },
])('loads $stored as $loaded', ({ stored, loaded }) => {
  const { equalWeightingBaseValue, lateWorkPercent } = buildAssignmentSettingsFormDefaultValues(stored);
  expect([equalWeightingBaseValue, lateWorkPercent]).toEqual(loaded);
});

test('shows a section with something in it', () => {
  const noOptions = { showRawScoreOption: false, showEqualWeightingOption: false };
  expect(getVisibleSections(noOptions)).toEqual(['dueDates', 'lateWork', 'availability']);
  const onlyDate = { showAllowLateWorkCheckbox: false, showLateWorkRuleRow: false };
  expect(getVisibleSections(onlyDate)).toContain('lateWork');
  expect(resolveAssignmentSettingsVisibility({ showFormActions: false }).showSaveButton).toBe(false);
});

test.each([
  ['1', '1'],
  ['12', '12/'],
  ['0315', '03/15/'],
  ['031520251', '03/15/2025'],
  ['soon', ''],
])('writes %s as %s', (typed, text) => {
  expect(formatCustomDateInput(typed)).toBe(text);
});

test('writes and reads days in the order of other languages', () => {
  expect(formatCustomDateInput('0903', 'dd.MM.yyyy')).toBe('09.03.');
  expect(parseTypedCustomDate('09.03.2026', new Date(2026, 2, 9), 'dd.MM.yyyy')).toBe('2026-03-09');
});

test.each([
  ['03/09/2026', '2026-03-09'],
  ['03/08/2026', undefined],
  ['02/30/2027', undefined],
  ['3/9/2027', undefined],
])('reads %s on March 9 as %s', (typed, day) => {
  expect(parseTypedCustomDate(typed, new Date(2026, 2, 9, 20))).toBe(day);
});
