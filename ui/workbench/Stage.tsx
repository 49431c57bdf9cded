import {
  coreMessageTables,
  FrameworkInternationalSupport,
  InternationalSupport,
  Utilities,
  VelmoraTheme,
} from '@velmora/framework';
import type { ReactNode } from 'react';
import { useLayoutEffect } from 'react';
import { IntlProvider } from 'react-intl';

import { languages } from '../../app/pages/translations/languages.ts';
import type { View } from './view.ts';

const catalogue = FrameworkInternationalSupport.getInstance();
catalogue.setDefaultLang('en');
catalogue.setTranslations(
  // Of several regions the first one counts.
  Object.fromEntries(languages.toReversed().map(({ code, messages }) => [code.slice(0, 2), messages])),
);

interface StageProps {
  view: Pick<View, 'language' | 'scheme' | 'text'>;
  children: ReactNode;
}

/** What a page of the application puts around its components, set up for one view. */
export function Stage({ view: { language, scheme, text }, children }: StageProps) {
  const direction = Utilities.isRTL(language) ? 'rtl' : 'ltr';

  useLayoutEffect(() => {
    const page = document.documentElement;
    page.lang = language;
    page.dir = direction;
    page.style.fontSize = `${text}%`;
  }, [language, direction, text]);

  const messages = {
    ...new InternationalSupport(coreMessageTables, language).getMessages(),
    ...catalogue.getMessages(language),
  };
  return (
    <IntlProvider locale={language} messages={messages}>
      <VelmoraTheme direction={direction} colorScheme={scheme}>
        <div style={{ padding: 24 }}>{children}</div>
      </VelmoraTheme>
    </IntlProvider>
  );
}
