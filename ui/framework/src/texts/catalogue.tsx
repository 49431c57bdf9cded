import { type ReactNode, use } from 'react';
import { createIntl, type IntlShape, RawIntlProvider, useIntl } from 'react-intl';

import { findLocale, type MessageTable } from './messageTables.ts';
import { createPseudoLocaleMessages, pseudoLocale } from './pseudoLocale.ts';

const ENGLISH = 'en';

type PlainValue = string | number | boolean | Date | null | undefined;
type Value = ReactNode | Date | ((parts: ReactNode[]) => ReactNode);

/** Finds a text by its id in the language that is in force, and fills in its values. */
export interface Say<Id extends string> {
  (id: Id, values?: Record<string, PlainValue>): string;
  (id: Id, values: Record<string, Value>): ReactNode;
}

interface Formatter<Id extends string> {
  intl: IntlShape;
  say: Say<Id>;
}

interface TextProps<Id extends string> {
  id: Id;
  values?: Record<string, Value>;
}

/** React goes on at once when it sees this on the promise that a component waits for. */
const ARRIVED = { status: 'fulfilled', value: undefined };
const THERE = Object.assign(Promise.resolve(), ARRIVED);

type Load = () => Promise<MessageTable>;

/** All catalogues of the page: a language is there once every one of them has it. */
const loaders = new Set<(locale: string) => Promise<void> | undefined>();

/** Fetches a language for the whole page; nothing when it is there already. */
export function loadTexts(locale: string): Promise<unknown> | undefined {
  const missing = [...loaders].map((load) => load(locale)).filter((promise) => promise !== undefined);
  return missing.length > 0 ? Promise.all(missing) : undefined;
}

/**
 * A package's own texts: its English table, which types the ids, and one file for each other language, named
 * by its code. `import.meta.glob` lists them; each is fetched when its language is chosen.
 */
export function defineTexts<English extends MessageTable>(
  english: English,
  others: Record<string, Load | MessageTable>,
) {
  type Id = keyof English & string;
  const files = Object.fromEntries(
    Object.entries(others).map(([path, file]) => [path.replace(/^.*\/|\.json$/g, '').toLowerCase(), file]),
  );
  const tables = new Map<string, MessageTable>([[ENGLISH, english]]);
  const arrivals = new Map<string, Promise<void>>();
  const formatters = new Map<string, Formatter<Id>>();

  const codeOf = (locale: string): string => {
    const code = locale.toLowerCase();
    if (code === pseudoLocale.code) return code;
    return findLocale(files, [code, code.replace(/-.*/, '')]) ?? ENGLISH;
  };

  const load = (locale: string): Promise<void> | undefined => {
    const code = codeOf(locale);
    if (tables.has(code)) return undefined;
    const file = files[code];
    if (typeof file !== 'function') {
      tables.set(code, file ?? createPseudoLocaleMessages(english));
      return undefined;
    }
    const known = arrivals.get(code);
    if (known) return known;
    const keep = (table: MessageTable) => {
      tables.set(code, table);
      void Object.assign(arrival, ARRIVED);
    };
    const arrival: Promise<void> = file().then(keep, (error: unknown) => {
      console.warn(`The texts in "${code}" are missing, English stands in for them:`, error);
      keep(english);
    });
    arrivals.set(code, arrival);
    return arrival;
  };
  loaders.add(load);

  const formatterFor = (locale: string): Formatter<Id> => {
    const known = formatters.get(locale);
    if (known) return known;
    const table = tables.get(codeOf(locale));
    // English text in place of another language counts and writes dates the English way.
    const rules = table === english && !locale.startsWith(ENGLISH) ? ENGLISH : locale;
    const intl = createIntl({ locale: rules, messages: { ...english, ...table } as never });
    const say = (id: Id, values: Record<string, never> = {}) =>
      // About a day that makes no sense there is nothing to say: the formatter would show the text's pattern.
      Object.values<unknown>(values).some(isNoDay) ? '' : intl.formatMessage({ id: id as never }, values);
    const formatter = { intl, say: say as Say<Id> };
    if (table) formatters.set(locale, formatter);
    return formatter;
  };

  const useFormatter = (): Formatter<Id> => {
    const { locale } = useIntl();
    void load(locale);
    // A component that has waited expects the same promise when it goes on.
    use(arrivals.get(codeOf(locale)) ?? THERE);
    return formatterFor(locale);
  };

  return {
    load,
    /** For code outside of components; English until the language is there. */
    say: (locale: string): Say<Id> => formatterFor(locale).say,
    useText: (): Say<Id> => useFormatter().say,
    /** All of them at once, the same record each time, for components that are given their texts. */
    useTexts: () => useFormatter().intl.messages as Record<Id, string>,
    Text: ({ id, values }: TextProps<Id>): ReactNode => useFormatter().say(id, values ?? {}),
    /** Gives the components below it this catalogue as their message formatter's, in the page's language. */
    Texts: ({ children }: { children: ReactNode }) => (
      <RawIntlProvider value={useFormatter().intl}>{children}</RawIntlProvider>
    ),
    /** What the formatter is given for a language that has been loaded, else English. */
    tableOf: (locale: string): MessageTable => tables.get(codeOf(locale)) ?? english,
  };
}

function isNoDay(value: unknown): boolean {
  return value instanceof Date && Number.isNaN(value.getTime());
}
