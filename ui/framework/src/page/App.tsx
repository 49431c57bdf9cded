import { observer } from 'mobx-react-lite';
import type { ComponentType } from 'react';
import { useEffect, useLayoutEffect } from 'react';
import { IntlProvider } from 'react-intl';
import { Route, Routes } from 'react-router';

import { hideMissingPictures } from '../components/core/hideMissingPictures.ts';
import { keepFocus } from '../components/core/keepFocus.ts';
import { HISTORY_REPLACE_REQUESTED } from '../platform/addresses/navigation.ts';
import { eventBus } from '../platform/bus/eventBus.ts';
import { getLogger } from '../platform/logging/logger.ts';
import { FrameworkInternationalSupport } from '../texts/frameworkInternationalSupport.ts';
import type { LanguageStore } from '../texts/language.ts';
import { ErrorRoute } from './ErrorRoute.tsx';
import type { PageHistory } from './pageHistory.ts';
import { receivePageMessages } from './pageMessages.ts';

export interface AppProps {
  /** Origins whose page messages are accepted. */
  allowedOrigins: readonly string[];
  /** Choose the language from the address and the browser; the catalogue's default language otherwise. */
  browserLocale: boolean;
  language: LanguageStore;
  history: PageHistory;
  /** What the page shows, in this order. */
  modules: readonly ComponentType[];
  pellumMVP?: boolean;
}

/**
 * The outermost component of a page, inside its router. It settles the language, shows the error pages and
 * carries out the navigation that other parts ask for. Layout effects come before the first paint, and
 * before the modules' own effects ask for anything.
 */
export const App = observer(function App(props: AppProps) {
  const { allowedOrigins, browserLocale, language, history, modules, pellumMVP } = props;
  const locale = language.currentLanguage;

  useLayoutEffect(() => {
    if (browserLocale) language.determineLang(pellumMVP);
  }, [browserLocale, language, pellumMVP]);

  useLayoutEffect(() => {
    const defaultLanguage = FrameworkInternationalSupport.getInstance().getDefaultLang();
    if (!browserLocale && defaultLanguage) language.changeLanguageTo(defaultLanguage);
  });

  useLayoutEffect(() => {
    if (!locale) return;
    document.documentElement.lang = locale;
    // Where `DataFormatter` looks it up.
    localStorage.setItem('currentLocale', locale);
  }, [locale]);

  useLayoutEffect(
    () =>
      eventBus.on(HISTORY_REPLACE_REQUESTED, ({ path }: { path: string }) => {
        getLogger('App').info(`Navigation requested: ${path}`);
        history.replace(path);
      }),
    [history],
  );

  useLayoutEffect(() => receivePageMessages(allowedOrigins), [allowedOrigins]);

  useEffect(() => {
    const listeners = new AbortController();
    keepFocus(document, listeners.signal);
    hideMissingPictures(document, listeners.signal);
    return () => listeners.abort();
  }, []);

  if (!locale) return null;
  return (
    <IntlProvider locale={locale} messages={language.messages}>
      <Routes>
        <Route path="/errors/:errorCode" element={<ErrorRoute language={language} />} />
        <Route path="*" element={null} />
      </Routes>
      {modules.map((Module, position) => (
        <Module key={position} />
      ))}
    </IntlProvider>
  );
});
