import { findLocale, type Messages, type Translations } from './messageTables.ts';

const FALLBACK = 'en';

/** The message table, out of a component library's own, that fits a locale best. */
export class InternationalSupport {
  readonly #locale: string;
  readonly #messages: Messages;

  constructor({ translations = {} }: { translations?: Translations }, locale: unknown) {
    this.#locale = chooseLocale(translations, locale);
    this.#messages = (translations[this.#locale] ?? {}) as Messages;
  }

  getLocale(): string {
    return this.#locale;
  }

  getMessages(): Messages {
    return this.#messages;
  }
}

/** The code, out of those that a library has texts for, that fits a locale best. */
export function chooseLocale(texts: Readonly<Record<string, unknown>>, locale: unknown): string {
  return findLocale(texts, codesToTry(locale)) ?? FALLBACK;
}

function codesToTry(locale: unknown): string[] {
  if (typeof locale !== 'string') return [];
  const lowerCase = locale.toLowerCase();
  return [locale, lowerCase, lowerCase.replace(/-.*/s, '')];
}
