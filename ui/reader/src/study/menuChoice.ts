import type { ContentSelectorSettings, CustomMenuOptions } from '@velmora/annotations/study-options';
import { getObjectInStorage, getSignedIn } from '@velmora/framework/storage';

import { storeBookValue } from '../book/storeBookValue.ts';

const nameOf = () => `studyMenu_${getSignedIn().userId}`;

/** The tools that a user wants in the menu, whatever the book. */
export const menuChoice = {
  getCustomMenuOptions: () => getObjectInStorage<CustomMenuOptions>(nameOf()),
  setCustomMenuOptions: (options) => storeBookValue(nameOf(), options),
} satisfies ContentSelectorSettings;
