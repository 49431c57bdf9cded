import { cast, type Instance, types } from 'mobx-state-tree';
import type { MessageDescriptor } from 'react-intl';

import { getLogger } from '../platform/logging/logger.ts';
import { FrameworkInternationalSupport } from './frameworkInternationalSupport.ts';
import { chooseLanguage } from './languageChoice.ts';
import type { MessageId } from './messageIds.ts';
import type { Messages } from './messageTables.ts';

declare global {
  interface PageStores {
    language: LanguageStore;
  }
}

/** The page's language and its texts. */
export const Language = types
  .model('Language', {
    language: types.maybe(types.string),
    /** The browser's languages when the language was last determined. */
    userLanguages: types.maybe(types.array(types.string)),
    fromParam: types.boolean,
  })
  .views((self) => ({
    get currentLanguage(): string | undefined {
      return self.language;
    },
    get messages(): Messages {
      return FrameworkInternationalSupport.getInstance().getMessages(self.language);
    },
    get defaultMessages(): Messages {
      return FrameworkInternationalSupport.getInstance().getDefaultMessages();
    },
  }))
  .views((self) => ({
    getText(id: MessageId): MessageDescriptor {
      return { id, defaultMessage: self.defaultMessages[id] };
    },
    getMessage(id: MessageId): string {
      return self.messages[id];
    },
  }))
  .actions((self) => ({
    changeLanguageTo(code: string): void {
      self.language = code;
    },
    /** For a language that was asked for: it outlasts changes of the browser's languages. */
    keepLanguage(code: string): void {
      self.language = code;
      self.fromParam = true;
    },
    /** Chooses the language from the page's address, the browser's languages and the available texts. */
    determineLang(pellumMVP = false): void {
      const catalogue = FrameworkInternationalSupport.getInstance();
      const defaultLanguage = catalogue.getDefaultLang() ?? '';
      const fromAddress = new URLSearchParams(location.search).get('locale');
      const browserLanguages = [...(navigator.languages ?? [navigator.language])];
      const browserChanged =
        !self.fromParam &&
        self.userLanguages !== undefined &&
        JSON.stringify(self.userLanguages) !== JSON.stringify(browserLanguages);
      const isSettled = self.language && self.language === defaultLanguage;
      if (isSettled && fromAddress === null && !browserChanged) return;

      self.userLanguages = cast(browserLanguages);
      self.language = chooseLanguage({
        fromAddress,
        browserLanguages,
        available: Object.keys(catalogue.getTranslations() ?? {}),
        testLocale: catalogue.getPseudoLocaleCode(),
        defaultLanguage,
        pellumMVP,
        log: (...entries) => getLogger('App').debug(...entries),
      });
    },
  }));

export type LanguageStore = Instance<typeof Language>;
