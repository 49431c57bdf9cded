import { InternationalSupport } from '@velmora/framework/texts';
import { type ComponentType, type ReactNode, useCallback, useMemo } from 'react';
import { IntlProvider, useIntl } from 'react-intl';

import de from './de.json';
import en from './en.json';
import es from './es.json';
import fr from './fr.json';
import it from './it.json';
import tr from './tr.json';

/** The texts of the foundation. What stands on it brings its own by `defineTexts`, which speaks the same language. */
const TABLES = { translations: { de, en, es, fr, it, tr } };

interface LibraryTextsProps {
  locale?: string;
  children: ReactNode;
}

/** Gives the library's components below it their texts in one language. */
export function AssignmentsContainer({ locale = 'en', children }: LibraryTextsProps) {
  const support = useMemo(() => new InternationalSupport(TABLES, locale), [locale]);
  return (
    <IntlProvider locale={support.getLocale()} messages={support.getMessages()}>
      {children}
    </IntlProvider>
  );
}

/** The component as hosts use it alone, with texts in the language of its `locale`. */
export function withLibraryTexts<Props extends object>(Component: ComponentType<Props>) {
  return function LocalizedComponent({ locale = 'en', ...props }: Props & { locale?: string }) {
    return (
      <AssignmentsContainer locale={locale}>
        <Component {...(props as Props)} locale={locale} />
      </AssignmentsContainer>
    );
  };
}

type LibraryMessageId = keyof typeof en;

type Values = Record<string, string | number>;

/** A text of the library in the message scope around the component; English where that lacks it. */
export function useLibraryText(): (id: LibraryMessageId, values?: Values) => string {
  const { formatMessage } = useIntl();
  return useCallback(
    // The formatter's own type knows the ids of the pages only.
    (id, values) => String(formatMessage({ id: id as never, defaultMessage: en[id] }, values)),
    [formatMessage],
  );
}
