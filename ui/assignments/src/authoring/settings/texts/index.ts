import { defineTexts } from '@velmora/framework/texts';
import { useMemo } from 'react';
import { useIntl } from 'react-intl';

import en from './en.json';

const catalogue = defineTexts(
  en,
  import.meta.glob<typeof en>(['./*.json', '!./en.json'], { import: 'default' }),
);

export type SettingsTexts = Record<keyof typeof en, string>;

/** All texts of the settings in the page's language, with those of their options by value. */
export function useSettingsTexts(): SettingsTexts {
  const { locale } = useIntl();
  // Waits for the language.
  catalogue.useText();
  return useMemo(() => ({ ...en, ...(catalogue.tableOf(locale) as Partial<SettingsTexts>) }), [locale]);
}
