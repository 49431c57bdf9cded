import { type Instance, types } from 'mobx-state-tree';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { leavePage } from '../addresses/leavePage.ts';
import { FrameworkConfig } from '../environment/frameworkConfig.ts';
import { StoreRegistry } from './storeRegistry.ts';

vi.mock('../addresses/leavePage.ts', () => ({ leavePage: vi.fn() }));

const Shelf = types.model('Shelf', { sorting: types.string }).actions((self) => ({
  sortBy(sorting: string) {
    self.sorting = sorting;
  },
}));

const descriptor = { name: 'shelf', spec: Shelf, initialState: { sorting: 'title' }, saveLocally: true };

beforeEach(() => localStorage.clear());
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

interface Stores {
  shelf: Instance<typeof Shelf>;
  user: Instance<typeof Shelf>;
  'never registered': object;
}

function openShelf(): Instance<typeof Shelf> {
  const registry = new StoreRegistry<Stores>();
  registry.register(descriptor);
  return registry.getStore('shelf')!;
}

test('hands the new store to its callback and refuses the name a second time', () => {
  const registry = new StoreRegistry<Stores>();
  const init = vi.fn();
  registry.register({ ...descriptor, name: 'user', saveLocally: false, init });
  const store = registry.getStore('user');
  expect(init).toHaveBeenCalledExactlyOnceWith(store);
  expect(() => registry.register({ ...descriptor, name: 'user' })).toThrow(
    'Store with name user already registered - use another name',
  );
  expect(registry.getStore('user')).toBe(store);
  expect(registry.getStore('never registered')).toBeUndefined();
  expect(localStorage).toHaveLength(0);
});

test.each([
  { fault: 'name', change: { name: 7 } },
  { fault: 'initialState', change: { initialState: undefined } },
  { fault: 'spec', change: { spec: undefined } },
  { fault: 'saveLocally', change: { saveLocally: 'yes' } },
])('refuses a descriptor whose $fault is wrong', ({ fault, change }) => {
  const registry = new StoreRegistry<Stores>();
  expect(() => registry.register({ ...descriptor, ...change } as never)).toThrow(fault);
  expect(registry.getStores().size).toBe(0);
});

test.each([
  { name: 'what the last run kept', stored: '{"sorting":"author"}', sorting: 'author' },
  { name: 'the first state when an older shape is stored', stored: '{"order":1}', sorting: 'title' },
  { name: 'the first state when the stored text is broken', stored: '{"sort', sorting: 'title' },
])('starts from $name and keeps the next change', ({ stored, sorting }) => {
  localStorage.setItem('shelf', stored);
  const shelf = openShelf();
  expect(shelf.sorting).toBe(sorting);
  expect(localStorage.getItem('shelf')).toBe(stored);
  shelf.sortBy('date');
  expect(localStorage.getItem('shelf')).toBe('{"sorting":"date"}');
});

test('takes over what another window has written, and its removal', () => {
  const shelf = openShelf();
  const announce = () =>
    window.dispatchEvent(new StorageEvent('storage', { key: 'shelf', storageArea: localStorage }));
  localStorage.setItem('shelf', '{"sorting":"author"}');
  announce();
  expect(shelf.sorting).toBe('author');
  localStorage.removeItem('shelf');
  announce();
  expect(shelf.sorting).toBe('title');
  expect(localStorage.getItem('shelf')).toBeNull();
});

test('leaves for the page about cookies when storage is switched off', () => {
  vi.useFakeTimers();
  FrameworkConfig.choose('stg', { base: { ULMET_BASE_URL: 'https://id.example' } });
  const report = vi.spyOn(console, 'error').mockImplementation(() => {});
  const refuse = () => {
    throw new DOMException('Storage is switched off', 'SecurityError');
  };
  vi.spyOn(Storage.prototype, 'getItem').mockImplementation(refuse);
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(refuse);

  const shelf = openShelf();
  shelf.sortBy('date');
  shelf.sortBy('author');
  expect(shelf.sorting).toBe('author');
  expect(report).toHaveBeenCalledTimes(3);
  vi.advanceTimersByTime(999);
  expect(leavePage).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(leavePage).toHaveBeenCalledWith('https://id.example/login/static/html/cookies-not-enabled.html');
});

test('stays on the page when storage is full', () => {
  vi.useFakeTimers();
  vi.mocked(leavePage).mockClear();
  const report = vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('No room is left', 'QuotaExceededError');
  });
  openShelf().sortBy('date');
  vi.runAllTimers();
  expect(report).toHaveBeenCalledTimes(1);
  expect(leavePage).not.toHaveBeenCalled();
});
