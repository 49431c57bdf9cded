import type { LanguageEntry } from './languages.table.ts';

const KEY = 'languages-recents';
const KEPT = 4;
const RECENT = 'Recent';

/** The codes of the languages that were picked lately, the last one at the end; none when they can't be read. */
export function readRecents(): string[] | undefined {
  try {
    const stored: unknown = JSON.parse(localStorage.getItem(KEY) ?? '[]');
    return Array.isArray(stored) ? stored.filter((code) => typeof code === 'string') : undefined;
  } catch {
    console.error('cannot load from localStorage recent languages');
    return undefined;
  }
}

/** Reads anew what is stored: several widgets of a page share it. */
export function rememberLanguage(code: string): void {
  const recents = readRecents();
  if (!recents) return;
  try {
    const next = [...recents.filter((one) => one !== code), code].slice(-KEPT);
    localStorage.setItem(KEY, JSON.stringify(next));
  } catch {
    console.error('cannot save to localStorage recent languages');
  }
}

/** The languages that were picked lately come first, the last one ahead of all. */
export function orderLanguages(
  offered: readonly LanguageEntry[],
  recents: readonly string[] = [],
): readonly LanguageEntry[] {
  const place = ({ lang }: LanguageEntry) => recents.lastIndexOf(lang);
  return offered
    .toSorted((one, other) => place(other) - place(one))
    .map((entry) => (place(entry) < 0 ? entry : { ...entry, source: RECENT }));
}

export const isRecent = ({ source }: LanguageEntry) => source === RECENT;
