import Box from '@mui/material/Box';
import type { ReactNode, Ref } from 'react';

import { AccountMenu } from './AccountMenu.tsx';
import { PageHeader } from './PageHeader.tsx';

interface ScreenFrameProps {
  /** The part that scrolls; it can take the focus. */
  ref: Ref<HTMLElement>;
  onSignOut: () => void;
  children: ReactNode;
}

/** Around what a signed-in user sees outside of books: the header stands, everything below it scrolls. */
export function ScreenFrame({ ref, onSignOut, children }: ScreenFrameProps) {
  return (
    <Box sx={{ display: 'flex', flexDirection: 'column', height: '100%' }}>
      <PageHeader>
        <AccountMenu onSignOut={onSignOut} />
      </PageHeader>
      <Box
        component="main"
        ref={ref}
        tabIndex={-1}
        // Texts for screen readers alone stay in the part that scrolls.
        sx={{
          position: 'relative',
          flex: 1,
          overflow: 'auto',
          scrollbarGutter: 'stable',
          // What the keys reach comes into sight with its ring.
          scrollPaddingBlock: '1rem',
          outline: 'none',
        }}
      >
        {children}
      </Box>
    </Box>
  );
}
