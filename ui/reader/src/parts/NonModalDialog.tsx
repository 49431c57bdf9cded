import Box from '@mui/material/Box';
import Dialog from '@mui/material/Dialog';
import DialogActions from '@mui/material/DialogActions';
import DialogContent from '@mui/material/DialogContent';
import IconButton from '@mui/material/IconButton';
import { X } from 'lucide-react';
import { type ReactNode, Suspense, useId, useState } from 'react';

import { useText } from '../texts/index.ts';
import { HEADER_HEIGHT } from './HeaderRow.tsx';

interface NonModalDialogProps {
  open: boolean;
  /** The cross calls it without arguments. */
  onClose: (event?: object, reason?: string) => void;
  title?: ReactNode;
  children: ReactNode;
  actions?: ReactNode;
  /** A panel stands beside the text: the dialog keeps clear of it. */
  isDrawerOpen?: boolean;
  hideCloseIcon?: boolean;
  classes?: { paper?: string };
}

/** The shell of the reader's side tools. The book behind it can be read on, and keeps the keys. */
export function NonModalDialog(props: NonModalDialogProps) {
  const {
    open,
    onClose,
    title,
    children,
    actions,
    classes,
    isDrawerOpen = false,
    hideCloseIcon = false,
  } = props;
  const say = useText();
  const titleId = useId();
  const [place, setPlace] = useState<HTMLElement | null>(null);
  return (
    <div ref={setPlace}>
      {place && (
        <Dialog
          // In a place of its own, since a dialog hides what stands beside it from screen readers.
          container={place}
          open={open}
          onClose={onClose}
          hideBackdrop
          disableEnforceFocus
          disableAutoFocus
          disableRestoreFocus
          disableScrollLock
          aria-labelledby={titleId}
          aria-modal={false}
          classes={classes}
          sx={{
            pointerEvents: 'none',
            // They would lead Tab back into the dialog.
            '& > [data-testid^="sentinel"]': { display: 'none' },
            '& .MuiDialog-container': { alignItems: 'flex-start', justifyContent: 'flex-end' },
          }}
          slotProps={{
            paper: {
              elevation: 8,
              sx: {
                pointerEvents: 'auto',
                width: isDrawerOpen
                  ? 'min(20.5rem, calc(100vw - 24rem - 48px))'
                  : 'min(20.5rem, calc(100vw - 48px))',
                maxHeight: `calc(100% - ${HEADER_HEIGHT} - 88px)`,
                m: 3,
                mt: `calc(${HEADER_HEIGHT} + 16px)`,
              },
            },
          }}
        >
          {/* Texts that are still to come must not take the dialog's place with them. */}
          <Suspense>
            <Box
              sx={{
                display: 'flex',
                alignItems: 'center',
                flex: 'none',
                pl: 2.5,
                pr: 1,
                pt: 1,
                minHeight: 36,
              }}
            >
              <Box id={titleId} component="h2" sx={{ flex: 1, m: 0, typography: 'h4' }}>
                {title}
              </Box>
              {!hideCloseIcon && (
                <IconButton
                  aria-label={say('close')}
                  onClick={(event) => {
                    event.stopPropagation();
                    onClose();
                  }}
                >
                  <X />
                </IconButton>
              )}
            </Box>
            <DialogContent sx={{ px: 2.5, py: 1, pb: 2.5 }}>{children}</DialogContent>
            {actions && <DialogActions>{actions}</DialogActions>}
          </Suspense>
        </Dialog>
      )}
    </div>
  );
}
