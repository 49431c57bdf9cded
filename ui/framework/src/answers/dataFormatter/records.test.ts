import { describe, expect, test } from 'vitest';

import { DataFormatter } from './dataFormatter.ts';

test.each([
  [{ a: { b: 'text' } }, 'a.b', 'text'],
  [{ a: { b: 7 } }, '.a.b', '7'],
  [{ a: { b: '' } }, 'a.b', false],
  [{ a: null }, 'a.b.c', false],
])('getObjectText of %j at %j gives %j', (record, path, text) => {
  expect(DataFormatter.getObjectText(record, path)).toBe(text);
});

test('getKeyByValue compares lower-cased texts', () => {
  expect(DataFormatter.getKeyByValue({ a: 1, b: 'Two', c: 'two' }, 'TWO')).toBe('b');
  expect(DataFormatter.getKeyByValue({ a: 1 }, 'two')).toBeNull();
});

describe('filterLeafItem', () => {
  const tree = () => [
    { name: 'a', subtopic: [{ name: 'a1' }, { name: 'a2' }] },
    { name: 'b', subtopic: [{ name: 'b1' }] },
    { name: 'c' },
  ];
  const isKept = ({ name }: { name: string }) => name === 'a2' || name === 'c';

  test('keeps the branches that hold a match, without testing them', () => {
    expect(DataFormatter.filterLeafItem(tree(), isKept)).toEqual([
      { name: 'a', subtopic: [{ name: 'a2' }] },
      { name: 'c' },
    ]);
  });

  test('gives the matching leaves alone when flattened', () => {
    expect(DataFormatter.filterLeafItem(tree(), isKept, true)).toEqual([{ name: 'a2' }, { name: 'c' }]);
  });

  test('takes a single item as a list', () => {
    expect(DataFormatter.filterLeafItem({ name: 'c' }, isKept)).toEqual([{ name: 'c' }]);
    expect(DataFormatter.filterLeafItem({ name: 'd' }, isKept)).toEqual([]);
  });
});

describe('sorting', () => {
  test('by time', () => {
    const list = [
      { creationTime: '2024-05-01' },
      { creationTime: '2025-01-01' },
      { creationTime: '2023-01-01' },
    ];
    const years = (order: string) =>
      DataFormatter.sortDates(list, order).map(({ creationTime }) => creationTime.slice(0, 4));
    expect(years('ascending')).toEqual(['2023', '2024', '2025']);
    expect(years('descending')).toEqual(['2025', '2024', '2023']);
    expect(DataFormatter.sortOnUpdatedTime(undefined, 'ascending')).toBeUndefined();
  });

  test('numbers ascend whatever the order is', () => {
    const list = [{ page: '10' }, { page: '9' }, { page: 1 }];
    expect(DataFormatter.sortNumbers(list, 'DESC', 'page')).toEqual([
      { page: 1 },
      { page: '9' },
      { page: '10' },
    ]);
  });

  test('texts ignore letter case and invisible characters, and "DESC" turns ties round too', () => {
    const list = [
      { title: 'beta', id: 1 },
      { title: '\u200BAlpha', id: 2 },
      { title: 'BETA', id: 3 },
      { title: 'étude', id: 4 },
    ];
    const ids = (order: string) => DataFormatter.sortList([...list], order, 'title').map(({ id }) => id);
    expect(ids('ASC')).toEqual([2, 1, 3, 4]);
    expect(ids('DESC')).toEqual([4, 3, 1, 2]);
  });
});
