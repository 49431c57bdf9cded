import { VelmoraTheme } from '@velmora/framework/theme';
import { Utilities } from '@velmora/framework/utilities';
import type { ReactNode } from 'react';
import { Suspense, useLayoutEffect } from 'react';
import { IntlProvider } from 'react-intl';

import { pageMessages } from './pageMessages.ts';
import type { View } from './view.ts';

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

  return (
    <IntlProvider locale={language} messages={pageMessages(language)}>
      <VelmoraTheme direction={direction} colorScheme={scheme}>
        <Suspense>
          <div style={{ padding: 24 }}>{children}</div>
        </Suspense>
      </VelmoraTheme>
    </IntlProvider>
  );
}
