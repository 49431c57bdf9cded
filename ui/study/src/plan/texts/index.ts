import { defineTexts } from '@velmora/framework/texts';

import en from './en.json';

export const { Text, Texts, tableOf, useText } = defineTexts(
  en,
  import.meta.glob<typeof en>(['./*.json', '!./en.json'], { import: 'default' }),
);

export type PlanMessageId = keyof typeof en;
