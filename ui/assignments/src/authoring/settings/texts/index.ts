import { defineTexts } from '@velmora/framework/texts';

import en from './en.json';

/** All texts of the settings, with those of their options by value. */
export const { useTexts: useSettingsTexts } = defineTexts(
  en,
  import.meta.glob<typeof en>(['./*.json', '!./en.json'], { import: 'default' }),
);

export type SettingsTexts = Record<keyof typeof en, string>;
