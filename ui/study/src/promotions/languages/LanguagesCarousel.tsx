import { type ReactNode, useCallback, useMemo, useRef, useState } from 'react';

import { useLegacyId } from '../../a11y/ids.ts';
import { LanguagesEventQueue } from '../../analytics/widgetQueues.ts';
import { DEFAULT_ENVIRONMENT } from '../../services/addresses.ts';
import { useText } from '../texts/index.ts';
import { describeFold, type ReportedWidget, toEventValue, useWidgetReports } from '../useWidgetReports.ts';
import { ChooseMoreLanguages } from './ChooseMoreLanguages.tsx';
import { LanguageCard, LanguageTile } from './LanguageButton.tsx';
import { defaultLanguagesList, type LanguageEntry } from './languages.table.ts';
import { orderLanguages, readRecents, rememberLanguage } from './recentLanguages.ts';
import { signInToLearn } from './signIn.ts';

import css from './languages.module.css';

/** How many languages stand beside the text. */
const SHOWN = 5;

export interface LanguagesCarouselProps extends ReportedWidget {
  env?: string;
  openLinkInNewTab?: boolean;
  /** Opens a catalogue of all languages. */
  onSeeAllClick?: () => void;
  languagesList?: readonly LanguageEntry[];
  updatedSubTitle?: ReactNode;
  /** All languages as tiles, without a text. */
  catalog?: boolean;
  newUi?: boolean;
}

/** Languages to learn, each of which opens the language application. Those picked lately come first. */
export function LanguagesCarousel(props: LanguagesCarouselProps) {
  const { env = DEFAULT_ENVIRONMENT, languagesList = defaultLanguagesList, catalog = false } = props;
  const { getUserCallback, openLinkInNewTab = true, containerOrder, newUi = false } = props;
  // What is picked now stands first the next time, and doesn't move away under the pointer.
  const [recents] = useState(readRecents);
  const [events] = useState(() => {
    const queue = new LanguagesEventQueue();
    if (recents?.length) queue.updateEventGlobalData({ language_personalized: 'Recent' });
    return queue;
  });
  useWidgetReports(events, props);
  const languages = useMemo(() => orderLanguages(languagesList, recents), [languagesList, recents]);

  const pick = (lang: string) => {
    rememberLanguage(lang);
    signInToLearn({ env, lang, openLinkInNewTab, token: getUserCallback?.()?.token ?? '' });
  };
  const shared = { env, events, containerOrder, onClick: pick };
  if (catalog) {
    return (
      <section className={css.tiles} data-new={newUi}>
        {languages.map((one) => (
          <LanguageTile key={one.lang} lang={one} {...shared} />
        ))}
      </section>
    );
  }
  return (
    <LanguagesPanel {...props} env={env} events={events}>
      {languages.slice(0, SHOWN).map((one) => (
        <li key={one.lang}>
          <LanguageCard lang={one} {...shared} />
        </li>
      ))}
    </LanguagesPanel>
  );
}

interface LanguagesPanelProps extends LanguagesCarouselProps {
  env: string;
  events: LanguagesEventQueue;
  children: ReactNode[];
}

/** The list with its heading, and the way to all others where there is one. */
function LanguagesPanel({
  env,
  events,
  containerOrder,
  onSeeAllClick,
  children,
  ...props
}: LanguagesPanelProps) {
  const say = useText();
  const titleId = useLegacyId();
  const isReported = useRef(false);
  const order = toEventValue(containerOrder);
  const reportFold = useCallback(
    (list: HTMLUListElement | null) => {
      if (!list || isReported.current) return;
      isReported.current = true;
      events.sendEventLoadLanguagesContainerAboveFold(describeFold(list), order);
    },
    [events, order],
  );
  const seeAll = () => {
    events.sendEventClickGotoLanguagesCatalog('Choose More', order);
    onSeeAllClick?.();
  };
  return (
    <section className={css.panel} data-new={props.newUi} aria-labelledby={titleId}>
      {!props.newUi && <p className={css.title}>{say('Languages')}</p>}
      <div className={css.columns}>
        {children.length > 0 && (
          <ul ref={reportFold} className={css.list}>
            {children}
          </ul>
        )}
        <div className={css.text}>
          <h2 id={titleId}>{say('Learn-languages-for-free-2')}</h2>
          {onSeeAllClick && (
            <>
              <p>{props.updatedSubTitle ?? say('Get-fluent-faster-with-Tavolin-by-Velmora')}</p>
              <p>{say('Join-people-learning-languages-2')}</p>
              <ChooseMoreLanguages env={env} onClick={seeAll} />
            </>
          )}
        </div>
      </div>
    </section>
  );
}
