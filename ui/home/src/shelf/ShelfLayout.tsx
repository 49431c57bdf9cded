import Box from '@mui/material/Box';
import Typography from '@mui/material/Typography';
import type { ReactNode } from 'react';

import { Text } from '../texts/index.ts';

export function ShelfHeading({ children }: { children: ReactNode }) {
  return (
    <>
      <Typography variant="h1">
        <Text id="shelf.title" />
      </Typography>
      <Typography
        color="textSecondary"
        component="output"
        sx={{ display: 'block', mt: 0.5, minHeight: '1.55em' }}
      >
        {children}
      </Typography>
    </>
  );
}

const TWO_COLUMNS = '@media (min-width: 47rem)';
const THREE_COLUMNS = '@media (min-width: 75rem)';

/** Sets the columns that all shelves share, so that short ones stand beside each other. */
export function Shelves({ children }: { children: ReactNode }) {
  return (
    <Box
      sx={{
        display: 'grid',
        gridTemplateColumns: 'minmax(0, 1fr)',
        [TWO_COLUMNS]: { gridTemplateColumns: 'repeat(2, minmax(0, 1fr))' },
        [THREE_COLUMNS]: { gridTemplateColumns: 'repeat(3, minmax(0, 1fr))' },
        columnGap: 2.5,
        rowGap: 4,
        mt: 4,
      }}
    >
      {children}
    </Box>
  );
}

interface BookRowProps {
  heading?: ReactNode;
  /** How many books there are: as many columns are taken, as far as there are some. */
  count: number;
  children: ReactNode;
}

export function BookRow({ heading, count, children }: BookRowProps) {
  return (
    <Box
      component="section"
      sx={{
        display: 'grid',
        gridTemplateColumns: 'subgrid',
        alignContent: 'start',
        [TWO_COLUMNS]: { gridColumn: `span ${Math.min(count, 2)}` },
        [THREE_COLUMNS]: { gridColumn: `span ${Math.min(count, 3)}` },
      }}
    >
      {heading && <Box sx={{ gridColumn: '1 / -1', mb: 2 }}>{heading}</Box>}
      <Box
        component="ul"
        sx={{
          gridColumn: '1 / -1',
          display: 'grid',
          gridTemplateColumns: 'subgrid',
          rowGap: 2.5,
          listStyle: 'none',
          margin: 0,
          padding: 0,
        }}
      >
        {children}
      </Box>
    </Box>
  );
}
