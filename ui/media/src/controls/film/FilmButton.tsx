import type { ReactNode, Ref } from 'react';

import { IconButton, type IconButtonProps } from '../buttons/IconButton.tsx';
import { joinClasses } from '../place/themes.ts';
import { VideoTooltip, type VideoTooltipProps } from '../tooltips/VideoTooltip.tsx';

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
  const isSkin1 = skin === 'skin1';
  return (
    <VideoTooltip value={tooltip} skin={skin} position={position} className={tooltipClass}>
      <IconButton
        size={40}
        {...button}
        aria-label={label + hint}
        className={joinClasses(
          css.button,
          isSkin1 && 'new-ux-icon-button-style',
          isSkin1 && isKeyPressed && 'new-ux-outline-style',
          className,
        )}
      />
    </VideoTooltip>
  );
}
