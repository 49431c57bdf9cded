import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { AnalyticsManager } from './analyticsManager.ts';
import { EventManager } from './eventManager.ts';

const dataLayer: Record<string, unknown>[] = [];
const top = { postMessage: vi.fn() };
const guidance = vi.fn();

function openPage(page: object) {
  const storage = new Map([['bookId_b1', 'reported-b1']]);
  vi.stubGlobal('window', {
    dataLayer,
    passEventToAppcues: guidance,
    localStorage: { getItem: (key: string) => storage.get(key) ?? null },
    origin: 'http://reader.test',
    ...page,
  });
}

beforeEach(() => openPage({ top }));
afterEach(() => {
  vi.unstubAllGlobals();
  vi.clearAllMocks();
  dataLayer.length = 0;
});

test('turns an event into one entry for data layer, guidance and top window', () => {
  const onEvent = vi.fn();
  const manager = new EventManager({ onEvent, product: 'Kestro', productId: 'p1', appVersion: '1.0' });
  const event = { category: 'Navigation', action: 'Next', label: 'x', data: { page: 3 }, book_id: 'b1' };
  manager.dispatch(event);
  const entry = {
    category: 'Navigation - Kestro',
    action: 'Next',
    label: '{"page":3}',
    book_id: 'reported-b1',
    productId: 'p1',
    appVersion: '1.0',
    event: 'Qor Events',
  };
  expect(onEvent).toHaveBeenCalledExactlyOnceWith(event);
  expect(dataLayer).toEqual([entry]);
  expect(guidance).toHaveBeenCalledExactlyOnceWith(entry);
  expect(top.postMessage).toHaveBeenCalledExactlyOnceWith(entry, 'http://reader.test');
});

test.each([
  { name: 'no product', event: { category: 'Navigation' }, entry: { category: 'Navigation ' } },
  { name: 'only a name', event: { name: 'Opened' }, entry: { event: 'Opened' } },
  { name: 'an event and a name', event: { event: 'E', name: 'N' }, entry: { event: 'E' } },
  { name: 'a book reported under its own id', event: { book_id: 'b2' }, entry: { book_id: 'b2' } },
])('reports an event with $name', ({ event, entry }) => {
  new EventManager({ onEvent: () => {} }).dispatch(event);
  expect(dataLayer).toEqual([expect.objectContaining(entry)]);
});

test('merges base fields last, until they are cleared or the caller declines', () => {
  const manager = new EventManager({ onEvent: () => {} });
  manager.setBaseFields({ category: 'Base', course: 'c1' });
  manager.setBaseFields({});
  manager.dispatch({ category: 'A' });
  manager.dispatch({ category: 'A' }, false);
  manager.clearBaseFields();
  manager.dispatch({ category: 'A' });
  expect(dataLayer.map(({ category, course }) => [category, course])).toEqual([
    ['Base', 'c1'],
    ['A ', undefined],
    ['A ', undefined],
  ]);
});

test('tells only the host when analytics is off', () => {
  const onEvent = vi.fn();
  new EventManager({ onEvent, disableAnalytics: true }).dispatch({ category: 'A' });
  expect(onEvent).toHaveBeenCalledOnce();
  expect(dataLayer).toEqual([]);
  expect(top.postMessage).not.toHaveBeenCalled();
});

test('passes over receivers that the page does not have', () => {
  const page: Record<string, unknown> = { dataLayer: undefined };
  openPage(page);
  new EventManager({ onEvent: () => {} }).dispatch({ category: 'A' });
  expect(guidance).not.toHaveBeenCalled();
});

test('drops events of the shared dispatcher until it has a context', () => {
  AnalyticsManager.dispatch({ category: 'early' });
  AnalyticsManager.setContext({ onEvent: () => {}, product: 'Zintra' });
  AnalyticsManager.dispatch({ category: 'late' });
  expect(dataLayer.map((entry) => entry.category)).toEqual(['late - Zintra']);
});
