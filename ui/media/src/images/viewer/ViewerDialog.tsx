import Dialog from '@mui/material/Dialog';
import { isDialogOpen, useOwnContainer } from '@velmora/framework/components';
import { type CSSProperties, type KeyboardEvent, type ReactNode, useState } from 'react';

import { useMediaPlace } from '../../controls/place/mediaPlace.ts';
import { joinClasses, windowColors } from '../../controls/place/themes.ts';
import { useCover } from '../../controls/place/useCover.ts';
import { useMediaBuild } from '../../core/build.ts';
import { tabToClose } from './tabRing.ts';

import css from './viewer.module.css';

/** A rectangle of the window, in pixels or as lengths of a style. */
export type PlaceInWindow = Partial<Record<'top' | 'left' | 'width' | 'height', number | string>>;

interface ViewerDialogProps {
  open: boolean;
  onClose: () => void;
  label: string;
  /** Without a whole rectangle the dialog covers the window. When it's given at all, the window stays in use. */
  place?: PlaceInWindow | false;
  /** Opens over another one. */
  isSecond?: boolean;
  isMobile?: boolean;
  /** Else it has the direction of the page from which it was opened. */
  isRightToLeft?: boolean;
  className: string;
  /** Where the dialog is put in place of the window's body. */
  parent?: HTMLElement;
  /** Styles of the ground behind the picture. */
  style?: CSSProperties;
  onKeyDown?: (event: KeyboardEvent<HTMLElement>) => void;
  onKeyDownCapture?: (event: KeyboardEvent<HTMLElement>) => void;
  children: ReactNode;
}

/** Stacking order: what plays in a small window beside the page goes on in sight. */
const BELOW_PLAYERS = 1100;

/** A viewer's dialog: over the whole window, or over a part of it that the host names. */
export function ViewerDialog(props: ViewerDialogProps) {
  const { open, onClose, label, place = false, isSecond = false, isMobile, className, children } = props;
  const { onKeyDown, onKeyDownCapture } = props;
  const { direction } = useMediaPlace();
  const position = toStyle(place);
  const { viewersShareKeys } = useMediaBuild();
  const isLoose = place !== false;
  const sharesKeys = isLoose && viewersShareKeys;
  const container = useOwnContainer(isLoose);
  // One that a dialog covers wouldn't be seen.
  const [isBelowPlayers] = useState(() => isLoose && !isDialogOpen());
  useCover(open && !isBelowPlayers);
  return (
    <Dialog
      open={open}
      onClose={onClose}
      fullScreen
      maxWidth={false}
      disableEnforceFocus={sharesKeys}
      disableRestoreFocus={sharesKeys && !isSecond}
      disableScrollLock={isLoose}
      container={props.parent ?? container}
      style={{ ...position, zIndex: isBelowPlayers ? BELOW_PLAYERS : undefined }}
      dir={props.isRightToLeft ? 'rtl' : direction}
      className={joinClasses(className, isSecond && position && 'light-box-resize')}
      onKeyDownCapture={onKeyDownCapture}
      slotProps={{
        backdrop: { style: position && { position: 'absolute' } },
        paper: {
          'aria-label': label,
          'aria-labelledby': undefined,
          // Bars beside it are still read out.
          'aria-modal': !isLoose,
          style: props.style,
          className: joinClasses(
            css.paper,
            windowColors,
            'image-viewer-dialog-paper',
            isMobile && 'isMobile',
          ),
          onKeyDown: (event: KeyboardEvent<HTMLElement>) => {
            if (event.key === 'Tab') tabToClose(event);
            else onKeyDown?.(event);
            // What lies around it would turn pages.
            if (/^(Arrow|Page|Home|End)/.test(event.key)) event.stopPropagation();
          },
        },
      }}
    >
      {children}
    </Dialog>
  );
}

const toLength = (value: number | string) => (typeof value === 'number' ? `${value}px` : value);

function toStyle(place: PlaceInWindow | false): CSSProperties | undefined {
  if (!place) return undefined;
  const { top, left, width, height } = place;
  if ([top, left, width, height].some((value) => value === undefined || value === '')) return undefined;
  return {
    inset: 'auto',
    top: toLength(top!),
    left: toLength(left!),
    width: toLength(width!),
    height: toLength(height!),
  };
}
