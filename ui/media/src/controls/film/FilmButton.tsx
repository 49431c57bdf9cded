import type { ReactNode, Ref } from 'react';

import { IconButton, type IconButtonProps } from '../buttons/IconButton.tsx';
import { joinClasses } from '../place/themes.ts';
import { VideoTooltip, type VideoTooltipProps } from '../tooltips/VideoTooltip.tsx';
import { findFilmSkin } from './filmSkins.table.ts';

import css from './film.module.css';

export interface FilmButtonProps extends Omit<IconButtonProps, 'children'> {
  label: string;
  /** What the tooltip says besides, such as the key that does the same. */
  hint?: string;
  /** In place of the label and the hint. */
  tooltip?: string;
  skin?: string;
  position?: VideoTooltipProps['position'];
  tooltipClass?: string;
  /** The user finds the way by keys. */
  isKeyPressed?: boolean;
  ref?: Ref<HTMLButtonElement>;
  children: ReactNode;
}

/** A button on a film, white on what lies behind it. */
export function FilmButton(props: FilmButtonProps) {
  const { label, hint = '', skin, position, tooltipClass, isKeyPressed, className, ...rest } = props;
  const { tooltip = label + hint, ...button } = rest;
  const { buttonClass, keysClass } = findFilmSkin(skin);
  return (
    <VideoTooltip value={tooltip} skin={skin} position={position} className={tooltipClass}>
      <IconButton
        size={40}
        {...button}
        aria-label={label + hint}
        className={joinClasses(css.button, buttonClass, isKeyPressed && keysClass, className)}
      />
    </VideoTooltip>
  );
}
