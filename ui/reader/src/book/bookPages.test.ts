import type { PageItem } from '@velmora/pipeline/book-details';
import { expect, test } from 'vitest';

import { type ContentsEntry, findCurrentEntry } from './contents.ts';
import { createViews } from './pageViews.ts';

function listPages(...labels: string[]): PageItem[] {
  return labels.map((pagenumber, index) => {
    const id = `p${index}`;
    return { id, href: id, uri: id, index, pagenumber, type: 'page' };
  });
}

test.each([
  { name: 'single pages', options: { isSpread: false }, views: ['p0', 'p1', 'p2', 'p3'] },
  { name: 'spreads', options: { isSpread: true }, views: ['p0 p1', 'p2 p3'] },
  { name: 'a cover alone', options: { isSpread: true, rightStart: true }, views: ['p0', 'p1 p2', 'p3'] },
])('lays out $name', ({ options, views }) => {
  const created = createViews(listPages('1', '2', '3', '4'), options);
  expect(created.map(({ pages }) => pages.map(({ id }) => id).join(' '))).toEqual(views);
});

test('lets pages face each other as the book places them', () => {
  const places = ['second', 'second', 'first', 'second', 'alone', undefined, undefined, 'first'] as const;
  const pages = listPages(...places.map(String)).map((page, index) => ({ ...page, spread: places[index] }));
  const views = createViews(pages, { isSpread: true });
  expect(views.map((view) => view.pages.map(({ id }) => id).join(' '))).toEqual([
    'p0',
    'p1',
    'p2 p3',
    'p4',
    'p5 p6',
    'p7',
  ]);
});

test('lets the plates of a flowing book face each other', () => {
  const pages = listPages('1', '2', '3', '4').map((page, index) =>
    index === 1 || index === 2 ? { ...page, layout: { isFixed: true } } : page,
  );
  const views = createViews(pages, { isSpread: true, isFixed: false });
  expect(views.map((view) => view.pages.length)).toEqual([1, 2, 1]);
});

test('finds the section that is being read', () => {
  const pages = listPages('1', '2', '3');
  const entry = (label: string, page: number, fragment = ''): ContentsEntry => {
    return { key: label, label, page: pages[page], fragment, children: [] };
  };
  const entries = [entry('Start', 0), entry('Upper', 1, 'upper'), entry('Lower', 1, 'lower')];
  const find = (page: number, ...passed: string[]) =>
    findCurrentEntry(entries, page, (fragment) => passed.includes(fragment))?.label;
  expect([find(0), find(1), find(1, 'upper'), find(1, 'upper', 'lower')]).toEqual([
    'Start',
    'Start',
    'Upper',
    'Lower',
  ]);
  expect(find(2)).toBe('Lower');
});
