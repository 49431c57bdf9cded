import { useContext } from 'react';
import { IntlContext } from 'react-intl';

import { coreMessageTables } from '../../texts/coreMessages.ts';
import { InternationalSupport } from '../../texts/internationalSupport.ts';
import type { Messages, Translations } from '../../texts/messageTables.ts';

/** Texts out of the library's own tables, in the page's language unless another is asked for. */
export function useCoreMessages(
  locale?: string,
  tables: { translations: Translations } = coreMessageTables,
): Messages {
  const pageLocale = usePageLocale();
  return new InternationalSupport(tables, locale ?? pageLocale).getMessages();
}

/** Content frames show components without the page's message formatter. */
export function usePageLocale(): string {
  const intl = useContext(IntlContext) as { locale: string } | undefined;
  return intl?.locale ?? document.documentElement.lang;
}
