import { loadTexts } from '@velmora/framework/texts';
import { VelmoraTheme } from '@velmora/framework/theme';
import type { ReactNode } from 'react';
import { IntlProvider } from 'react-intl';
import { render } from 'vitest-browser-react';

import { pageMessages } from '../../ui/workbench/pageMessages.ts';

/** Shows a component as a page of the application does: with theme, language and texts. */
export async function renderPage(content: ReactNode, { language = 'en' } = {}) {
  await loadTexts(language);
  return render(content, {
    wrapper: ({ children }) => (
      <IntlProvider locale={language} messages={pageMessages(language)}>
        <VelmoraTheme colorScheme="light">{children}</VelmoraTheme>
      </IntlProvider>
    ),
  });
}
