import { type Instance, types } from 'mobx-state-tree';

import { Framework } from '../../facade/framework.ts';
import type { LanguageStore } from '../../messages/language.ts';
import type { MessageId } from '../../messages/messageIds.ts';

const getLanguageStore = () => Framework.getStoreRegistry().getStore<LanguageStore>('language');

/** The texts in the page's current language, for code that has no component around it. */
export const Languages = types.model('Languages', {}).views(() => ({
  get language(): string | undefined {
    return getLanguageStore()?.language;
  },
  getMessage: (id: MessageId): string => getLanguageStore()?.getMessage(id) ?? '',
}));

export type LanguagesStore = Instance<typeof Languages>;
