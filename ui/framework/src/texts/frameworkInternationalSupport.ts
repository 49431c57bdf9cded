import { createAtom } from 'mobx';

import { defineTexts } from './catalogue.tsx';
import en from './locales/en.json';
import { findLocale, type Messages, type MessageTable, type Translations } from './messageTables.ts';
import { createPseudoLocaleMessages, pseudoLocale } from './pseudoLocale.ts';

const frameworkTexts = defineTexts(
  en,
  import.meta.glob<typeof en>(['./locales/*.json', '!./locales/en.json'], { import: 'default' }),
);

/**
 * The page's one message catalogue: the application's texts laid over the framework's own, which are English
 * until those of the language have been fetched. Who observes the messages hears of their arrival.
 */
export class FrameworkInternationalSupport {
  private static instance: FrameworkInternationalSupport | null = null;

  static getInstance(): FrameworkInternationalSupport {
    return (FrameworkInternationalSupport.instance ??= new FrameworkInternationalSupport());
  }

  private readonly arrivals = createAtom('texts of the framework');
  private defaultLang: string | null = null;
  private translations: Translations | null = null;
  /** Merged tables by locale: the message formatter starts anew whenever it is handed another object. */
  private readonly merged = new Map<string | undefined, Messages>();

  constructor() {
    if (FrameworkInternationalSupport.instance) {
      throw new Error('Singleton: use getInstance() method instead');
    }
  }

  setDefaultLang(code: string): void {
    this.defaultLang = code;
    this.merged.clear();
  }

  getDefaultLang(): string | null {
    return this.defaultLang;
  }

  setTranslations(translations: Translations): void {
    this.translations = translations;
    this.merged.clear();
  }

  getTranslations(): Translations | null {
    return this.translations;
  }

  setPseudoLocaleCode(code: string | null): void {
    pseudoLocale.code = code;
  }

  getPseudoLocaleCode(): string | null {
    return pseudoLocale.code;
  }

  /** To be called once everything is set. */
  checkValidity(): void {
    if (!this.defaultLang) throw new Error('Default Language not set - use setDefaultLang()');
    const defaultTable = this.translations?.[this.defaultLang];
    if (!this.translations || !defaultTable) {
      throw new Error('Translation for default language missing - use setTranslations()');
    }
    if (!pseudoLocale.code) return;
    this.translations[pseudoLocale.code] = createPseudoLocaleMessages(defaultTable);
    this.merged.clear();
  }

  getDefaultMessages(): Messages {
    return this.getMessages(this.defaultLang ?? undefined);
  }

  getMessages(code: string | undefined): Messages {
    const known = this.merged.get(code);
    if (known) return known;
    const missing = frameworkTexts.load(code ?? '');
    this.arrivals.reportObserved();
    void missing?.then(() => this.arrivals.reportChanged());
    // Ids also come from addresses: without a prototype "constructor" is no text.
    const messages: Messages = Object.assign(
      Object.create(null),
      frameworkTexts.tableOf(code ?? ''),
      FrameworkInternationalSupport.getMessagesFromTranslations(
        this.defaultLang ?? '',
        code,
        this.translations ?? {},
      ),
    );
    if (!missing) this.merged.set(code, messages);
    return messages;
  }

  /** The locale's table, else that of its language alone ("es" for "es-ar"), else the fallback's. */
  static getMessagesFromTranslations(
    this: void,
    fallbackCode: string,
    code: string | undefined,
    translations: Translations,
  ): MessageTable | undefined {
    const codes = code ? [code, code.slice(0, 2), fallbackCode] : [fallbackCode];
    const found = findLocale(translations, codes);
    return found === undefined ? undefined : translations[found];
  }

  static createPseudoLocaleMessages(this: void, messages: MessageTable): MessageTable {
    return createPseudoLocaleMessages(messages);
  }
}
