import Dialog from '@mui/material/Dialog';
import IconButton from '@mui/material/IconButton';
import Stack from '@mui/material/Stack';
import Typography from '@mui/material/Typography';
import { X } from 'lucide-react';
import type { ReactNode } from 'react';

import { useText } from '../texts/index.ts';

interface WideDialogProps {
  title: string;
  /** Names a dialog without a title. */
  label?: string;
  isOpen: boolean;
  /** Only as large as its content. */
  isSmall?: boolean;
  /** The one who opened it is in a page, where the dialog can't find it again. */
  isOpenedFromPage?: boolean;
  onClose: () => void;
  children: ReactNode;
}

/** Shows one thing as large as the window. */
export function WideDialog(props: WideDialogProps) {
  const { title, label, isOpen, isSmall = false, isOpenedFromPage = false, onClose, children } = props;
  const say = useText();
  const size = isSmall ? { width: 'min(36rem, 94vw)' } : { width: '94vw', height: '92vh', m: 0 };
  return (
    <Dialog
      open={isOpen}
      disableRestoreFocus={isOpenedFromPage}
      onClose={onClose}
      maxWidth={false}
      slotProps={{
        paper: {
          'aria-label': title || label,
          // The dialog would name an element that isn't there.
          'aria-labelledby': undefined,
          sx: { ...size, bgcolor: 'background.paper' },
        },
      }}
    >
      <Stack direction="row" spacing={2} sx={{ alignItems: 'center', flex: 'none', pl: 3, pr: 1.5, py: 1 }}>
        <Typography variant="subtitle1" component="h2" noWrap dir="auto" sx={{ flex: 1 }}>
          {title}
        </Typography>
        <IconButton aria-label={say('close')} onClick={onClose}>
          <X />
        </IconButton>
      </Stack>
      {children}
    </Dialog>
  );
}
