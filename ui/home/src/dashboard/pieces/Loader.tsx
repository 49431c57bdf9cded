import Box from '@mui/material/Box';
import CircularProgress from '@mui/material/CircularProgress';

import { useText } from '../texts/index.ts';

/** Fills the place of a piece that is on its way. What comes soon needs no word about it. */
export function Loader({ isSmall = false }: { isSmall?: boolean }) {
  const say = useText();
  return (
    <Box
      sx={{
        display: 'grid',
        placeItems: 'center',
        height: '100%',
        minHeight: isSmall ? '6rem' : '12rem',
        ...(isSmall ? {} : { borderRadius: 1.5, bgcolor: 'background.paper', boxShadow: 1 }),
        '@keyframes late': { from: { opacity: 0 } },
      }}
    >
      <Box sx={{ animation: 'late 0.2s 0.5s backwards' }}>
        <CircularProgress aria-label={say('loading')} size={isSmall ? 28 : 40} />
      </Box>
    </Box>
  );
}
