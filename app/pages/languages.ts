import { getMainProcess } from '@velmora/framework/connection';
import { env } from '@velmora/framework/environment';
import { type ApplicationLanguage, describeLanguages } from '@velmora/framework/texts';

/** The languages in the order of the language menu; the first is the one to fall back on. */
const LANGUAGES: ApplicationLanguage[] = [
  { code: 'en-us', name: 'English (US)' },
  { code: 'fr-fr', name: 'Français (France)' },
  { code: 'fr-ca', name: 'Français (Canada)' },
  { code: 'es-la', name: 'Español (Latinoamérica)' },
  { code: 'it-it', name: 'Italiano' },
  { code: 'de-de', name: 'Deutsch' },
  { code: 'tr-tr', name: 'Türkçe' },
];

/**
 * The `languages` store of a page that has a connection to the main process, whose menu follows the page's
 * language. To be registered with the page's stores, once the environment is loaded.
 */
export function languagesStore() {
  return describeLanguages({
    languages: LANGUAGES,
    pseudoLocaleCode: env.PSEUDO_LOCALE_CODE,
    onChange: (code) => getMainProcess().notify('on-lang-change', code),
  });
}
