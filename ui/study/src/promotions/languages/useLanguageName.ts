import { useIntl } from 'react-intl';

import { type LanguageEntry, toStandardTag } from './languages.table.ts';

/** What the page's language calls a language. */
export function useLanguageName({ lang, title }: LanguageEntry): string {
  const { formatDisplayName, locale } = useIntl();
  const name = formatDisplayName(toStandardTag(lang), { type: 'language', fallback: 'none' });
  return name ? name.charAt(0).toLocaleUpperCase(locale) + name.slice(1) : title;
}
