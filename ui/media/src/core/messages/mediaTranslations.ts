import type { MessageTable } from '@velmora/framework';

import en from '../locales/en.json';

/** Message tables by locale code, in the form that `InternationalSupport` takes. */
export interface MediaTables {
  translations: Record<string, MessageTable> & { en: MessageTable };
}

export const mediaTranslations: MediaTables = { translations: { en } };
