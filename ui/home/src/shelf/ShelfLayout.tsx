import Box from '@mui/material/Box';
import Typography from '@mui/material/Typography';
import type { ReactNode } from 'react';
import { FormattedMessage } from 'react-intl';

export function ShelfHeading({ children }: { children: ReactNode }) {
  return (
    <>
      <Typography variant="h1">
        <FormattedMessage id="shelf.title" />
      </Typography>
      <Typography
        color="text.secondary"
        component="output"
        sx={{ display: 'block', mt: 0.5, minHeight: '1.55em' }}
      >
        {children}
      </Typography>
    </>
  );
}

export function BookGrid({ children }: { children: ReactNode }) {
  return (
    <Box
      component="ul"
      sx={{
        display: 'grid',
        gridTemplateColumns: 'repeat(auto-fill, minmax(min(100%, 22rem), 1fr))',
        gap: 2.5,
        listStyle: 'none',
        margin: 0,
        padding: 0,
      }}
    >
      {children}
    </Box>
  );
}
