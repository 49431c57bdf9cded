export { defineTexts, loadTexts } from './catalogue.tsx';
export { coreMessages, coreMessageTables } from './coreMessages.ts';
export { FrameworkInternationalSupport } from './frameworkInternationalSupport.ts';
export { chooseLocale, InternationalSupport } from './internationalSupport.ts';
export { Language } from './language.ts';
export { type ApplicationLanguage, describeLanguages } from './languages.ts';
export type { Messages, MessageTable, Translations } from './messageTables.ts';
export { withLocale } from './withLocale.tsx';
