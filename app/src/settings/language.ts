import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { PATH_LOCALE_SELECTED } from './folders.ts';
import type { MainValues } from './mainValues.ts';

export type MenuLanguage = 'en' | 'fr' | 'es' | 'it' | 'de' | 'tr';

const LANGUAGES: Record<string, MenuLanguage> = {
  'en-us': 'en',
  'fr-ca': 'fr',
  fr: 'fr',
  'fr-fr': 'fr',
  'es-la': 'es',
  'it-it': 'it',
  it: 'it',
  'de-de': 'de',
  de: 'de',
  tr: 'tr',
  'tr-tr': 'tr',
};

/** The menu's language for a page's locale code. */
export function getLanguage(locale: string): MenuLanguage {
  return Object.hasOwn(LANGUAGES, locale) ? (LANGUAGES[locale] ?? 'en') : 'en';
}

export function readLanguage(values: MainValues): string {
  try {
    return readFileSync(values.get('USER_DATA_LOCALE_FILE_PATH') ?? '', 'utf8');
  } catch {
    return 'en';
  }
}

export function storeLanguage(locale: string, values: MainValues): void {
  const path = join(values.get('USER_DATA_BASE_PATH') ?? '', PATH_LOCALE_SELECTED);
  values.set('USER_DATA_LOCALE_FILE_PATH', path);
  writeFileSync(path, getLanguage(locale));
}
