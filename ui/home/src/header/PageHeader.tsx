import Box from '@mui/material/Box';
import Typography from '@mui/material/Typography';
import { useOnline } from '@velmora/framework/page';
import { CloudOff } from 'lucide-react';
import type { ReactNode } from 'react';

import { Text } from '../texts/index.ts';
import { BookMark } from './BookMark.tsx';

/** The header's line and what stands below it begin and end at the same places. */
export const PAGE_COLUMN = {
  boxSizing: 'border-box',
  maxWidth: '90rem',
  marginInline: 'auto',
  paddingInline: { xs: 3, lg: 5 },
} as const;

/** Names the product at the start of the line; the page's own controls stand at its end. */
export function PageHeader({ children }: { children: ReactNode }) {
  const isOnline = useOnline();
  return (
    <Box
      component="header"
      sx={{
        flex: 'none',
        bgcolor: 'background.paper',
        borderBottom: 1,
        borderColor: 'divider',
        // As wide as the page below, which scrolls.
        overflow: 'hidden',
        scrollbarGutter: 'stable',
      }}
    >
      <Box sx={{ ...PAGE_COLUMN, display: 'flex', alignItems: 'center', gap: 1, height: '4rem' }}>
        <BookMark />
        <Typography variant="h3" component="p" translate="no" sx={{ flex: 1 }}>
          Velmora+
        </Typography>
        <Box component="output" sx={{ marginInlineEnd: 1 }}>
          {!isOnline && (
            <Typography
              variant="body2"
              component="span"
              sx={{
                display: 'flex',
                alignItems: 'center',
                gap: 1,
                paddingInline: 1.5,
                paddingBlock: 0.5,
                borderRadius: 4,
                bgcolor: 'surface.sunken',
                color: 'text.secondary',
              }}
            >
              <CloudOff size="1rem" aria-hidden />
              <Text id="header.offline" />
            </Typography>
          )}
        </Box>
        {children}
      </Box>
    </Box>
  );
}
