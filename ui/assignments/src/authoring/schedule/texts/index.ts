import { defineTexts } from '@velmora/framework/texts';
import { useMemo } from 'react';
import { useIntl } from 'react-intl';

import en from './en.json';

const catalogue = defineTexts(
  en,
  import.meta.glob<typeof en>(['./*.json', '!./en.json'], { import: 'default' }),
);

export const { useText } = catalogue;

export type ScheduleTexts = Record<keyof typeof en, string>;

/** The texts of the schedule's form in the page's language, as its `textInfo` wants them. */
export function useScheduleTexts(): ScheduleTexts {
  const { locale } = useIntl();
  // Waits for the language.
  useText();
  return useMemo(() => ({ ...en, ...(catalogue.tableOf(locale) as Partial<ScheduleTexts>) }), [locale]);
}
