const PELLUM_FALLBACK = 'en-us';

export interface LanguageQuestion {
  /** The "locale" parameter of the page's address. */
  fromAddress: string | null;
  browserLanguages: readonly string[];
  /** Locale codes that the application has texts for. */
  available: readonly string[];
  /** Its texts show what is not translated: nobody reads it but who names it in the address. */
  testLocale?: string | null;
  defaultLanguage: string;
  /** Follow the browser's first language only. */
  pellumMVP: boolean;
  log: (text: string, code?: string) => void;
}

export function chooseLanguage(question: LanguageQuestion): string {
  const { fromAddress, browserLanguages, testLocale, defaultLanguage, pellumMVP, log } = question;
  const available = question.available.filter((code) => code !== testLocale);
  if (pellumMVP) return findTranslation(browserLanguages[0] ?? '', available, log) ?? PELLUM_FALLBACK;
  if (testLocale && fromAddress === testLocale) return testLocale;
  for (const code of [fromAddress, ...browserLanguages]) {
    const found = code && findTranslation(code, available, log);
    if (found) return found;
  }
  return defaultLanguage;
}

function findTranslation(
  code: string,
  available: readonly string[],
  log: LanguageQuestion['log'],
): string | undefined {
  const wanted = normalizeLanguageCode(code, available);
  for (const key of available) {
    log(`language: ${code} key: ${key}`);
    if (key !== wanted) continue;
    log('Determined language', key);
    return key;
  }
  return undefined;
}

/** "FR_ca" becomes "fr-ca"; a region without texts of its own takes the first region of its language. */
function normalizeLanguageCode(code: string, available: readonly string[]): string {
  const wanted = code.trim().toLowerCase().replaceAll('_', '-');
  if (available.includes(wanted)) return wanted;
  const [language] = wanted.split('-');
  return available.find((key) => key.split('-')[0] === language) ?? wanted;
}
