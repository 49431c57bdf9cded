import Popper from '@mui/material/Popper';
import { findItems, moveFocus } from '@velmora/framework/keys';
import { Check } from 'lucide-react';
import { type KeyboardEvent, useEffect, useRef } from 'react';

import { useMediaBuild } from '../../core/build.ts';
import { useMediaPlace } from '../place/mediaPlace.ts';
import { joinClasses } from '../place/themes.ts';
import { focusAfter, wrapTab } from './menuKeys.ts';

import css from './menus.module.css';

export interface Choice {
  title: string;
}

/** Given classes of one menu's parts. */
interface MenuClasses {
  popper: string;
  list: string;
  item: string;
  icon?: string;
}

interface ChoiceMenuProps<Option extends Choice> extends ChoiceListProps<Option> {
  open: boolean;
  /** The menu stacks a thousand above it. */
  zIndex?: number;
}

/** A list of choices above the button that opens it, one of them marked. */
export function ChoiceMenu<Option extends Choice>({ open, zIndex, ...list }: ChoiceMenuProps<Option>) {
  const { layer, page } = useMediaPlace();
  return (
    <Popper
      open={open}
      anchorEl={list.anchorEl}
      placement="top"
      container={layer ?? page.body}
      className={joinClasses(css.popper, list.classes.popper)}
      style={{ zIndex: zIndex === undefined ? undefined : zIndex + 1000 }}
    >
      <ChoiceList {...list} />
    </Popper>
  );
}

interface ChoiceListProps<Option extends Choice> {
  options: readonly Option[];
  /** Title of the marked choice. */
  selected: string;
  onChoose: (option: Option) => void;
  /** Where Tab goes on from. */
  anchorEl: Element | null;
  label: string;
  classes: MenuClasses;
  /** Closes the menu when Tab leads out of it. */
  onLeave?: () => void;
  /** Closes the menu and gives the focus back. */
  onEscape?: () => void;
}

function ChoiceList<Option extends Choice>(props: ChoiceListProps<Option>) {
  const { options, selected, onChoose, anchorEl, label, classes, onLeave, onEscape } = props;
  const { menuKeys } = useMediaBuild();
  const list = useRef<HTMLDivElement>(null);
  useEffect(() => findItems(list.current)[0]?.focus({ preventScroll: true }), []);

  const onKeyDown = (event: KeyboardEvent) => {
    if (event.key === 'Escape') {
      event.stopPropagation();
      onEscape?.();
    } else if (!menuKeys) {
      if (event.key === 'Tab') wrapTab(event);
    } else if (event.key === 'Tab') {
      event.preventDefault();
      onLeave?.();
      // The menu gives the focus up when it goes.
      setTimeout(() => focusAfter(anchorEl));
    } else moveFocus(event);
  };

  // The second build's menus have no keys of a menu, and so don't call themselves one.
  return (
    // It has a role in either build.
    // oxlint-disable-next-line jsx-a11y/no-static-element-interactions
    <div
      ref={list}
      role={menuKeys ? 'menu' : 'listbox'}
      aria-label={label}
      tabIndex={-1}
      className={joinClasses(css.list, classes.list)}
      onKeyDown={onKeyDown}
    >
      {options.map((option, index) => {
        const isSelected = option.title === selected;
        return (
          <button
            // Tracks may share a title.
            key={`${index} ${option.title}`}
            type="button"
            role={menuKeys ? 'menuitemradio' : 'option'}
            {...{ [menuKeys ? 'aria-checked' : 'aria-selected']: isSelected }}
            aria-label={option.title}
            className={joinClasses(css.item, classes.item, isSelected && 'selected')}
            onClick={() => onChoose(option)}
          >
            <span className={joinClasses(css.mark, classes.icon)}>
              {isSelected && <Check aria-hidden size={16} />}
            </span>
            {option.title}
          </button>
        );
      })}
    </div>
  );
}
