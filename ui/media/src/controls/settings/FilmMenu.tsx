import ClickAwayListener from '@mui/material/ClickAwayListener';
import { findItems, moveFocus } from '@velmora/framework/keys';
import { type KeyboardEvent, type ReactNode, useEffect, useRef } from 'react';

import { holdTab } from '../fullView/holdTab.ts';
import { joinClasses } from '../place/themes.ts';
import { useFocusReturn } from '../place/useFocusReturn.ts';
import { pressable } from '../press.ts';

import css from './settings.module.css';

export interface FilmMenuProps {
  label: string;
  look: 'dark' | 'light';
  className?: string;
  /** The film behind it is darkened. */
  isDimmed?: boolean;
  /** Names what is shown: the keys go to its first control whenever it changes. */
  shown?: string;
  /** Whether that is its selected or first entry, and not the first button above the list. */
  startsInList?: boolean;
  /** Leads out of a list that was opened from another. */
  onBack?: () => void;
  onClose: () => void;
  onClickAway: (event: Event) => void;
  children: ReactNode;
}

/** A menu over a film. A press beside it closes it, and is none on the film. */
export function FilmMenu(props: FilmMenuProps) {
  const { label, look, className, isDimmed, shown, startsInList, onBack, onClose, onClickAway } = props;
  const box = useRef<HTMLDivElement>(null);
  useFocusReturn(box);
  useEffect(() => {
    const items = startsInList ? findItems(box.current) : [];
    const first = items.find(({ ariaSelected }) => ariaSelected === 'true') ?? items[0];
    (first ?? box.current?.querySelector('button'))?.focus({ preventScroll: true });
  }, [shown, startsInList]);

  const onKeyDown = (event: KeyboardEvent<HTMLElement>) => {
    const { key, target, currentTarget } = event;
    const isRightToLeft = getComputedStyle(currentTarget).direction === 'rtl';
    const [back, forth] = isRightToLeft ? ['ArrowRight', 'ArrowLeft'] : ['ArrowLeft', 'ArrowRight'];
    const leaves = key === 'Escape' || (key === back && onBack);
    const opens = key === forth && (target as Element).matches('[aria-haspopup]');
    if (key === 'Tab') holdTab(event);
    else if (leaves) (onBack ?? onClose)();
    else if (opens) (target as HTMLElement).click();
    else if (!moveFocus(event)) return;
    if (leaves || opens) event.preventDefault();
    event.stopPropagation();
  };

  const menu = (
    // It takes the keys of its lists.
    // oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions
    <div
      ref={box}
      // The rest of the player stays in use.
      // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
      role="dialog"
      aria-label={label}
      className={joinClasses(css.menu, css[look], className)}
      {...pressable(() => undefined)}
      onKeyDown={onKeyDown}
    >
      {props.children}
    </div>
  );
  return (
    <>
      <div
        role="presentation"
        className={joinClasses(css.cover, isDimmed && css.dimmed)}
        {...pressable(() => undefined)}
      />
      <ClickAwayListener onClickAway={onClickAway}>{menu}</ClickAwayListener>
    </>
  );
}
