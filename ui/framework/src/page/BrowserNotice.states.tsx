/*
 * Shows the notice once for each kind of finding, in the locale of the surroundings but with the
 * framework's own messages. Pressing "don't show again" in an example writes to localStorage, so
 * that example is empty when it is next mounted.
 */
import { IntlProvider, useIntl } from 'react-intl';

import type { ComponentStates } from '../components/componentStates.ts';
import { FrameworkInternationalSupport } from '../texts/frameworkInternationalSupport.ts';
import { BrowserNotice } from './BrowserNotice.tsx';

function Example({ system, browser }: { system: string; browser: string }) {
  const { locale } = useIntl();
  return (
    <IntlProvider locale={locale} messages={FrameworkInternationalSupport.getInstance().getMessages(locale)}>
      <BrowserNotice
        userAgent={`Mozilla/5.0 (${system}) AppleWebKit/537.36 (KHTML, like Gecko) ${browser} Safari/537.36`}
        requirementsAddress="https://example.org/requirements"
      />
    </IntlProvider>
  );
}

/**
 * Chrome 120 lies between 111, the first supported version, and 130, the first current one; Edge
 * 98 is below 111.
 */
export const componentStates: ComponentStates = {
  component: 'BrowserNotice',
  states: {
    'outdated browser': () => <Example system="Windows NT 10.0" browser="Chrome/120.0.0.0" />,
    'unsupported browser': () => <Example system="Windows NT 10.0" browser="Chrome/98.0.0.0 Edg/98.0.0.0" />,
    'unsupported system': () => <Example system="Windows NT 6.1" browser="Chrome/150.0.0.0" />,
  },
};
