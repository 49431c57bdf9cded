import { defineTexts } from '@velmora/framework/texts';

import en from './en.json';

/** `useAuthoringTexts` gives all texts of the authoring screens, as their `textInfo` wants them. */
export const { useText, useTexts: useAuthoringTexts } = defineTexts(
  en,
  import.meta.glob<typeof en>(['./*.json', '!./en.json'], { import: 'default' }),
);

export type AuthoringTexts = Record<keyof typeof en, string>;
