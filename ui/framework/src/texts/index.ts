export { defineTexts, loadTexts, type Say } from './catalogue.tsx';
export { coreMessages, coreMessageTables } from './coreMessages.ts';
export { FrameworkInternationalSupport } from './frameworkInternationalSupport.ts';
export { InternationalSupport } from './internationalSupport.ts';
export { Language, type LanguageStore } from './language.ts';
export { type ApplicationLanguage, describeLanguages, type LanguagesStore } from './languages.ts';
export type { MessageId } from './messageIds.ts';
export type { Messages, MessageTable, Translations } from './messageTables.ts';
