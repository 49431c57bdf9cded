import Stack from '@mui/material/Stack';
import type { ReactNode } from 'react';

/** What stands in the panel while it has nothing to list. */
export function ResourceMessageBox({ children }: { children: ReactNode }) {
  return (
    <Stack
      spacing={2}
      sx={{
        boxSizing: 'border-box',
        height: '100%',
        alignItems: 'center',
        justifyContent: 'center',
        p: '20px',
        textAlign: 'center',
        typography: 'h3',
        fontWeight: 500,
      }}
    >
      {children}
    </Stack>
  );
}
