import MuiModal from '@mui/material/Modal';
import type { CSSProperties, KeyboardEvent, ReactElement, Ref, SyntheticEvent } from 'react';
import { useEffect, useEffectEvent } from 'react';

import { isCalm } from '../theme/motion.ts';
import { markDialogOpen } from './openDialog.ts';
import { useOwnContainer } from './useOwnContainer.ts';

/** As long as the closing animation of the style sheet. */
const CLOSING_TIME = 300;

export interface ModalProps {
  modalIsOpen: boolean;
  contentLabel: string;
  /** Escape or a click outside. */
  onClose?: (event: SyntheticEvent) => void;
  children: ReactElement;
  animate?: boolean;
  /** A part of the page to be marked as hidden; whatever stands beside the dialog is hidden in any case. */
  appElement?: string | Element;
  zIndex?: number;
  backGroundColor?: string;
  /** The part of the window that an embedded lightbox covers. All around it stays in use. */
  embeddedLightBoxReferenceDimensions?: Record<'top' | 'left' | 'height' | 'width', number | string> | false;
  wrapperId?: string;
}

export function Modal({
  modalIsOpen,
  contentLabel,
  onClose,
  children,
  animate = true,
  appElement = '#root',
  zIndex = 1200,
  backGroundColor = 'var(--velmora-palette-background-paper, #ffffff)',
  embeddedLightBoxReferenceDimensions: place = false,
  wrapperId,
}: ModalProps) {
  const isEmbedded = place !== false;
  const coversWindow = modalIsOpen && !isEmbedded;
  const container = useOwnContainer(isEmbedded);
  useEffect(() => (coversWindow ? markDialogOpen() : undefined), [coversWindow]);
  useEffect(() => (coversWindow ? hideFromScreenReaders(appElement) : undefined), [coversWindow, appElement]);

  return (
    <MuiModal
      open={modalIsOpen}
      onClose={onClose}
      className={animate ? 'velmora-dialog-animation' : undefined}
      style={{ zIndex, ...(place && { inset: 'auto', ...place }) }}
      container={container}
      disableEnforceFocus={isEmbedded}
      disableScrollLock={isEmbedded}
      hideBackdrop={isEmbedded}
    >
      <DialogBox
        {...(animate && { in: modalIsOpen })}
        id={wrapperId}
        aria-label={contentLabel}
        aria-modal={!isEmbedded}
        onKeyDown={isEmbedded ? keepPageKeys : undefined}
        style={{ ['--dialog-background' as string]: backGroundColor }}
      >
        {children}
      </DialogBox>
    </MuiModal>
  );
}

interface DialogBoxProps {
  /** Present on animated dialogs only: the platform's dialog then waits for `onExited`. */
  in?: boolean;
  onEnter?: () => void;
  onExited?: () => void;
  ref?: Ref<HTMLDivElement>;
  id?: string;
  'aria-label': string;
  'aria-modal': boolean;
  onKeyDown?: (event: KeyboardEvent) => void;
  style: CSSProperties;
  children: ReactElement;
}

function DialogBox({ in: isIn = true, onEnter, onExited, children, ...properties }: DialogBoxProps) {
  const enter = useEffectEvent(() => onEnter?.());
  const exit = useEffectEvent(() => onExited?.());

  useEffect(() => {
    if (isIn) {
      enter();
      return undefined;
    }
    const timer = setTimeout(exit, isCalm() ? 0 : CLOSING_TIME);
    return () => clearTimeout(timer);
  }, [isIn]);

  return (
    <div
      // The platform's component already does what the element of that name would do.
      // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
      role="dialog"
      tabIndex={-1}
      data-closing={!isIn || undefined}
      className="velmora-dialog"
      {...properties}
    >
      {children}
    </div>
  );
}

/** What lies around it would turn pages. */
function keepPageKeys(event: KeyboardEvent): void {
  if (/^(Arrow|Page|Home|End)/.test(event.key)) event.stopPropagation();
}

function hideFromScreenReaders(part: string | Element): () => void {
  const elements = typeof part === 'string' ? [...document.querySelectorAll(part)] : [part];
  const hidden = elements.filter(
    (element) => element.ariaHidden !== 'true' && !element.contains(document.body),
  );
  for (const element of hidden) element.ariaHidden = 'true';
  return () => {
    for (const element of hidden) element.ariaHidden = null;
  };
}
