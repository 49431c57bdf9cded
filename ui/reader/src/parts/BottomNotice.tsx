import Snackbar, { type SnackbarProps } from '@mui/material/Snackbar';

import { BAR_HEIGHT } from '../page/pageStyle.ts';

/** Short news over the book, which goes by itself. It keeps clear of the lower bar. */
export function BottomNotice(props: SnackbarProps) {
  return (
    <Snackbar
      anchorOrigin={{ vertical: 'bottom', horizontal: 'center' }}
      autoHideDuration={8000}
      sx={{ bottom: { xs: BAR_HEIGHT + 16 } }}
      {...props}
    />
  );
}
