import Box from '@mui/material/Box';
import CircularProgress from '@mui/material/CircularProgress';

import { useText } from '../texts/index.ts';

/** Fills the place of a piece that is on its way. */
export function Loader({ isSmall = false }: { isSmall?: boolean }) {
  const say = useText();
  return (
    <Box
      sx={{ display: 'grid', placeItems: 'center', height: '100%', minHeight: isSmall ? '6rem' : '12rem' }}
    >
      <CircularProgress aria-label={say('loading')} size={isSmall ? 28 : 40} />
    </Box>
  );
}
