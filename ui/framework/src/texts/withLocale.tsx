import type { ComponentType } from 'react';
import { IntlProvider, useIntl } from 'react-intl';

const ENGLISH = 'en';

/**
 * The component as hosts use it that name its language; without one it speaks that of the page. Its texts are those
 * that `defineTexts` has for the language.
 */
export function withLocale<Props extends object>(Component: ComponentType<Props>) {
  return function Localized({ locale, ...props }: Props & { locale?: string }) {
    const page = useIntl();
    const own = <Component {...(props as unknown as Props)} />;
    if (!locale || locale === page.locale) return own;
    return (
      <IntlProvider locale={isLocale(locale) ? locale : ENGLISH} messages={page.messages as never}>
        {own}
      </IntlProvider>
    );
  };
}

function isLocale(code: string): boolean {
  try {
    return Intl.getCanonicalLocales(code).length > 0;
  } catch {
    return false;
  }
}
