import { defineTexts, type MessageTable } from '@velmora/framework/texts';

import en from '../locales/en.json';
import own from '../texts/en.json';

/** The texts of a build: English at once, every other language when it is chosen. */
export interface MediaTables {
  english: MessageTable;
  /** By locale code, the name of the file that has its texts. */
  files: Readonly<Record<string, string>>;
  /** What the build makes of a file's texts. */
  adapt?: (table: MessageTable, code: string) => MessageTable;
}

/**
 * The codes are those of the language menu and of the tracks' languages. Other regions of a language take the
 * table of the language alone.
 */
export const mediaTranslations: MediaTables = {
  english: en,
  files: {
    ar: 'ar',
    de: 'de',
    'de-de': 'de',
    el: 'el',
    en: 'en',
    'en-gb': 'en-gb',
    'en-us': 'en',
    es: 'es',
    'es-419': 'es-la',
    'es-co': 'es-co',
    'es-es': 'es',
    'es-la': 'es-la',
    'es-mx': 'es-la',
    fr: 'fr',
    'fr-ca': 'fr-ca',
    'fr-fr': 'fr',
    id: 'id',
    it: 'it',
    'it-it': 'it',
    ja: 'ja',
    ko: 'ko',
    nb: 'no',
    nl: 'nl',
    no: 'no',
    pl: 'pl',
    pt: 'pt-br',
    'pt-br': 'pt-br',
    ru: 'ru',
    sv: 'sv',
    th: 'th',
    tr: 'tr',
    'tr-tr': 'tr',
    vi: 'vi',
    zh: 'zh-hans',
    'zh-cn': 'zh-hans',
    'zh-hans': 'zh-hans',
    'zh-hant': 'zh-hant',
    'zh-hk': 'zh-hant',
    'zh-tw': 'zh-hant',
  },
};

const mediaTexts = defineTexts(
  en,
  import.meta.glob<typeof en>(['../locales/*.json', '!../locales/en.json'], { import: 'default' }),
);

/** For what no given table says. */
const ownTexts = defineTexts(
  own,
  import.meta.glob<typeof own>(['../texts/*.json', '!../texts/en.json'], { import: 'default' }),
);

/** Fetches the texts of a code that the build has; nothing when they are there already. */
export function loadMediaTable({ files }: MediaTables, code: string): Promise<unknown> | undefined {
  const file = files[code] ?? '';
  const [given, added] = [mediaTexts.load(file), ownTexts.load(file)];
  return given && added ? Promise.all([given, added]) : (given ?? added);
}

/** Our own texts of a code, once they have been loaded. */
export const getOwnTable = ({ files }: MediaTables, code: string): MessageTable =>
  ownTexts.tableOf(files[code] ?? '');

/** The texts of a code, once they have been loaded. */
export function getMediaTable({ english, files, adapt }: MediaTables, code: string): MessageTable {
  const table = mediaTexts.tableOf(files[code] ?? '');
  if (table === en) return english;
  return adapt ? adapt(table, code) : table;
}
