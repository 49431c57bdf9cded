import type { coreTranslations } from './coreTranslations.table.ts';
import type en from './locales/en.json';

declare global {
  /** Every catalogue of texts adds its English table here; ids without a text are then refused everywhere. */
  interface MessageCatalogues {
    framework: typeof en;
    core: (typeof coreTranslations)['en'];
  }

  namespace FormatjsIntl {
    interface Message {
      ids: MessageId;
    }
  }
}

export type MessageId = {
  [Name in keyof MessageCatalogues]: keyof MessageCatalogues[Name] & string;
}[keyof MessageCatalogues];
