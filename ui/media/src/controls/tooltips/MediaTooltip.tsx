import Tooltip, { type TooltipProps } from '@mui/material/Tooltip';
import type { CSSProperties, ReactElement, ReactNode } from 'react';
import { useEffect, useState } from 'react';

import { useMediaPlace } from '../place/mediaPlace.ts';
import { joinClasses } from '../place/themes.ts';

import css from './MediaTooltip.module.css';

/** What stands for an element where something else is to be pointed at. */
export type VirtualElement = Pick<Element, 'getBoundingClientRect'>;

/** How a tooltip looks; what is absent is the plain dark bubble's. */
export interface TooltipSkin {
  paper?: string;
  ink?: string;
  padding?: string;
  border?: string;
  fontSize?: string;
  shadow?: string;
  /** The most that it may take; lines of a few words without it. */
  width?: string;
  /** Pixels by which the bubble moves towards its control. */
  pull?: number;
}

export interface MediaTooltipProps {
  /** The control, which carries its own accessible name. */
  children: ReactElement;
  value: ReactNode;
  skin?: TooltipSkin;
  placement?: TooltipProps['placement'];
  /** Shown exactly while true, when given. */
  open?: boolean;
  arrow?: boolean;
  zIndex?: number;
  enterDelay?: number;
  leaveDelay?: number;
  disableHoverListener?: boolean;
  /** Whether it stays open while the pointer is over it; otherwise it lets what lies below be used. */
  isInteractive?: boolean;
  /** What the bubble points at in place of the control, and the page that it lies in then. */
  anchorEl?: VirtualElement;
  /** What the bubble stays within; none for `null`. */
  boundary?: Element | null;
  popperClassName?: string;
  textClassName?: string;
  textStyle?: CSSProperties;
  /** Screen readers read the control's name; the bubble would say it twice. */
  isHiddenFromScreenReaders?: boolean;
}

/** The one tooltip of the media library. It goes as well when Escape is released anywhere in the window. */
export function MediaTooltip(props: MediaTooltipProps) {
  const {
    children,
    value,
    skin = {},
    open,
    zIndex = 1500,
    boundary,
    isHiddenFromScreenReaders = true,
  } = props;
  const { arrow = true, placement, enterDelay, leaveDelay, disableHoverListener } = props;
  const { popperClassName, textClassName, textStyle, isInteractive = false, anchorEl } = props;
  const { page, layer } = useMediaPlace();
  const [isOpen, setIsOpen] = useState(false);

  useEffect(() => {
    if (!isOpen) return undefined;
    const listeners = new AbortController();
    const close = (event: KeyboardEvent) => {
      if (event.key === 'Escape') setIsOpen(false);
    };
    page.defaultView?.addEventListener('keyup', close, listeners);
    return () => listeners.abort();
  }, [isOpen, page]);

  return (
    <Tooltip
      // As an element: a text would become the control's name. Without one there is no bubble.
      title={
        value === '' ? (
          ''
        ) : (
          <span aria-hidden={isHiddenFromScreenReaders} className={textClassName} style={textStyle}>
            {value}
          </span>
        )
      }
      describeChild
      arrow={arrow}
      disableInteractive={!isInteractive}
      open={open ?? isOpen}
      onOpen={() => setIsOpen(true)}
      onClose={() => setIsOpen(false)}
      slotProps={{
        popper: {
          ...(anchorEl && { anchorEl }),
          container: anchorEl ? document.body : (layer ?? page.body),
          disablePortal: false,
          className: joinClasses(css.popper, popperClassName),
          style: { ...toVariables(skin), zIndex },
          popperOptions: { modifiers: findModifiers(skin, boundary) },
        },
        tooltip: { className: css.bubble },
        arrow: { className: css.arrow },
      }}
      {...defined({ placement, enterDelay, leaveDelay, disableHoverListener })}
    >
      {children}
    </Tooltip>
  );
}

function toVariables({ paper, ink, padding, border, fontSize, shadow, width }: TooltipSkin): CSSProperties {
  return defined({
    '--tooltip-paper': paper,
    '--tooltip-ink': ink,
    '--tooltip-padding': padding,
    '--tooltip-border': border,
    '--tooltip-font-size': fontSize,
    '--tooltip-shadow': shadow,
    '--tooltip-width': width,
  }) as CSSProperties;
}

function findModifiers({ pull = 0 }: TooltipSkin, boundary: Element | null | undefined) {
  return [
    { name: 'offset', options: { offset: [0, -pull] } },
    ...(boundary === undefined
      ? []
      : [
          {
            name: 'preventOverflow',
            enabled: boundary !== null,
            options: { boundary: boundary ?? undefined },
          },
        ]),
  ];
}

/** An option that is given as undefined would hide the default of the theme. */
function defined<Options extends object>(options: Options): Partial<Options> {
  return Object.fromEntries(
    Object.entries(options).filter(([, value]) => value !== undefined),
  ) as Partial<Options>;
}
