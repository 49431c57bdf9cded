import Box from '@mui/material/Box';
import type { ReactNode } from 'react';

/** Cards of one width, as many beside each other as there is room for. */
export function CardGrid({ children, least = '23rem' }: { children: ReactNode; least?: string }) {
  return (
    <Box
      sx={{
        display: 'grid',
        gridTemplateColumns: `repeat(auto-fill, minmax(min(100%, ${least}), 1fr))`,
        gap: 2,
        '& > *': { minWidth: 0 },
      }}
    >
      {children}
    </Box>
  );
}
