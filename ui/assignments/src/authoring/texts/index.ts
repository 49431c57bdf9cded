import { defineTexts } from '@velmora/framework/texts';
import { useMemo } from 'react';
import { useIntl } from 'react-intl';

import en from './en.json';

const catalogue = defineTexts(
  en,
  import.meta.glob<typeof en>(['./*.json', '!./en.json'], { import: 'default' }),
);

export const { useText } = catalogue;

export type AuthoringTexts = Record<keyof typeof en, string>;

/** All texts of the authoring screens in the page's language, as their `textInfo` wants them. */
export function useAuthoringTexts(): AuthoringTexts {
  const { locale } = useIntl();
  // Waits for the language.
  useText();
  return useMemo(() => ({ ...en, ...(catalogue.tableOf(locale) as Partial<AuthoringTexts>) }), [locale]);
}
