import { reaction } from 'mobx';
import { type Instance, types } from 'mobx-state-tree';

import { getStore } from '../platform/stores/pageStores.ts';
import type { StoreDescriptor } from '../platform/stores/storeRegistry.ts';
import en from './application/en.json';
import { defineTexts, loadTexts } from './catalogue.tsx';
import { FrameworkInternationalSupport } from './frameworkInternationalSupport.ts';
import type { LanguageStore } from './language.ts';
import type { MessageId } from './messageIds.ts';

declare global {
  interface PageStores {
    languages: LanguagesStore;
  }
  interface MessageCatalogues {
    application: typeof en;
  }
}

export interface ApplicationLanguage {
  code: string;
  /** In the language itself. */
  name: string;
}

interface LanguageSettings {
  /** In the order of the language menu; the first stands in until one is chosen. */
  languages: readonly ApplicationLanguage[];
  pseudoLocaleCode?: string | null;
  /** Told of every change of the page's language. */
  onChange?: (code: string) => void;
}

/** What services and error pages say in the application's name, laid over the framework's own texts. */
const applicationTexts = defineTexts(
  en,
  import.meta.glob<typeof en>(['./application/*.json', '!./application/en.json'], { import: 'default' }),
);

/** The languages that the application offers, and the one that the user chose. */
const Languages = types
  .model('Languages', { chosen: types.maybe(types.string) })
  .volatile(() => ({
    available: [] as readonly ApplicationLanguage[],
    wanted: '',
    /** Settled once the language that was chosen is the page's. */
    adopted: undefined as Promise<void> | undefined,
  }))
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
      self.available = languages;
      fillCatalogue(languages);
    },
    adopt(code: string): void {
      // The one that was chosen last counts, whichever came first.
      if (code !== self.wanted) return;
      fillCatalogue(self.available);
      self.chosen = code;
      // A language other than the default would be determined anew at the next start.
      FrameworkInternationalSupport.getInstance().setDefaultLang(code);
      languageStore().keepLanguage(code);
    },
  }))
  .actions((self) => ({
    /** Settles the page's language and fetches its texts; to be awaited before the page is drawn. */
    async prepare(): Promise<void> {
      // What the user chose comes before what the browser says.
      await self.adopted;
      const language = languageStore();
      language.determineLang();
      await loadTexts(language.currentLanguage ?? '');
      fillCatalogue(self.available);
    },
    /** Changes the language, as soon as its texts are there, for this run and the next ones. */
    choose(code: string): void {
      self.wanted = code;
      const missing = loadTexts(code);
      if (missing) self.adopted = missing.then(() => self.adopt(code));
      else self.adopt(code);
    },
  }));

type LanguagesStore = Instance<typeof Languages>;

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
      catalogue.setPseudoLocaleCode(pseudoLocaleCode);
      store.offer(languages);

      const chosen = languages.find(({ code }) => code === store.chosen);
      if (onChange) reaction(() => store.language, onChange);
      if (chosen) store.choose(chosen.code);
    },
  };
}

function fillCatalogue(languages: readonly ApplicationLanguage[]): void {
  const tables = languages.map(({ code }) => [code, applicationTexts.tableOf(code)] as const);
  const catalogue = FrameworkInternationalSupport.getInstance();
  catalogue.setTranslations(Object.fromEntries(tables));
  catalogue.checkValidity();
}

function languageStore(): LanguageStore {
  return getStore('language')!;
}
