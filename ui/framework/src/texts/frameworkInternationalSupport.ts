import { frameworkTranslations } from './frameworkTranslations.table.ts';
import { findLocale, type Messages, type MessageTable, type Translations } from './messageTables.ts';
import { createPseudoLocaleMessages } from './pseudoLocale.ts';

const BUILT_IN_FALLBACK = 'en';

/** The page's one message catalogue: the application's texts laid over the framework's own. */
export class FrameworkInternationalSupport {
  private static instance: FrameworkInternationalSupport | null = null;

  static getInstance(): FrameworkInternationalSupport {
    return (FrameworkInternationalSupport.instance ??= new FrameworkInternationalSupport());
  }

  private readonly builtIn: Translations = { ...frameworkTranslations };
  private defaultLang: string | null = null;
  private translations: Translations | null = null;
  private pseudoLocaleCode: string | null = null;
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
    this.pseudoLocaleCode = code;
  }

  getPseudoLocaleCode(): string | null {
    return this.pseudoLocaleCode;
  }

  /** To be called once everything is set. */
  checkValidity(): void {
    if (!this.defaultLang) throw new Error('Default Language not set - use setDefaultLang()');
    const defaultTable = this.translations?.[this.defaultLang];
    if (!this.translations || !defaultTable) {
      throw new Error('Translation for default language missing - use setTranslations()');
    }
    if (!this.pseudoLocaleCode) return;
    this.translations[this.pseudoLocaleCode] = createPseudoLocaleMessages(defaultTable);
    this.builtIn[this.pseudoLocaleCode] = createPseudoLocaleMessages(this.builtIn[BUILT_IN_FALLBACK] ?? {});
    this.merged.clear();
  }

  getDefaultMessages(): Messages {
    return this.getMessages(this.defaultLang ?? undefined);
  }

  getMessages(code: string | undefined): Messages {
    const known = this.merged.get(code);
    if (known) return known;
    const { getMessagesFromTranslations } = FrameworkInternationalSupport;
    // Ids also come from addresses: without a prototype "constructor" is no text.
    const messages: Messages = Object.assign(
      Object.create(null),
      getMessagesFromTranslations(BUILT_IN_FALLBACK, code, this.builtIn),
      getMessagesFromTranslations(this.defaultLang ?? '', code, this.translations ?? {}),
    );
    this.merged.set(code, messages);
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
