import { moveFocus, STOP } from '@velmora/framework/keys';
import { Menu } from 'lucide-react';
import { useEffect, useEffectEvent, useId } from 'react';

import { FilmButton } from '../../controls/film/FilmButton.tsx';
import type { ChapterMenuItem } from '../../controls/markup/sectionHandler.ts';
import { joinClasses } from '../../controls/place/themes.ts';
import { pressable } from '../../controls/press.ts';
import { VideoTooltip } from '../../controls/tooltips/VideoTooltip.tsx';
import { useMediaText } from '../../core/MediaTexts.tsx';
import type { FilmTime } from '../core/videoOperations.ts';

import css from './ChapterListMenu.module.css';

export interface ChapterListMenuProps {
  menuList: ChapterMenuItem[] | false;
  jumpToAndPlay: (time: FilmTime) => void;
  fullScreenMode: boolean;
  /** The list closes, as it does when the film plays. */
  isHidden?: boolean;
  open: boolean;
  onToggle: (isOpen: boolean) => void;
  onBeforeMenuOpen?: () => void;
  onAfterMenuOpen?: () => void;
  onAfterMenuClose?: () => void;
  onAfterMenuCloseWithoutChapterSelection?: () => void;
  onMenuMouseEnter?: (index: number) => void;
  onMenuMouseLeave?: (index: number) => void;
}

/** The chapters of a film, under a button at its top. */
export function ChapterListMenu(props: ChapterListMenuProps) {
  const { menuList, jumpToAndPlay, fullScreenMode, isHidden, open, onToggle } = props;
  const text = useMediaText();
  const id = useId();

  const toggle = (hasChosen = false) => {
    if (!open) props.onBeforeMenuOpen?.();
    onToggle(!open);
    if (!open) props.onAfterMenuOpen?.();
    else if (hasChosen) props.onAfterMenuClose?.();
    else props.onAfterMenuCloseWithoutChapterSelection?.();
  };
  const close = useEffectEvent(() => {
    // Also of a closed list: one that a film begins with would open as soon as there is room for it.
    onToggle(false);
    if (open) props.onAfterMenuClose?.();
  });
  useEffect(() => {
    if (isHidden) close();
  }, [isHidden]);

  if (!menuList) return null;
  return (
    <div className={joinClasses(css.menu, fullScreenMode && css.full)}>
      <div className={css.row}>
        <FilmButton
          size={36}
          label={text(open ? 'HideChapters' : 'ShowChapters')}
          aria-expanded={open}
          aria-controls={id}
          onClick={() => toggle()}
        >
          <Menu aria-hidden size={22} />
        </FilmButton>
      </div>
      <div id={id} className={joinClasses(css.box, open && css.open, 'chapter-list-wrapper')} inert={!open}>
        {/* The arrows lead through its buttons. */}
        {/* oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions */}
        <ul
          className={`${css.list} chapter-list`}
          onKeyDown={(event) => void moveFocus(event, { arrows: 'both' })}
        >
          {menuList.map((item, index) => {
            const { section } = item.data;
            const [start] = section.timestamps ?? [];
            const button = (
              <button
                type="button"
                {...STOP}
                onMouseEnter={() => props.onMenuMouseEnter?.(index)}
                onMouseLeave={() => props.onMenuMouseLeave?.(index)}
                {...pressable(({ currentTarget }) => {
                  if (start === undefined) return;
                  // The list closes, and would leave the keys to the page.
                  currentTarget.ownerDocument
                    .querySelector<HTMLElement>(`[aria-controls="${CSS.escape(id)}"]`)
                    ?.focus({ preventScroll: true });
                  jumpToAndPlay(start);
                  toggle(true);
                })}
              >
                {item.title}
              </button>
            );
            return (
              <li
                // Sections have no names of their own, and never change places.
                key={index}
                className={`chapter-list-item chapter section-item-${index}`}
              >
                {section.description ? (
                  <VideoTooltip value={section.description}>{button}</VideoTooltip>
                ) : (
                  button
                )}
              </li>
            );
          })}
        </ul>
      </div>
    </div>
  );
}
