import { describeLanguages, env, getHost } from '@velmora/framework';

import { languages } from './languages.ts';

/**
 * The `languages` store of a page that has a connection to the main process, whose menu follows the page's
 * language. To be registered with the page's stores, once the environment is loaded.
 */
export function languagesStore() {
  return describeLanguages({
    languages,
    pseudoLocaleCode: env.PSEUDO_LOCALE_CODE,
    onChange: (code) => getHost().notify('on-lang-change', code),
  });
}
