import { defineTexts } from '@velmora/framework/texts';

import en from './en.json';

/** `useScheduleTexts` gives all texts of schedules, as their form's `textInfo` wants them. */
export const { useText, useTexts: useScheduleTexts } = defineTexts(
  en,
  import.meta.glob<typeof en>(['./*.json', '!./en.json'], { import: 'default' }),
);
