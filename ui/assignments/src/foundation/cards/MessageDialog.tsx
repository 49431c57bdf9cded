import Dialog from '@mui/material/Dialog';
import DialogActions from '@mui/material/DialogActions';
import DialogContent from '@mui/material/DialogContent';
import DialogTitle from '@mui/material/DialogTitle';
import IconButton from '@mui/material/IconButton';
import { type CSSProperties, type ReactNode, useId } from 'react';

import { LibraryIcon } from '../icons/LibraryIcon.tsx';
import { useLibraryText } from '../texts/LibraryTexts.tsx';
import type { dialogStyles } from './dialogStyles.ts';

type Slots = Record<keyof typeof dialogStyles, string>;

/** What hosts give to a dialog with a heading, a text and buttons. */
export interface MessageDialogProps {
  open: boolean;
  /** Asked for by the close button, the backdrop, Escape, and after each button. */
  onClose?: (() => void) | null;
  title: string;
  /** A list of texts is one paragraph for each. */
  content: ReactNode;
  confirmText?: string;
  onConfirm?: (() => void) | null;
  showCloseButton?: boolean;
  closeLabel?: string;
  className?: string;
  titleClassName?: string;
  contentClassName?: string;
  actionsClassName?: string;
  classes?: Partial<Slots>;
  isLoading?: boolean | null;
}

interface FrameProps extends Omit<MessageDialogProps, 'classes' | 'confirmText' | 'onConfirm' | 'isLoading'> {
  slots: Slots;
  style?: CSSProperties;
  /** The buttons. */
  children: ReactNode;
}

export function MessageDialog({ slots, onClose, showCloseButton = true, ...props }: FrameProps) {
  const text = useLibraryText();
  const titleId = useId();
  return (
    <Dialog
      open={props.open}
      onClose={() => onClose?.()}
      aria-labelledby={titleId}
      maxWidth={false}
      className={props.className}
      style={props.style}
      slotProps={{ paper: { className: slots.paper } }}
      // A dialog that a row or card has opened is no part of it.
      onClick={(event) => event.stopPropagation()}
    >
      <DialogTitle id={titleId} className={join(slots.title, props.titleClassName)}>
        {props.title}
      </DialogTitle>
      <DialogContent className={join(slots.content, props.contentClassName)}>
        {toParagraphs(props.content)}
      </DialogContent>
      <DialogActions className={join(slots.actions, props.actionsClassName)}>{props.children}</DialogActions>
      {showCloseButton && onClose && (
        <IconButton
          className={slots.closeButton}
          aria-label={props.closeLabel || text('close')}
          onClick={onClose}
        >
          <LibraryIcon name="CloseIcon" />
        </IconButton>
      )}
    </Dialog>
  );
}

function toParagraphs(content: ReactNode): ReactNode {
  const isText = typeof content === 'string';
  if (!isText && !Array.isArray(content)) return content;
  const paragraphs: ReactNode[] = isText ? [content] : content;
  return paragraphs.map((paragraph, position) => <p key={position}>{paragraph}</p>);
}

function join(...names: (string | undefined)[]): string {
  return names.filter(Boolean).join(' ');
}
