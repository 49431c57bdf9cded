import type { Locale } from 'date-fns';
import { de } from 'date-fns/locale/de';
import { enUS } from 'date-fns/locale/en-US';
import { es } from 'date-fns/locale/es';
import { fr } from 'date-fns/locale/fr';
import { frCA } from 'date-fns/locale/fr-CA';
import { id } from 'date-fns/locale/id';
import { it } from 'date-fns/locale/it';
import { ja } from 'date-fns/locale/ja';
import { ko } from 'date-fns/locale/ko';
import { nl } from 'date-fns/locale/nl';
import { pl } from 'date-fns/locale/pl';
import { ptBR } from 'date-fns/locale/pt-BR';
import { ru } from 'date-fns/locale/ru';
import { tr } from 'date-fns/locale/tr';
import { zhCN } from 'date-fns/locale/zh-CN';
import { zhHK } from 'date-fns/locale/zh-HK';
import { registerLocale, setDefaultLocale } from 'react-datepicker';

/** Each day is read out by its whole date, which holds the number that is seen: "1", not "1st". */
const en: Locale = {
  ...enUS,
  formatLong: {
    ...enUS.formatLong,
    date: (form) => (form.width === 'full' ? 'EEEE, MMMM d, y' : enUS.formatLong.date(form)),
  },
};

/** The names of days and months, the first day of the week and the short form of dates, by language code. */
const CALENDAR_LANGUAGES = {
  en,
  fr,
  'fr-ca': frCA,
  tr,
  'es-mx': es,
  es,
  'es-co': es,
  de,
  it,
  nl,
  ja,
  zh: zhCN,
  'zh-cn': zhCN,
  'zh-hk': zhHK,
  ko,
  id,
  pl,
  'pt-br': ptBR,
  ru,
  // The codes in the application's language menu.
  'en-us': en,
  'fr-fr': fr,
  'es-la': es,
  'it-it': it,
  'de-de': de,
  'tr-tr': tr,
};

/**
 * The language of calendars on a page in `locale`; English stands in for one that isn't listed. The picker has an "en" of
 * its own, which reads days out as "1st".
 */
export function toCalendarLanguage(locale: string): string {
  return locale !== 'en' && Object.hasOwn(CALENDAR_LANGUAGES, locale) ? locale : 'en-us';
}

/** With which day calendars in `locale` begin a week: 0 is Sunday. */
export function getFirstWeekday(locale: string): number {
  const code = toCalendarLanguage(locale) as keyof typeof CALENDAR_LANGUAGES;
  return CALENDAR_LANGUAGES[code].options?.weekStartsOn ?? 0;
}

/** Lets calendars speak the languages of the pages. */
export function registerDatePickerLocales(): void {
  for (const [code, language] of Object.entries(CALENDAR_LANGUAGES)) registerLocale(code, language);
  setDefaultLocale('en');
}
