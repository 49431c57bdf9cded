import { defineTexts } from '@velmora/framework/texts';

import en from './en.json';

export const { useText } = defineTexts(
  en,
  import.meta.glob<typeof en>(['./*.json', '!./en.json'], { import: 'default' }),
);
