import Dialog from '@mui/material/Dialog';
import IconButton from '@mui/material/IconButton';
import type { ReactNode } from 'react';
import { makeStyles } from 'tss-react/mui';

import { LibraryIcon } from '../icons/LibraryIcon.tsx';
import { tokens } from '../styles/tokens.ts';
import { useLibraryText } from '../texts/LibraryTexts.tsx';

interface CustomModalProps {
  open: boolean;
  /** Null leaves the dialog without a close button. */
  onClose?: (() => void) | null;
  closeLabel?: string;
  children?: ReactNode;
  classes?: Partial<Record<'root' | 'paper' | 'closeButton' | 'content', string>>;
  'aria-label'?: string;
  'aria-labelledby'?: string;
}

const useStyles = makeStyles({ name: 'CustomModal' })({
  root: {},
  paper: {
    minWidth: 300,
    minHeight: 300,
    margin: 0,
    padding: '24px 16px',
    borderRadius: 8,
    background: tokens.cardBgColor,
    color: tokens.color_text_primary,
    '&, & *': { boxSizing: 'border-box' },
  },
  closeButton: {
    position: 'absolute',
    zIndex: 1,
    top: 8,
    insetInlineEnd: 8,
    width: 24,
    height: 24,
    minHeight: 0,
    padding: 4,
    color: tokens.navyColor,
  },
  content: {},
});

/** A bare dialog that the host fills. */
export function CustomModal({
  open,
  onClose = doNothing,
  closeLabel,
  children,
  classes: own,
  ...label
}: CustomModalProps) {
  const text = useLibraryText();
  const { classes } = useStyles(undefined, { props: { classes: own } });
  return (
    <Dialog
      open={open}
      onClose={() => onClose?.()}
      maxWidth={false}
      className={classes.root}
      // The kit's own name for the dialog is that of a heading, which it may not have.
      slotProps={{ paper: { className: classes.paper, 'aria-labelledby': undefined, ...label } }}
    >
      {onClose && (
        <IconButton
          className={classes.closeButton}
          aria-label={closeLabel ?? text('close')}
          onClick={onClose}
        >
          <LibraryIcon name="CloseIcon" size={16} />
        </IconButton>
      )}
      <div className={classes.content}>{children}</div>
    </Dialog>
  );
}

function doNothing(): void {}
