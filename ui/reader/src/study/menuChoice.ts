import type { ContentSelectorSettings, CustomMenuOptions } from '@velmora/annotations/study-options';
import { getObjectInStorage, getSignedIn, keepObject } from '@velmora/framework/storage';

const nameOf = () => `studyMenu_${getSignedIn().userId}`;

/** The tools that a user wants in the menu, whatever the book. */
export const menuChoice = {
  getCustomMenuOptions: () => getObjectInStorage<CustomMenuOptions>(nameOf()),
  setCustomMenuOptions: (options) => keepObject(nameOf(), options),
} satisfies ContentSelectorSettings;
