import { getStoredText } from '../../platform/storage/bookStorage.ts';
import { FrameworkInternationalSupport } from '../../texts/frameworkInternationalSupport.ts';

const DEFAULT_LANGUAGE = 'enus';

/** The interface language in compact form: "enus". */
export function getLanguage(): string {
  const code = toCompactCode(getStoredText('currentLocale') ?? DEFAULT_LANGUAGE);
  const offered = Object.keys(FrameworkInternationalSupport.getInstance().getTranslations() ?? {});
  return offered.some((key) => toCompactCode(key) === code) ? code : DEFAULT_LANGUAGE;
}

function toCompactCode(locale: string): string {
  return locale.replaceAll(/[^a-z0-9]/gi, '').toLowerCase();
}
