/*
 * Files the framework's own English messages under their language code.
 */
import en from './locales/en.json' with { type: 'json' };

import type { Translations } from './messageTables.ts';

export const frameworkTranslations: Translations = { en };
