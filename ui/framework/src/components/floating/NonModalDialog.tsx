import Box from '@mui/material/Box';
import DialogActions from '@mui/material/DialogActions';
import DialogContent from '@mui/material/DialogContent';
import IconButton from '@mui/material/IconButton';
import Paper from '@mui/material/Paper';
import { X } from 'lucide-react';
import { type ReactNode, Suspense, useId } from 'react';

import { Floating, type FloatingProps } from './Floating.tsx';
import { useText } from './texts/index.ts';

interface NonModalDialogProps extends Pick<FloatingProps, 'findWords' | 'width' | 'least'> {
  open: boolean;
  /** Escape calls it with its event and "escapeKeyDown", the cross without arguments. */
  onClose: (event?: object, reason?: string) => void;
  title?: ReactNode;
  children: ReactNode;
  actions?: ReactNode;
  /** A drawer lies over the start of the window, where no area tells of it: the dialog keeps clear of it. */
  isDrawerOpen?: boolean;
  hideCloseIcon?: boolean;
  classes?: { paper?: string };
}

/** The shell of tools beside a page, which stays in use: the dialog neither takes the keys nor keeps them. */
export function NonModalDialog(props: NonModalDialogProps) {
  const { open, onClose, title, children, actions, classes, isDrawerOpen, hideCloseIcon, ...place } = props;
  const say = useText();
  const titleId = useId();
  if (!open) return null;
  return (
    <Floating {...place} onClose={(event) => onClose(event, 'escapeKeyDown')}>
      <Paper
        // It stands beside the page and keeps nobody inside.
        // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role
        role="dialog"
        aria-modal={false}
        aria-labelledby={titleId}
        elevation={8}
        className={classes?.paper}
        sx={{
          display: 'flex',
          flexDirection: 'column',
          minHeight: 0,
          maxWidth: isDrawerOpen ? 'calc(100vw - 24rem - 48px)' : undefined,
          bgcolor: 'surface.raised',
        }}
      >
        {/* Texts that are still to come must not take the dialog's place with them. */}
        <Suspense>
          <Box
            sx={{ display: 'flex', alignItems: 'center', flex: 'none', pl: 2.5, pr: 1, pt: 1, minHeight: 36 }}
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
          {/* A long text is scrolled by keys. */}
          <DialogContent tabIndex={0} sx={{ px: 2.5, py: 1, pb: 2.5 }}>
            {children}
          </DialogContent>
          {actions && <DialogActions sx={{ flex: 'none' }}>{actions}</DialogActions>}
        </Suspense>
      </Paper>
    </Floating>
  );
}
