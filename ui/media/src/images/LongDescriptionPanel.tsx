import type { Content } from '@velmora/framework/content';
import { glide } from '@velmora/framework/theme';
import { Utilities } from '@velmora/framework/utilities';
import type { KeyboardEvent, Ref } from 'react';

import { joinClasses } from '../controls/place/themes.ts';

import css from './LongDescriptionPanel.module.css';

interface LongDescriptionPanelProps {
  longDescription?: Content;
  /** Scripts give it the focus; Tab passes it by. */
  ref?: Ref<HTMLDivElement>;
}

/** The text for those who can't see the picture. It scrolls by itself; whoever shows it gives it its size. */
export function LongDescriptionPanel({ longDescription = '', ref }: LongDescriptionPanelProps) {
  return (
    <div ref={ref} tabIndex={-1} className={joinClasses(css.longAltTextContainer, 'long-description-panel')}>
      <div className={css.longAltTextContainerScroll}>
        <div className={joinClasses(css.longAltTextScroll, 'img-long-desc')}>
          {Utilities.textFromContent(longDescription)}
        </div>
      </div>
    </div>
  );
}

/** Shares of the panel's height by which its keys scroll; without end for Home and End. */
const STEPS: Partial<Record<string, number>> = {
  ArrowUp: -0.15,
  ArrowDown: 0.15,
  PageUp: -0.9,
  PageDown: 0.9,
  Home: -Infinity,
  End: Infinity,
};

/** For dialogs around a panel, whose text would otherwise be out of reach of the keys. */
export function scrollLongDescription(event: KeyboardEvent<HTMLElement>): void {
  const panel = event.currentTarget.querySelector('.long-description-panel');
  const step = STEPS[event.key];
  if (!panel || !step) return;
  event.preventDefault();
  event.stopPropagation();
  const top = Math.max(-panel.scrollHeight, Math.min(step * panel.clientHeight, panel.scrollHeight));
  panel.scrollBy({ top, behavior: glide() });
}
