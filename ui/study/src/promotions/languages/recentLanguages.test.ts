import { afterEach, expect, test, vi } from 'vitest';

import { defaultLanguagesList } from './languages.table.ts';
import { orderLanguages, readRecents, rememberLanguage } from './recentLanguages.ts';

const store = new Map<string, string>();
const storage = {
  getItem: (key: string) => store.get(key) ?? null,
  setItem: (key: string, value: string) => void store.set(key, value),
};

afterEach(() => {
  store.clear();
  vi.unstubAllGlobals();
});

test.each([
  { stored: undefined, picked: 'ko', kept: ['ko'] },
  { stored: '["es","fr","ko","ja"]', picked: 'de', kept: ['fr', 'ko', 'ja', 'de'] },
  { stored: '["es","fr","ko"]', picked: 'es', kept: ['fr', 'ko', 'es'] },
])('keeps the last four languages: $stored and $picked', ({ stored, picked, kept }) => {
  vi.stubGlobal('localStorage', storage);
  if (stored) store.set('languages-recents', stored);
  rememberLanguage(picked);
  expect(readRecents()).toEqual(kept);
});

test('leaves alone what it can not read', () => {
  vi.stubGlobal('localStorage', storage);
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  for (const stored of ['{"es":1}', '["es"']) {
    store.set('languages-recents', stored);
    rememberLanguage('de');
    expect(store.get('languages-recents')).toBe(stored);
  }
  expect(log).toHaveBeenCalledWith('cannot load from localStorage recent languages');
});

test('offers the languages that were picked lately first, and the others in their order', () => {
  const titles = (recents?: string[]) =>
    orderLanguages(defaultLanguagesList, recents)
      .slice(0, 5)
      .map(({ title, source = '' }) => `${title} ${source}`.trim());
  expect(titles()).toEqual(['Spanish', 'French', 'Korean', 'Japanese', 'German']);
  expect(titles(['fr', 'de'])).toEqual(['German Recent', 'French Recent', 'Spanish', 'Korean', 'Japanese']);
});
