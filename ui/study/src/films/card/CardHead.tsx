import { Utilities } from '@velmora/framework/utilities';
import { Clock } from 'lucide-react';

import { OptionsMenu, type OptionsMenuEntry } from '../../pieces/OptionsMenu.tsx';
import { SrOnlyText } from '../../pieces/SrOnlyText.tsx';
import type { StylesOf } from '../../plan/stylesOf.ts';
import { useText } from '../texts/index.ts';

import css from './card.module.css';

export interface CardHeadProps {
  duration?: string | number;
  options?: readonly OptionsMenuEntry[];
  config: { cardHeadText?: string; hideCardTitle?: boolean; hideDuration?: boolean };
  classes: StylesOf<'cardHeadWrapper' | 'cardHeadTitleStyles' | 'durationIconStyles' | 'durationTextStyles'>;
}

/** What a card holds, and how long that is. */
export function CardHead({ duration, options = [], config, classes }: CardHeadProps) {
  const say = useText();
  const time = typeof duration === 'number' ? Utilities.formatTime(duration) : duration;
  return (
    <div className={css.head} style={classes.cardHeadWrapper}>
      {!config.hideCardTitle && (
        <span className={css.caption} style={classes.cardHeadTitleStyles}>
          {config.cardHeadText ?? say('video')}
        </span>
      )}
      {time && !config.hideDuration && (
        <span className={css.duration}>
          <Clock aria-hidden size={16} style={classes.durationIconStyles} />
          <span aria-hidden style={classes.durationTextStyles}>
            {time}
          </span>
          <SrOnlyText>{say('Duration', { duration: time })}</SrOnlyText>
        </span>
      )}
      {options.length > 0 && (
        <span className={css.own}>
          <OptionsMenu options={options} ariaLabel={say('video-options')} />
        </span>
      )}
    </div>
  );
}
