import ClickAwayListener from '@mui/material/ClickAwayListener';
import { scopeTab } from '@velmora/framework/components';
import { findItems, moveFocus } from '@velmora/framework/keys';
import { type KeyboardEvent, type MouseEvent, type ReactNode, useEffect, useRef } from 'react';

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
  /** Only the buttons lead out of what is shown. */
  keepsKeys?: boolean;
  onClose: () => void;
  onClickAway: (event: Event) => void;
  children: ReactNode;
}

/** Entries from which the key that leads back closes the menu. */
const LEAVING = '[data-leaving]';

/** A menu over a film. A press beside it closes it, and is none on the film. */
export function FilmMenu(props: FilmMenuProps) {
  const { label, look, className, isDimmed, shown, startsInList, onBack, onClose, onClickAway } = props;
  const box = useRef<HTMLDivElement>(null);
  /** By what is shown, the entry that led on from there; it takes the keys on the way back. */
  const entries = useRef<Record<string, number>>({});
  const isOnWay = useRef(false);
  useFocusReturn(box);
  useEffect(() => {
    const items = findItems(box.current);
    const last = isOnWay.current ? undefined : items[entries.current[shown ?? ''] ?? -1];
    isOnWay.current = false;
    const first =
      startsInList && (last ?? items.find(({ ariaSelected }) => ariaSelected === 'true') ?? items[0]);
    (first || box.current?.querySelector('button'))?.focus({ preventScroll: true });
    showInList(first || items.find(({ ariaChecked }) => ariaChecked === 'true'));
  }, [shown, startsInList]);

  const noteWay = ({ target }: MouseEvent) => {
    const entry = (target as Element).closest('[aria-haspopup]');
    if (!entry) return;
    entries.current[shown ?? ''] = findItems(box.current).indexOf(entry as HTMLElement);
    isOnWay.current = true;
  };
  const onKeyDown = (event: KeyboardEvent<HTMLElement>) => {
    const { key, target, currentTarget } = event;
    const isRightToLeft = getComputedStyle(currentTarget).direction === 'rtl';
    const [back, forth] = isRightToLeft ? ['ArrowRight', 'ArrowLeft'] : ['ArrowLeft', 'ArrowRight'];
    const entry = target as HTMLElement;
    const leaves =
      !props.keepsKeys && (key === 'Escape' || (key === back && (onBack ?? entry.matches(LEAVING))));
    const opens = key === forth && entry.matches('[aria-haspopup]');
    if (key === 'Tab') scopeTab(currentTarget, event);
    else if (leaves) (onBack ?? onClose)();
    else if (opens) entry.click();
    else if (key !== 'Escape' && !moveFocus(event) && !enterList(event)) return;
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
      onClickCapture={noteWay}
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

/** Leads from the buttons above a list into it. The page behind the menu would take these keys. */
function enterList(event: KeyboardEvent<HTMLElement>): boolean {
  const { key, currentTarget } = event;
  if (key !== 'ArrowDown' && key !== 'ArrowUp') return false;
  event.preventDefault();
  findItems(currentTarget)
    .at(key === 'ArrowDown' ? 0 : -1)
    ?.focus();
  return true;
}

/** Leads a long list to one of its entries, and the page around it nowhere. */
function showInList(item: HTMLElement | undefined): void {
  const list = item?.parentElement;
  if (!list) return;
  const [entry, place] = [item.getBoundingClientRect(), list.getBoundingClientRect()];
  if (entry.bottom > place.bottom)
    list.scrollTop += entry.top - place.top - (place.height - entry.height) / 2;
}
