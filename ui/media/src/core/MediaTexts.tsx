import { chooseLocale, type Messages } from '@velmora/framework/texts';
import {
  type ComponentType,
  createContext,
  type ReactNode,
  useCallback,
  useContext,
  useEffect,
  useState,
} from 'react';
import { IntlProvider, useIntl } from 'react-intl';

import { useMediaBuild } from './build.ts';
import { fillGaps, type MediaMessageId, mediaMessages } from './messages/mediaMessages.ts';
import {
  getMediaTable,
  getOwnTable,
  loadMediaTable,
  type MediaTables,
} from './messages/mediaTranslations.ts';

const MediaLocaleContext = createContext<unknown>(undefined);

interface MediaTextsProps {
  /** As the host gives it: what names no table is taken as English. Without one that of the surroundings stays. */
  locale?: unknown;
  children: ReactNode;
}

/** Gives the media components below it their texts in one language. They come to the page with these. */
export function MediaTexts({ locale: ownLocale, children }: MediaTextsProps) {
  const { texts } = useMediaBuild();
  const surroundingLocale = useContext(MediaLocaleContext);
  const locale = ownLocale ?? surroundingLocale;
  const code = useLoadedLocale(texts, chooseLocale(texts.files, locale));
  if (!code) return null;
  return (
    <MediaLocaleContext value={locale}>
      <IntlProvider locale={code} messages={getMessages(texts, code)}>
        {children}
      </IntlProvider>
    </MediaLocaleContext>
  );
}

const known = new WeakMap<MediaTables, Map<string, Messages>>();

/** All texts of a language, put together once, however many players there are. */
function getMessages(texts: MediaTables, code: string): Messages {
  const tables = known.get(texts) ?? new Map<string, Messages>();
  known.set(texts, tables);
  const messages =
    tables.get(code) ?? fillGaps(getMediaTable(texts, code), texts.english, getOwnTable(texts, code));
  tables.set(code, messages);
  return messages;
}

/** The code, or the one before it until its texts are there; none at first. */
function useLoadedLocale(texts: MediaTables, code: string): string | undefined {
  const arrival = loadMediaTable(texts, code);
  const [loaded, setLoaded] = useState(arrival ? undefined : code);
  useEffect(() => {
    let isOver = false;
    void arrival?.then(() => {
      if (!isOver) setLoaded(code);
    });
    return () => {
      isOver = true;
    };
  }, [arrival, code]);
  return arrival ? loaded : code;
}

/** The component as hosts use it, with the texts that its `locale` asks for. */
export function withMediaTexts<Props extends object>(Component: ComponentType<Props>) {
  return function LocalizedMedia(props: Props & { locale?: string }) {
    return (
      <MediaTexts locale={props.locale}>
        <Component {...props} />
      </MediaTexts>
    );
  };
}

type Values = Record<string, string | number>;

/** `text('Play')`, in the language of the nearest `MediaTexts`. */
export function useMediaText(): (id: MediaMessageId, values?: Values) => string {
  const { formatMessage } = useIntl();
  return useCallback((id, values) => String(formatMessage(mediaMessages[id], values)), [formatMessage]);
}

/** For labels that come from data: the text of that name, else the label itself, such as "50%". */
export function useMediaLabel(): (label: string) => string {
  const text = useMediaText();
  return useCallback((label) => (isMessageId(label) ? text(label) : label), [text]);
}

function isMessageId(label: string): label is MediaMessageId {
  return Object.hasOwn(mediaMessages, label);
}
