import Box from '@mui/material/Box';
import Paper from '@mui/material/Paper';
import Skeleton from '@mui/material/Skeleton';
import Stack from '@mui/material/Stack';

import { Text } from '../texts/index.ts';
import { BookRow, ShelfHeading, Shelves } from './ShelfLayout.tsx';

/** Has the measures of a shelf with books, which takes its place. */
export function ShelfSkeleton() {
  return (
    <>
      <ShelfHeading>
        <Text id="shelf.loading" />
      </ShelfHeading>
      <Box aria-hidden>
        <Shelves>
          <BookRow count={3} heading={<Skeleton variant="text" width="18rem" sx={{ typography: 'h3' }} />}>
            {[0, 1, 2].map((position) => (
              <Paper
                key={position}
                component="li"
                elevation={1}
                sx={{ display: 'flex', gap: 2.5, padding: 2, borderRadius: 1.5 }}
              >
                <Skeleton variant="rounded" width="7.875rem" height="10.5rem" />
                <Stack sx={{ flex: 1 }}>
                  <Skeleton variant="text" sx={{ typography: 'h4' }} />
                  <Skeleton variant="text" width="60%" sx={{ typography: 'body2' }} />
                  <Skeleton variant="rounded" width="7.5rem" height="2.25rem" sx={{ mt: 'auto' }} />
                </Stack>
              </Paper>
            ))}
          </BookRow>
        </Shelves>
      </Box>
    </>
  );
}
