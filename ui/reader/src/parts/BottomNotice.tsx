import Snackbar, { type SnackbarProps } from '@mui/material/Snackbar';
import type { ReactNode } from 'react';

import { useKeysInside } from '../keys/useKeysInside.ts';
import { BAR_HEIGHT } from '../page/pageStyle.ts';

/** Short news over the book, which goes by itself. It keeps clear of the lower bar. */
export function BottomNotice({ action, ...props }: SnackbarProps) {
  return (
    <Snackbar
      anchorOrigin={{ vertical: 'bottom', horizontal: 'center' }}
      autoHideDuration={8000}
      // Whoever reads on in a page leaves this window for that of its frame.
      disableWindowBlurListener
      sx={{ bottom: { xs: BAR_HEIGHT + 16 } }}
      action={action && <Action>{action}</Action>}
      {...props}
    />
  );
}

/** The keys that press it go back to where they were. */
function Action({ children }: { children: ReactNode }) {
  return <span ref={useKeysInside(false)}>{children}</span>;
}
