export { FrameworkInternationalSupport } from './frameworkInternationalSupport.ts';
export { Language, type LanguageStore } from './language.ts';
export type { MessageTable, Translations } from './messageTables.ts';
