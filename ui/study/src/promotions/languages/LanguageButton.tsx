import { ArrowRight, MessageCircle } from 'lucide-react';

import type { LanguagesEventQueue } from '../../analytics/widgetQueues.ts';
import { getStaticBaseUrl } from '../../services/addresses.ts';
import { BREAKPOINTS, useWindowSize } from '../../utilities/viewport.ts';
import { useText } from '../texts/index.ts';
import { type ReportedWidget, toEventValue } from '../useWidgetReports.ts';
import type { LanguageEntry } from './languages.table.ts';
import { isRecent } from './recentLanguages.ts';
import { useLanguageName } from './useLanguageName.ts';

import css from './languages.module.css';

export interface LanguageButtonProps extends Pick<ReportedWidget, 'containerOrder'> {
  env: string;
  lang: LanguageEntry;
  /** Called with the language's code. */
  onClick: (lang: string) => void;
  events: LanguagesEventQueue;
  isFocusable?: boolean;
}

/** A language with its greeting, over the width of a list. */
export function LanguageCard(props: LanguageButtonProps) {
  const { lang } = props;
  const say = useText();
  const name = useLanguageName(lang);
  const isWide = useWindowSize().width > BREAKPOINTS.desktopBreakpoint;
  return (
    <div className={css.card}>
      <button type="button" className={css.cover} {...useLanguageButton(props, name)} />
      <span className={css.cardFlag}>
        <img alt="" src={flagOf(props)} />
      </span>
      <span className={css.about}>
        <span className={css.name}>{name}</span>
        <span className={css.greeting}>
          <MessageCircle aria-hidden size={14} />
          {lang.greet}
        </span>
      </span>
      <span className={css.learn} data-wide={isWide}>
        {isWide ? say(isRecent(lang) ? 'Continue-learning' : 'Start-learning') : <ArrowRight size={18} />}
      </span>
    </div>
  );
}

/** A language in a catalogue. */
export function LanguageTile(props: LanguageButtonProps) {
  const name = useLanguageName(props.lang);
  return (
    <button type="button" className={css.tile} {...useLanguageButton(props, name)}>
      <img className={css.tileFlag} alt="" src={flagOf(props)} />
      <span className={css.tileName}>{name}</span>
    </button>
  );
}

function useLanguageButton(props: LanguageButtonProps, name: string) {
  const { lang, events, containerOrder, isFocusable = true } = props;
  const say = useText();
  const report = (label: 'Click' | 'Hover') =>
    events.sendEventSelectLanguage(label, toEventValue(containerOrder), {
      language_name: lang.title,
      carousel_order: '1',
      ...(lang.source && { language_personalized: lang.source }),
    });
  return {
    'aria-label': say('Learn-language-on-Tavolin', { lang: name }),
    tabIndex: isFocusable ? 0 : -1,
    onMouseEnter: () => report('Hover'),
    onClick: () => {
      report('Click');
      props.onClick(lang.lang);
    },
  };
}

const flagOf = ({ env, lang }: LanguageButtonProps) =>
  `${getStaticBaseUrl(env)}components/flags/${encodeURIComponent(lang.title)}.png`;
