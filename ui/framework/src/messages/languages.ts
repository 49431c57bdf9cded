import { reaction } from 'mobx';
import { type Instance, types } from 'mobx-state-tree';

import { Framework } from '../facade/framework.ts';
import type { StoreDescriptor } from '../facade/storeRegistry.ts';
import { FrameworkInternationalSupport } from './frameworkInternationalSupport.ts';
import type { LanguageStore } from './language.ts';
import type { MessageId } from './messageIds.ts';
import type { MessageTable } from './messageTables.ts';

export interface ApplicationLanguage {
  code: string;
  /** In the language itself. */
  name: string;
  messages: MessageTable;
}

interface LanguageSettings {
  /** In the order of the language menu; the first stands in until one is chosen. */
  languages: readonly ApplicationLanguage[];
  pseudoLocaleCode?: string | null;
  /** Told of every change of the page's language. */
  onChange?: (code: string) => void;
}

/** The languages that the application offers, and the one that the user chose. */
const Languages = types
  .model('Languages', { chosen: types.maybe(types.string) })
  .volatile(() => ({ available: [] as readonly Omit<ApplicationLanguage, 'messages'>[] }))
  .views(() => ({
    get language(): string {
      return languageStore().currentLanguage ?? '';
    },
    getMessage(id: MessageId): string {
      return languageStore().getMessage(id);
    },
  }))
  .actions((self) => ({
    offer(languages: readonly ApplicationLanguage[]): void {
      self.available = languages.map(({ code, name }) => ({ code, name }));
    },
    /** Changes the language at once, for this run and the next ones. */
    choose(code: string): void {
      self.chosen = code;
      // A language other than the default would be determined anew at the next start.
      FrameworkInternationalSupport.getInstance().setDefaultLang(code);
      languageStore().keepLanguage(code);
    },
  }));

export type LanguagesStore = Instance<typeof Languages>;

/** Describes the `languages` store. Its registration, after that of `language`, fills the message catalogue. */
export function describeLanguages(settings: LanguageSettings): StoreDescriptor<typeof Languages> {
  return {
    name: 'languages',
    spec: Languages,
    saveLocally: true,
    initialState: {},
    init: (store) => {
      const { languages, pseudoLocaleCode = null, onChange } = settings;
      const catalogue = FrameworkInternationalSupport.getInstance();
      catalogue.setDefaultLang(languages[0]?.code ?? '');
      catalogue.setTranslations(Object.fromEntries(languages.map(({ code, messages }) => [code, messages])));
      catalogue.setPseudoLocaleCode(pseudoLocaleCode);
      catalogue.checkValidity();

      store.offer(languages);
      const chosen = languages.find(({ code }) => code === store.chosen);
      if (onChange) reaction(() => store.language, onChange);
      if (chosen) store.choose(chosen.code);
    },
  };
}

function languageStore(): LanguageStore {
  return Framework.getStoreRegistry().getStore<LanguageStore>('language')!;
}
