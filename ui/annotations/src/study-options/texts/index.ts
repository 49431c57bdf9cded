/*
 * Hands the framework the English texts bundled and the other JSON files as lazy loaders.
 */
import { defineTexts } from '@velmora/framework/texts';

import en from './en.json';

export const { useText, say } = defineTexts(
  en,
  import.meta.glob<Record<string, string>>(['./*.json', './locales/*.json', '!./en.json'], {
    import: 'default',
  }),
);

export type TextId = keyof typeof en;
