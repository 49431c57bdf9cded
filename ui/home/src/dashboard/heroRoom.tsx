import Box from '@mui/material/Box';
import type { ReactNode } from 'react';

/** Where texts are enlarged or the window is small, the pieces stand below each other. */
export const NARROW_HERO = '@container (max-width: 52rem)';

const TABS_HEIGHT = '3.5rem';
const HERO_HEIGHT = '25.5rem';
/** For those who have no book yet. */
const WELCOME_HEIGHT = '17rem';

export interface HeroShape {
  hasTabs: boolean;
  /** There is no book or course to show. */
  isWelcome: boolean;
}

interface HeroRoomProps extends HeroShape {
  children?: ReactNode;
}

/** The dashboard's place above the shelf. It has its height from the start, so that nothing moves when it is filled. */
export function HeroRoom({ hasTabs, isWelcome, children }: HeroRoomProps) {
  const hero = isWelcome ? WELCOME_HEIGHT : HERO_HEIGHT;
  const height = hasTabs ? `calc(${TABS_HEIGHT} + ${hero})` : hero;
  return (
    <Box sx={{ containerType: 'inline-size', marginBottom: 3.5 }}>
      <Box
        sx={{
          height,
          // A class takes what room its tables need.
          '&:has(.dashboard-root)': { height: 'auto', minHeight: height },
          [NARROW_HERO]: { height: 'auto', minHeight: height },
        }}
      >
        {children}
      </Box>
    </Box>
  );
}
